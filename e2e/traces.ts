import type { Page } from '@playwright/test';

interface Phone {
  device: { calls: unknown[][]; files: Record<string, string> };
}

/** Texts by the place where they were found. */
export type Traces = [place: string, text: string][];

/** Collects what leaves the app: requests, socket messages and the calls of the phone's SDKs. */
export class Outgoing {
  private readonly sent: Traces = [];
  private takenCalls = 0;

  constructor(private readonly page: Page) {
    page.on('request', (request) => {
      const place = `${request.method()} ${request.url()}`;
      const text = [request.url(), JSON.stringify(request.headers()), request.postData()].join('\n');
      this.sent.push([place, text]);
    });
    page.on('websocket', (socket) => {
      const note = (text: string) => this.sent.push([`socket ${socket.url()}`, text]);
      note(socket.url());
      socket.on('framesent', ({ payload }) => note(String(payload)));
    });
  }

  /** Everything since the last call. */
  async take(): Promise<Traces> {
    const calls = await this.page.evaluate(
      (from) => (window as unknown as Phone).device.calls.slice(from).map((call) => JSON.stringify(call)),
      this.takenCalls,
    );
    this.takenCalls += calls.length;
    return [...this.sent.splice(0), ...calls.map((call): Traces[number] => [call.slice(0, 80), call])];
  }
}

/** The URL, and the whole document with hidden pages, shadow roots and what was typed into fields. */
export const shown = (page: Page): Promise<Traces> =>
  page.evaluate(() => {
    const inside = (root: ParentNode): string[] =>
      [...root.querySelectorAll('*')].flatMap((element) => [
        ...('value' in element && element.value ? [JSON.stringify(element.value)] : []),
        ...(element.shadowRoot ? [element.shadowRoot.innerHTML, ...inside(element.shadowRoot)] : []),
      ]);
    return [
      ['URL', location.href],
      ['page', [document.title, document.body.outerHTML, ...inside(document.body)].join('\n')],
    ] satisfies Traces;
  });

/** Every entry of every store, as "store key". */
export async function stored(page: Page): Promise<Traces> {
  const entries = await page.evaluate(async () => {
    const result = <T>(request: IDBRequest<T>) =>
      new Promise<T>((resolve) => (request.onsuccess = () => resolve(request.result)));
    const found: Traces = [];
    const add = (store: string, values: object) =>
      Object.entries(values).forEach(([key, value]) => found.push([`${store} ${key}`, `${key} ${value}`]));

    const { files, calls } = (window as unknown as Phone).device;
    add('local', { ...localStorage });
    add('session', { ...sessionStorage });
    for (const [path, base64] of Object.entries(files)) add('file', { [path]: atob(base64) });
    for (const { name = '' } of await indexedDB.databases()) {
      const database = await result(indexedDB.open(name));
      for (const storeName of Array.from(database.objectStoreNames)) {
        const store = database.transaction(storeName).objectStore(storeName);
        const [keys, values] = await Promise.all([result(store.getAllKeys()), result(store.getAll())]);
        keys.forEach((key, index) => add('database', { [String(key)]: JSON.stringify(values[index]) }));
      }
      database.close();
    }
    for (const name of await caches.keys())
      for (const request of await (await caches.open(name)).keys())
        add('cache', { [request.url]: await (await caches.match(request))?.text() });

    // The SDKs keep their user and its properties, and send them with every later report.
    const kept = new Map<string, unknown>();
    for (const [sdk, operation, ...args] of calls)
      if (/^setUser/.test(String(operation))) kept.set([sdk, ...args.slice(0, -1)].join(' '), args.at(-1));
    add('SDK', Object.fromEntries([...kept].filter(([, value]) => value)));
    return found;
  });
  const cookies = await page.context().cookies();
  return [...entries, ...cookies.map(({ name, value }): Traces[number] => [`cookie ${name}`, value])];
}

/** Letters and digits only, so that a text is found however it is encoded. A UUID becomes one word. */
const plain = (text: string) =>
  text
    .replace(/%(25)*[0-9A-F]{2}|&nbsp;/g, ' ')
    .replace(/\w{8}(-\w{4}){3}-\w{12}/g, (uuid) => uuid.replaceAll('-', ''))
    .replace(/[^a-z0-9]+/gi, ' ')
    .toLowerCase();

/** Says where each of the texts occurs as whole words. */
export function occurrences(texts: string[], traces: Traces): string[] {
  return traces.flatMap(([place, content]) => {
    const words = ` ${plain(content)} `;
    return texts
      .filter((text) => words.includes(` ${plain(text).trim()} `))
      .map((text) => `${text} in ${place}`);
  });
}
