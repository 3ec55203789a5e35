import { type AtLogout, localKeys, sessionKeys } from './keys';

/** Local or session storage, typed by its table of keys. */
export class TextStore<Key extends string> {
  constructor(
    private readonly store: () => Storage,
    private readonly keys: Record<Key, AtLogout>,
  ) {}

  get(key: Key): string | null {
    return this.store().getItem(key);
  }

  /** Absent and null are stored as the strings "undefined" and "null", which readers count as blank. */
  set(key: Key, value: string | number | boolean | null | undefined): void {
    this.store().setItem(key, String(value));
  }

  remove(key: Key): void {
    this.store().removeItem(key);
  }

  /** The value of a key that holds JSON; null when it is missing, blank or unreadable. */
  readJson<T>(key: Key): T | null {
    try {
      return JSON.parse(this.get(key) ?? 'null') as T | null;
    } catch {
      return null;
    }
  }

  removeStudentValues(): void {
    for (const key of Object.keys(this.keys) as Key[]) if (this.keys[key] !== 'device') this.remove(key);
  }
}

export const local = new TextStore(() => localStorage, localKeys);
export const session = new TextStore(() => sessionStorage, sessionKeys);
