import { inject, Injectable } from '@angular/core';
import { KeyValueStore } from '@app/platform/key-value-store';
import { keyValueKeys, type KeyValues } from './keys';

/** The asynchronous key-value store, typed by its table of keys. */
@Injectable({ providedIn: 'root' })
export class KeyValueStorage {
  private readonly store = inject(KeyValueStore);

  async get<Key extends keyof KeyValues>(key: Key): Promise<KeyValues[Key] | null> {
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
