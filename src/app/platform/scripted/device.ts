import { Subject } from 'rxjs';
import type { DeviceFacts } from '../device-information';
import type { ShareContent } from '../share-sheet';
import type { PageRoute } from './page-routes';
import { ExpectedFailure } from '../expected-failure';

/** One call of a device facility, as [facility, operation, ...arguments]. */
type DeviceCall = [facility: string, operation: string, ...args: unknown[]];

/**
 * The phone as a test sees it, under `window.device`. A test may set the facts before the app loads:
 * `addInitScript(() => (window.device = { facts: { platform: 'android', id: 'phone-1' } }))`.
 */
export class ScriptedDevice {
  facts: Partial<DeviceFacts> = {};
  /** The app that the student shares with; an empty string dismisses the sheet, null makes it fail. */
  sharesWith: string | null = 'mail';
  /** false, set before the app loads, keeps it from fetching the other pages ahead. */
  preloadsPages = true;
  readonly calls: DeviceCall[] = [];
  /** The files that the app has written: their content in Base64, by path. */
  readonly files: Record<string, string> = {};

  /** Every page of the app, with an example URL. Filled in once the app has started. */
  pageRoutes: () => Promise<PageRoute[]> = async () => [];

  /**
   * Opens a page as another page of the app would, with its in-memory navigation data. Filled in like `pageRoutes`.
   */
  open: (path: string, info?: unknown) => Promise<void> = async () => undefined;

  /** Preloads what the app has not preloaded yet, the app's own way. Filled in like `pageRoutes`. */
  preload: () => Promise<void> = async () => undefined;

  readonly network$ = new Subject<boolean>();
  readonly resumed$ = new Subject<void>();
  readonly links$ = new Subject<string>();
  online = true;

  goOffline(): void {
    this.setOnline(false);
  }

  goOnline(): void {
    this.setOnline(true);
  }

  /** Opens the app through a deep link. */
  openLink(url: string): void {
    this.links$.next(url);
  }

  resume(): void {
    this.resumed$.next();
  }

  /** As on a phone: Ionic's open popups and menus register too, and the highest priority takes the press. */
  pressBack(): void {
    const handlers: [priority: number, handler: (next: () => void) => void][] = [];
    const register = (...handler: (typeof handlers)[number]) => handlers.push(handler);
    document.dispatchEvent(new CustomEvent('ionBackButton', { detail: { register } }));
    handlers.sort(([a], [b]) => b - a);
    const next = () => handlers.shift()?.[1](next);
    next();
  }

  share(content: ShareContent): { app: string } {
    this.calls.push(['ShareSheet', 'share', content]);
    if (this.sharesWith === null) throw new ExpectedFailure('No share sheet');
    return { app: this.sharesWith };
  }

  private setOnline(online: boolean): void {
    this.online = online;
    this.network$.next(online);
  }
}

declare global {
  interface Window {
    device?: ScriptedDevice;
  }
}

/** What a phone goes on knowing when the app restarts. `window.name` outlives the document, and the app never reads it. */
const kept = JSON.parse(window.name || '{}') as Partial<ScriptedDevice>;

export const device: ScriptedDevice = Object.assign(new ScriptedDevice(), kept, window.device);
window.device = device;
addEventListener('beforeunload', () => {
  const { calls, files } = device;
  window.name = JSON.stringify({ calls, files });
});
