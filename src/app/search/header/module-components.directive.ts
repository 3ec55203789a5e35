/*
 * Mounts a list of components at the place of its host element, matching the entries in the
 * component data with a registry. This happens once, on init, so later changes of either input
 * don't mount anything again.
 */
import { Directive, inject, input, type OnInit, ViewContainerRef } from '@angular/core';
import type { ComponentData } from '@app/core/api/component-data/component-data';
import { componentEntries, ModuleHost } from '@app/layout/module-host';
import type { MicroComponentItem } from '@app/layout/registries/micro-component-item';

/** Creates the components that a module's layout entry lists, in layout order. */
@Directive({ selector: '[appModuleComponents]' })
export class ModuleComponents implements OnInit {
  readonly appModuleComponents = input.required<ComponentData>();
  readonly registry = input.required<MicroComponentItem[]>();

  /**
   * Built in a field initialiser because inject works only during construction.
   */
  private readonly host = new ModuleHost(inject(ViewContainerRef));

  ngOnInit(): void {
    // Waits for ngOnInit because required inputs can't be read earlier.
    void this.host.mount(this.host.begin(), componentEntries(this.appModuleComponents()), this.registry());
  }
}
