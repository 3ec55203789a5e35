import { inject, Injectable } from '@angular/core';
import { ExpectedFailure } from '@app/platform/expected-failure';
import type {
  ComponentKeyAttributes,
  MicroComponentDescriptor,
  MicroComponentRequest,
} from '@wire/component-data';
import type { WidgetAnswerKey, WidgetAnswers } from '@wire/widget-answers';
import { KeyValueStorage } from '../../base/storage/key-value-storage';
import { componentRequest } from './component-data';
import { MicroService } from './micro.service';
import { PageModules } from './page-modules';

/** Where a component is in the layout. `slot` and `position` are the layout's own keys, which count from 1. */
export type LayoutSlot = readonly [pageName: string, slot: number, moduleName: string, position: number];

/** For pages with a fixed design, which know their components by their place in the layout. */
@Injectable({ providedIn: 'root' })
export class LayoutSlots {
  private readonly pageModules = inject(PageModules);
  private readonly microService = inject(MicroService);
  private readonly storage = inject(KeyValueStorage);

  async descriptor([pageName, slot, moduleName, position]: LayoutSlot): Promise<
    MicroComponentDescriptor | undefined
  > {
    const page = (await this.pageModules.getLayout())?.find((entry) => entry.pageName === pageName);
    return page?.[`app-page-${pageName}`]?.[slot]?.[moduleName]?.[position];
  }

  /** Rejects when the layout lacks the component, the request fails or the response has no content for it. */
  async content<Key extends WidgetAnswerKey>(
    slot: LayoutSlot,
    key: Key,
    attributes: Partial<ComponentKeyAttributes> = {},
    preferences?: MicroComponentRequest['user_preference'],
  ): Promise<WidgetAnswers[Key]> {
    const [pageName, , moduleName] = slot;
    const descriptor = await this.descriptor(slot);
    if (!descriptor) throw new ExpectedFailure(`The layout has no ${key}`);
    const request = {
      ...componentRequest({ pageName, moduleName, moduleData: [descriptor] }, attributes),
      geographic_id: (await this.storage.get('countryCode')) ?? '',
      ...(preferences && { user_preference: preferences }),
    };
    const content = await this.microService.getComponentContent(request, key);
    if (!content) throw new ExpectedFailure(`The response has no ${key}`);
    return content;
  }
}
