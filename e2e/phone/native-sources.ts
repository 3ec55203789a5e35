import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

export interface NativeMethod {
  returns: 'promise' | 'callback' | 'none';
  /** The options that the method reads, itself or in the functions to which it hands the call. */
  options: Set<string>;
  /** Those without which it rejects at once. */
  required: string[];
}

export type NativePlugin = Map<string, NativeMethod>;

export const ANDROID_ASSETS = 'android/app/src/main/assets';
export const CAPACITOR_ANDROID = 'node_modules/@capacitor/android/capacitor/src/main';
const CORDOVA_SOURCES = 'android/capacitor-cordova-android-plugins/src/main/java';

const read = (path: string) => readFileSync(path, 'utf8');
const captures = (source: string, pattern: RegExp) =>
  Array.from(source.matchAll(pattern), (match) => match[1] ?? '');

function sourcesIn(folder: string): string[] {
  return readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter((path) => /\.(java|kt)$/.test(path))
    .map((path) => read(join(folder, path)).replace(/\/\*[^]*?\*\/\n|^\s*\/\/.*/gm, ''));
}

/** From the first brace after `start` to the one that closes it. */
function blockAt(source: string, start: number): string {
  let depth = 0;
  for (let end = source.indexOf('{', start); end >= 0 && end < source.length; end++) {
    if (source[end] === '{') depth++;
    else if (source[end] === '}' && --depth === 0) return source.slice(start, end);
  }
  return source.slice(start);
}

/** The bodies of the functions that take a `PluginCall`, or extend it in Kotlin. Namesakes are joined. */
function functionsOfCalls(source: string): Map<string, string> {
  const bodies = new Map<string, string>();
  const header = /fun PluginCall\.(\w+)\(|(\w+)\([^()]*\bPluginCall\b[^()]*\)/g;
  for (const { 1: extension, 2: plain, index } of source.matchAll(header)) {
    const name = extension ?? plain ?? '';
    bodies.set(name, (bodies.get(name) ?? '') + blockAt(source, index));
  }
  return bodies;
}

function optionsRead(method: string, bodies: Map<string, string>, source: string): Set<string> {
  const reached = new Set([method]);
  // The set grows while it is walked.
  for (const name of reached)
    for (const called of captures(bodies.get(name) ?? '', /(\w+)\(/g))
      if (bodies.has(called)) reached.add(called);
  const code = [...reached].map((name) => bodies.get(name)).join('\n');
  const keys = captures(
    code,
    /\bget(?:String|Int|Long|Float|Double|Boolean|Object|Array)\(\s*("\w+"|[A-Z_]+)/g,
  );
  const valueOf = (key: string) =>
    key.startsWith('"') ? key : new RegExp(`\\b${key} = ("\\w+")`).exec(source)?.[1];
  return new Set(keys.map((key) => valueOf(key)?.slice(1, -1) ?? key));
}

function pluginOf(className: string, sources: string[]): [string, NativePlugin] {
  const main = sources.find((source) => new RegExp(`class ${className}\\b`).test(source)) ?? '';
  const all = sources.join('\n');
  const bodies = functionsOfCalls(all);
  const ownBodies = functionsOfCalls(main);
  const methods: NativePlugin = new Map([
    // Every plugin inherits these two.
    ['addListener', { returns: 'none', options: new Set(['eventName']), required: ['eventName'] }],
    ['removeListener', { returns: 'none', options: new Set(['eventName', 'callbackId']), required: [] }],
  ]);
  const annotated = /@PluginMethod(?:\([^)]*RETURN_(\w+)\))?[^{]*?(?:void|fun) (\w+)\(/g;
  for (const [, returns = 'promise', name = ''] of main.matchAll(annotated))
    methods.set(name, {
      returns: returns.toLowerCase() as NativeMethod['returns'],
      options: optionsRead(name, bodies, all),
      required: captures(
        ownBodies.get(name) ?? '',
        /call\.get\w+\("(\w+)"\);\s*if \(\w+ == null\) \{\s*call\.reject/g,
      ),
    });
  const name = /@CapacitorPlugin\(\s*name = ("\w+"|[\w.]+)/.exec(main)?.[1] ?? `"${className}"`;
  const literal = name.startsWith('"')
    ? name
    : new RegExp(`${name.split('.').pop()} = ("\\w+")`).exec(main)?.[1];
  return [literal?.slice(1, -1) ?? className, methods];
}

/** The Capacitor plugins that the last sync has put into the Android project, read from their Java and Kotlin. */
export function capacitorPlugins(): Map<string, NativePlugin> {
  const synced = JSON.parse(read(`${ANDROID_ASSETS}/capacitor.plugins.json`)) as {
    pkg: string;
    classpath: string;
  }[];
  return new Map(
    synced.map(({ pkg, classpath }) =>
      pluginOf(classpath.split('.').pop() ?? '', sourcesIn(`node_modules/${pkg}/android/src/main`)),
    ),
  );
}

/** Whether the Android project has a Cordova plugin of that name whose Java knows the action. */
export function hasCordovaAction(service: string, action: string): boolean {
  const feature = new RegExp(
    `<feature name="${service}">\\s*<param name="android-package" value="([\\w.]+)\\.\\w+"`,
  );
  const javaPackage = feature.exec(read('android/app/src/main/res/xml/config.xml'))?.[1];
  if (!javaPackage) return false;
  const sources = sourcesIn(join(CORDOVA_SOURCES, ...javaPackage.split('.')));
  return sources.some((source) => source.includes(`"${action}"`));
}
