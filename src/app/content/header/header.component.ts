import {
  ChangeDetectionStrategy,
  Component,
  inject,
  input,
  type OnInit,
  viewChild,
  ViewContainerRef,
} from '@angular/core';
import type { ComponentData } from '@app/core/api/component-data/component-data';
import { local } from '@app/core/base/storage/text-store';
import { componentEntries, ModuleHost } from '@app/layout/module-host';
import { MicroComponentsService } from '@app/layout/registries/micro-components.service';
import { showsHeaderPart } from './header-parts';

/** Creates the header parts that the layout lists and that this student gets. */
@Component({
  selector: 'app-header',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `<ng-container #parts />`,
  styles: `
    /* Without a title block the next widget must still clear the back button. */
    :host {
      display: block;
      min-height: var(--detail-bar-height);
    }
  `,
})
export class HeaderComponent implements OnInit {
  readonly componentData = input.required<ComponentData>();

  private readonly microComponents = inject(MicroComponentsService);
  private readonly container = viewChild.required('parts', { read: ViewContainerRef });

  ngOnInit(): void {
    const data = this.componentData();
    const samEnabledCountry = local.get('samEnabledCountry');
    const host = new ModuleHost(this.container());
    void host.mount(host.begin(), componentEntries(data), this.microComponents.getHeaderComponents(), {
      admit: (_, name) => showsHeaderPart(name, data.moduleType, samEnabledCountry),
    });
  }
}
