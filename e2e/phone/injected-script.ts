/*
 * Builds the script that makes a page look like one inside Capacitor's Android shell.
 * `injectedScript` runs in Node and joins the pieces in the order in which they depend on each
 * other. `createGlobals`, `announcePlugins` and `watchLookUps` run in the browser instead: they
 * are pasted in as source text, so they can use only their arguments and browser globals, and
 * nothing imported or declared in this module.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { ANDROID_ASSETS, CAPACITOR_ANDROID, type NativePlugin } from './native-sources';

interface PluginHeader {
  name: string;
  methods: { name: string; rtype?: string }[];
}

type NativeCall = (plugin: string, method: string, ...args: unknown[]) => unknown;

/** The page's globals, as far as the functions below touch them. */
interface Shell {
  /**
   * This and `reportFault` are exposed by the test process, not set by the script.
   */
  toNative(json: string): void;
  reportFault(text: string): void;
  androidBridge: { postMessage(json: string): void };
  Capacitor: {
    Plugins: Record<string, object>;
    /**
     * Optional because the object starts with no more than `Plugins`, and the rest is added by
     * later pieces.
     */
    PluginHeaders?: PluginHeader[];
    addListener?: NativeCall;
    nativePromise?: NativeCall;
  };
}

function createGlobals(shell: Shell): void {
  shell.androidBridge = { postMessage: (json) => shell.toNative(json) };
  shell.Capacitor = { Plugins: {} };
}

function announcePlugins({ Capacitor }: Shell, headers: PluginHeader[]): void {
  Capacitor.PluginHeaders = headers;
  for (const { name, methods } of headers) {
    // `nativePromise` is looked up at the time of the call, not when the plugin is announced.
    const call = (method: string) => (options: unknown) => Capacitor.nativePromise?.(name, method, options);
    Capacitor.Plugins[name] = {
      ...Object.fromEntries(methods.map((method) => [method.name, call(method.name)])),
      // Comes after the spread so that it replaces a plain `addListener` from the header, which
      // would pass on one argument and lose the listener.
      addListener: (event: string, listener: unknown) => Capacitor.addListener?.(name, event, listener),
    };
  }
}

/** A missing plugin or method never reaches the native side, and the app may swallow the error. So they are watched here. */
function watchLookUps({ Capacitor, reportFault }: Shell, headers: PluginHeader[]): void {
  const wrap = <Result>(name: string, watch: (plugin: string, result: Result) => Result) => {
    let original: (plugin: string, ...more: unknown[]) => Result;
    // The app's bundle assigns these functions after this script has run. The setter keeps
    // whatever is assigned, and each read hands out a wrapper around it, so later assignments are
    // watched too.
    Object.defineProperty(Capacitor, name, {
      set: (value) => (original = value),
      get:
        () =>
        (plugin: string, ...more: unknown[]) =>
          watch(plugin, original(plugin, ...more)),
    });
  };
  wrap<boolean>('isPluginAvailable', (plugin, isAvailable) => {
    if (!isAvailable) reportFault(`There is no plugin ${plugin}`);
    return isAvailable;
  });
  wrap<object>('registerPlugin', (plugin, proxy) => {
    // A plugin without a header gets an empty list, so every look-up on it is reported.
    const methods = headers.find(({ name }) => name === plugin)?.methods ?? [];
    return new Proxy(proxy, {
      get(target, method) {
        if (!methods.some(({ name }) => name === method))
          reportFault(`There is no method ${plugin}.${String(method)}`);
        // The look-up goes on after a report, so the app behaves as it would without the watcher.
        return Reflect.get(target, method);
      },
    });
  });
}

/** What Capacitor's Android shell puts at the top of the page, in its order. Bridge and Cordova scripts are the real ones. */
export function injectedScript(plugins: Map<string, NativePlugin>): string {
  const headers: PluginHeader[] = [...plugins].map(([name, methods]) => ({
    name,
    methods: [...methods].map(([name, { returns }]) => ({
      name,
      ...(returns !== 'none' && { rtype: returns }),
    })),
  }));
  const web = `${ANDROID_ASSETS}/public`;
  const cordovaPlugins = readdirSync(`${web}/plugins`, { recursive: true, encoding: 'utf8' })
    .filter((path) => path.endsWith('.js'))
    .map((path) => `${web}/plugins/${path}`);
  // Puts a function's own text into the page as a call. The headers become a JSON literal, because
  // the page cannot see Node's variables.
  const run = (script: (shell: Shell, headers: PluginHeader[]) => void) =>
    `(${script})(window, ${JSON.stringify(headers)})`;
  const read = (path: string) => readFileSync(path, 'utf8');
  // The pieces are joined with semicolons. Otherwise a piece that opens with a parenthesis could
  // be read as a call of the expression before it.
  return [
    run(createGlobals),
    'window.WEBVIEW_SERVER_URL = location.origin',
    read(`${CAPACITOR_ANDROID}/assets/native-bridge.js`),
    run(announcePlugins),
    run(watchLookUps),
    ...[`${web}/cordova.js`, `${web}/cordova_plugins.js`, ...cordovaPlugins].map(read),
  ].join(';\n');
}
