import {
  type AfterViewInit,
  ChangeDetectionStrategy,
  Component,
  inject,
  input,
  viewChild,
  ViewContainerRef,
} from '@angular/core';
import type { ComponentData } from '@app/core/api/component-data/component-data';
import { ModuleHost } from '@app/layout/module-host';
import { MicroModulesService } from '@app/layout/registries/micro-modules.service';

/** Holds the widget of one layout module, so that the page can hide it without destroying it. */
@Component({
  selector: 'app-profile-module',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '<ng-container #widget />',
  styles: `
    :host(:not([hidden])) {
      display: block;
      /* Ionic's fields have a z-index that would put them over the pinned tabs. */
      isolation: isolate;
    }
  `,
})
export class ProfileModuleComponent implements AfterViewInit {
  readonly module = input.required<ComponentData>();

  private readonly microModules = inject(MicroModulesService);
  private readonly container = viewChild.required('widget', { read: ViewContainerRef });

  ngAfterViewInit(): void {
    const host = new ModuleHost(this.container());
    void host.mount(host.begin(), [this.module()], this.microModules.getProfileModules());
  }
}
