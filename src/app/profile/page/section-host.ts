import { computed, Directive, inject, input, viewChild, ViewContainerRef } from '@angular/core';
import type { ComponentData } from '@app/core/api/component-data/component-data';
import { componentEntries, ModuleHost } from '@app/layout/module-host';
import { MicroComponentsService } from '@app/layout/registries/micro-components.service';

/** A section of the profile: creates the cards that its layout entry names into the template's `#cards`. */
@Directive()
export abstract class SectionHost {
  readonly componentData = input.required<ComponentData>();

  private readonly microComponents = inject(MicroComponentsService);
  private readonly container = viewChild.required('cards', { read: ViewContainerRef });
  private readonly host = computed(() => new ModuleHost(this.container()));

  /** Replaces all cards in one step, once `leftOut` (component names) is known. */
  protected loadComponentStructure(leftOut: Promise<string[]> = Promise.resolve([])): Promise<void> {
    const entries = leftOut.then((names) =>
      componentEntries(this.componentData()).filter(
        ({ componentName }) => !names.includes(componentName?.['component-name'] ?? ''),
      ),
    );
    return this.host().renew(entries, this.microComponents.getProfileComponents());
  }
}
