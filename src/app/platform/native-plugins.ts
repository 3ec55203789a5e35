import { Injectable } from '@angular/core';
import type { InAppReviewPlugin } from '@capacitor-community/in-app-review';
import type { FirebaseAnalyticsPlugin } from '@capacitor-firebase/analytics';
import type { FirebaseMessagingPlugin } from '@capacitor-firebase/messaging';
import type { AppPlugin } from '@capacitor/app';
import type { BrowserPlugin } from '@capacitor/browser';
import type { CameraPlugin } from '@capacitor/camera';
import { Capacitor, registerPlugin } from '@capacitor/core';
import type { DevicePlugin } from '@capacitor/device';
import type { FileViewerPlugin } from '@capacitor/file-viewer';
import type { FilesystemPlugin } from '@capacitor/filesystem';
import type { KeyboardPlugin } from '@capacitor/keyboard';
import type { SharePlugin } from '@capacitor/share';
import type { SplashScreenPlugin } from '@capacitor/splash-screen';
import type { StatusBarPlugin } from '@capacitor/status-bar';
import type { FilePickerPlugin } from '@capawesome/capacitor-file-picker';
import type { LiveUpdatePlugin } from '@capawesome/capacitor-live-update';
import type { CordovaGlobals } from './cordova-globals';

/** The Capacitor plugins, by the names under which the native shells register them. */
export interface Plugins {
  App: AppPlugin;
  Browser: BrowserPlugin;
  Camera: CameraPlugin;
  Device: DevicePlugin;
  FilePicker: FilePickerPlugin;
  Filesystem: FilesystemPlugin;
  FileViewer: FileViewerPlugin;
  FirebaseAnalytics: FirebaseAnalyticsPlugin;
  FirebaseMessaging: FirebaseMessagingPlugin;
  InAppReview: InAppReviewPlugin;
  Keyboard: KeyboardPlugin;
  LiveUpdate: LiveUpdatePlugin;
  Share: SharePlugin;
  SplashScreen: SplashScreenPlugin;
  StatusBar: StatusBarPlugin;
}

/** The `code` of a plugin's rejection. */
export const errorCodeOf = (error: unknown): unknown => (error as { code?: unknown } | undefined)?.code;

/**
 * Access to the native shell. Only the types of the plugin packages are imported: their JavaScript is a browser
 * fallback, which the app does not use and which would enlarge the bundle (Firebase's by its whole web SDK).
 */
@Injectable({ providedIn: 'root' })
export class NativePlugins {
  private readonly plugins: Partial<Plugins> = {};

  /** Undefined in a browser. */
  get<Name extends keyof Plugins>(name: Name): Plugins[Name] | undefined {
    if (!Capacitor.isPluginAvailable(name)) return undefined;
    return (this.plugins[name] ??= registerPlugin<Plugins[Name]>(name));
  }

  /** Undefined in a browser, before the platform is ready, and where the Cordova plugin is not installed. */
  global<Name extends keyof CordovaGlobals>(name: Name): CordovaGlobals[Name] | undefined {
    return (window as Partial<CordovaGlobals>)[name];
  }
}
