/*
 * Puts subclasses driven by the shared `device` object in place of the app's device services. What
 * a test sets or emits there reaches the app through their getters and streams; what the app asks
 * of the phone ends up in `device.calls` or `device.files`. An initializer gives `device` its
 * access to the router. Until `device.facts.platform` is set, the app finds no plugins, as in a
 * plain browser.
 */
import {
  type EnvironmentProviders,
  inject,
  Injectable,
  type Provider,
  provideEnvironmentInitializer,
} from '@angular/core';
import { Router, RouterPreloader } from '@angular/router';
import { merge } from 'rxjs';
import { AppLife } from '../app-life';
import type { CordovaGlobals } from '../cordova-globals';
import { DeepLinks } from '../deep-links';
import { type DeviceFacts, DeviceInformation } from '../device-information';
import { InAppBrowser } from '../in-app-browser';
import { NativePlugins, type Plugins } from '../native-plugins';
import { NetworkState } from '../network-state';
import { type ShareContent, ShareSheet } from '../share-sheet';
import { pageRoutesOf } from './page-routes';
import { device } from './device';

@Injectable()
class ScriptedNetworkState extends NetworkState {
  /**
   * Either side can take the app offline: `goOffline` does so even while the browser is connected.
   */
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
    // Read afresh on each access. The three texts default to empty, but `platform` stays unset
    // until a test gives it.
    return { osVersion: '', model: '', manufacturer: '', ...device.facts };
  }
}

/** They only receive calls. Camera, file chooser and updates work as in a browser; `e2e/phone/` tests their plugins. */
const SCRIPTED_SDKS = [
  'Adjust',
  'FileViewer',
  'FirebaseAnalytics',
  'FirebaseMessaging',
  'InAppReview',
  'Share',
  'UXCam',
  'XtremePush',
];

/**
 * A real class, because the recording proxy wraps a plain object and cannot be called with `new`.
 */
class AdjustEvent {
  constructor(readonly token: string) {}
}

const filesystem = {
  async writeFile({ path, data }: { path: string; data: string }) {
    device.files[path] = data;
    return { uri: `file:///${path}` };
  },
  async readdir({ path }: { path: string }) {
    // The slash keeps docs-old/a.pdf out of a listing of docs. A deeper docs/x/a.pdf is listed as
    // x/a.pdf.
    const paths = Object.keys(device.files).filter((one) => one.startsWith(`${path}/`));
    return { files: paths.map((one) => ({ name: one.slice(path.length + 1), type: 'file' })) };
  },
  async deleteFile({ path }: { path: string }) {
    delete device.files[path];
  },
};

const FAKES: Record<string, unknown> = { AdjustEvent, Filesystem: filesystem };

/** Once a test has said which phone this is, the vendors' SDKs are there and record their calls. */
function recorder<Sdk>(name: string): Sdk | undefined {
  if (!device.facts.platform) return undefined;
  // A name in neither list gives undefined, which callers take for a missing plugin.
  if (!SCRIPTED_SDKS.includes(name)) return FAKES[name] as Sdk | undefined;
  // Reading any property yields a recording function, even `then`, so awaiting the proxy itself
  // would record a call and never settle.
  return new Proxy({} as object, {
    get:
      (_, operation: string) =>
      (...args: unknown[]) => {
        device.calls.push([name, operation, ...args]);
        // Callers can chain on this promise but receive undefined, so `ShareSheet.share`, which
        // destructures the result, needs its own override.
        return Promise.resolve();
      },
  }) as Sdk;
}

@Injectable()
class ScriptedNativePlugins extends NativePlugins {
  override get<Name extends keyof Plugins>(name: Name): Plugins[Name] | undefined {
    return recorder(name);
  }
  override global<Name extends keyof CordovaGlobals>(name: Name): CordovaGlobals[Name] | undefined {
    return recorder(name);
  }
}

@Injectable()
class ScriptedShareSheet extends ShareSheet {
  /**
   * Being async, this turns the error thrown for a null `sharesWith` into a rejection.
   */
  override async share(content: ShareContent): Promise<{ app: string }> {
    return device.share(content);
  }
}

@Injectable()
class ScriptedInAppBrowser extends InAppBrowser {
  override async open(url: string): Promise<void> {
    device.calls.push(['InAppBrowser', 'open', url]);
    // With a platform set, the call is recorded and nothing opens.
    if (!device.facts.platform) await super.open(url);
  }
  override openOutside(url: string): void {
    device.calls.push(['InAppBrowser', 'openOutside', url]);
  }
}

/** Preloads only when a test calls `device.preload`. */
@Injectable()
class PreloaderOnDemand extends RouterPreloader {
  /**
   * `preload` is still inherited, so `device.preload` works with this class too.
   */
  override setUpPreloading(): void {
    // Not after each navigation.
  }
}

/**
 * `preloadsPages` is read once, while this module loads; a later change has no effect.
 */
export const platformProviders: (Provider | EnvironmentProviders)[] = [
  provideEnvironmentInitializer(() => {
    const router = inject(Router);
    device.pageRoutes = () => pageRoutesOf(router.config);
    // Resolves even when a guard refuses the navigation, because the router's boolean is dropped.
    device.open = async (path, info) => void (await router.navigateByUrl(path, { info }));
    const preloader = inject(RouterPreloader);
    device.preload = () =>
      new Promise((complete, error) => preloader.preload().subscribe({ complete, error }));
  }),
  ...(device.preloadsPages ? [] : [{ provide: RouterPreloader, useClass: PreloaderOnDemand }]),
  { provide: NetworkState, useClass: ScriptedNetworkState },
  { provide: AppLife, useClass: ScriptedAppLife },
  { provide: DeepLinks, useClass: ScriptedDeepLinks },
  { provide: DeviceInformation, useClass: ScriptedDeviceInformation },
  { provide: NativePlugins, useClass: ScriptedNativePlugins },
  { provide: ShareSheet, useClass: ScriptedShareSheet },
  { provide: InAppBrowser, useClass: ScriptedInAppBrowser },
];
