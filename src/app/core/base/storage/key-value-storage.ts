import { inject, Injectable } from '@angular/core';
import { KeyValueStore } from '@app/platform/key-value-store';
import { keyValueKeys, type KeyValues } from './keys';

/** The asynchronous key-value store, typed by its table of keys. */
@Injectable({ providedIn: 'root' })
export class KeyValueStorage {
  private readonly store = inject(KeyValueStore);
  private readonly preparations = new Map<keyof KeyValues, () => Promise<void>>();

  /** Has each read of a key wait for `prepare`, for a value that may have to be fetched first. */
  beforeEachRead(key: keyof KeyValues, prepare: () => Promise<void>): void {
    this.preparations.set(key, prepare);
  }

  async get<Key extends keyof KeyValues>(key: Key): Promise<KeyValues[Key] | null> {
    const prepare = this.preparations.get(key);
    if (prepare) await prepare();
    return ((await this.store.get(key)) ?? null) as KeyValues[Key] | null;
  }

  set<Key extends keyof KeyValues>(key: Key, value: KeyValues[Key]): Promise<void> {
    return this.store.set(key, value);
  }

  remove(key: keyof KeyValues): Promise<void> {
    return this.store.remove(key);
  }

  async removeStudentValues(): Promise<void> {
    const keys = Object.keys(keyValueKeys) as (keyof KeyValues)[];
    await Promise.all(keys.filter((key) => keyValueKeys[key] !== 'device').map((key) => this.remove(key)));
  }
}
