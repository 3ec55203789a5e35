import { inject, Injectable } from '@angular/core';
import { randomByte } from '@app/platform/secure-random';
import type { MicroComponentRequest } from '@wire/component-data';
import { KeyValueStorage } from '../../base/storage/key-value-storage';
import { drawDestination } from '../../student/preferences/study-preferences';
import { type ComponentData, componentRequest } from './component-data';

/** The request of a page header. It names one random preferred destination, by which the backend picks a picture. */
@Injectable({ providedIn: 'root' })
export class HeaderRequest {
  private readonly storage = inject(KeyValueStorage);

  async build(
    data: Pick<ComponentData, 'moduleName' | 'moduleData' | 'pageName'>,
  ): Promise<MicroComponentRequest> {
    const destination = drawDestination(await this.storage.get('UserPreferences'), randomByte());
    return componentRequest(data, { destination });
  }
}
