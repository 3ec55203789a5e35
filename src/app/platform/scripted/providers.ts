import {
  type EnvironmentProviders,
  inject,
  Injectable,
  type Provider,
  provideEnvironmentInitializer,
} from '@angular/core';
import { NoPreloading, PreloadingStrategy, Router } from '@angular/router';
import { merge } from 'rxjs';
import { AppFiles } from '../app-files';
import { AppLife } from '../app-life';
import { DeepLinks } from '../deep-links';
import { type DeviceFacts, DeviceInformation } from '../device-information';
import { InAppBrowser } from '../in-app-browser';
import { NativePlugins } from '../native-plugins';
import { NetworkState } from '../network-state';
import { type ShareContent, ShareSheet } from '../share-sheet';
import { addressesOf } from './addresses';
import { device } from './device';

@Injectable()
class ScriptedNetworkState extends NetworkState {
  override get online(): boolean {
    return device.online && super.online;
  }
  override readonly changes$ = merge(device.network$, new NetworkState().changes$);
}

@Injectable()
class ScriptedAppLife extends AppLife {
  override readonly resume$ = device.resumed$.asObservable();
  override async exit(): Promise<void> {
    device.calls.push(['AppLife', 'exit']);
  }
}

@Injectable()
class ScriptedDeepLinks extends DeepLinks {
  override readonly opened$ = device.links$.asObservable();
}

@Injectable()
class ScriptedDeviceInformation extends DeviceInformation {
  override get facts(): DeviceFacts {
    return { osVersion: '', model: '', manufacturer: '', ...device.facts };
  }
}

/** Once a test has said which phone this is, every vendor SDK is there and writes down what it is asked to do. */
@Injectable()
class ScriptedNativePlugins extends NativePlugins {
  override get<T>(name: string): T | undefined {
    if (!device.facts.platform) return undefined;
    return new Proxy({} as object, {
      get:
        (_, operation: string) =>
        (...args: unknown[]) => {
          device.calls.push([name, operation, ...args]);
          return Promise.resolve();
        },
    }) as T;
  }
}

@Injectable()
class ScriptedShareSheet extends ShareSheet {
  override async share(content: ShareContent): Promise<{ app: string }> {
    return device.share(content);
  }
}

@Injectable()
class ScriptedInAppBrowser extends InAppBrowser {
  override async open(url: string): Promise<void> {
    device.calls.push(['InAppBrowser', 'open', url]);
    if (!device.facts.platform) await super.open(url);
  }
  override openOutside(url: string): void {
    device.calls.push(['InAppBrowser', 'openOutside', url]);
  }
}

/** Files live as in a browser, also on a phone that a test has made up. */
@Injectable()
class ScriptedAppFiles extends AppFiles {
  private readonly names = new Set<string>();
  override async save(name: string, content: Blob): Promise<string> {
    this.names.add(name);
    device.calls.push(['AppFiles', 'save', name]);
    return URL.createObjectURL(content);
  }
  override async list(): Promise<string[]> {
    return [...this.names];
  }
  override async remove(name: string): Promise<void> {
    this.names.delete(name);
  }
}

export const platformProviders: (Provider | EnvironmentProviders)[] = [
  provideEnvironmentInitializer(() => {
    const router = inject(Router);
    device.addresses = () => addressesOf(router.config);
    device.open = async (path, info) => void (await router.navigateByUrl(path, { info }));
  }),
  ...(device.preloadsPages ? [] : [{ provide: PreloadingStrategy, useClass: NoPreloading }]),
  { provide: NetworkState, useClass: ScriptedNetworkState },
  { provide: AppLife, useClass: ScriptedAppLife },
  { provide: DeepLinks, useClass: ScriptedDeepLinks },
  { provide: DeviceInformation, useClass: ScriptedDeviceInformation },
  { provide: NativePlugins, useClass: ScriptedNativePlugins },
  { provide: ShareSheet, useClass: ScriptedShareSheet },
  { provide: AppFiles, useClass: ScriptedAppFiles },
  { provide: InAppBrowser, useClass: ScriptedInAppBrowser },
];
