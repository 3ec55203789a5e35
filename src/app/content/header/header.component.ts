import {
  ChangeDetectionStrategy,
  Component,
  inject,
  input,
  type OnInit,
  signal,
  viewChild,
  ViewContainerRef,
} from '@angular/core';
import type { ComponentData } from '@app/core/api/component-data/component-data';
import { local } from '@app/core/base/storage/text-store';
import { isBlankOrNull } from '@app/core/base/validation/blank';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { componentEntries, ModuleHost } from '@app/layout/module-host';
import { MicroComponentsService } from '@app/layout/registries/micro-components.service';
import { showsHeaderPart } from './header-parts';
import { TitlePlaceholderComponent } from './title/title-placeholder.component';

/** Creates the header parts that the layout lists and that this student gets. */
@Component({
  selector: 'app-header',
  imports: [TitlePlaceholderComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <ng-container #parts />
    @if (isLoadingParts()) {
      @let moduleType = componentData().moduleType;
      <app-title-placeholder [class.with-buttons]="moduleType === 'institution'" [moduleType]="moduleType" />
    }
  `,
  styles: `
    /* Without a title block the next widget must still clear the back button. */
    :host {
      display: block;
      min-height: var(--detail-bar-height);
    }
    /* An institution has a row of buttons under its title. */
    .with-buttons {
      display: block;
      padding-bottom: calc(52px + var(--uvo-space-4));
    }
    /* The title block brings its own placeholder, a moment before this one is removed. */
    app-title-placeholder:not(:only-child) {
      display: none;
    }
  `,
})
export class HeaderComponent implements OnInit {
  readonly componentData = input.required<ComponentData>();

  private readonly analytics = inject(AnalyticsService);
  private readonly microComponents = inject(MicroComponentsService);
  private readonly container = viewChild.required('parts', { read: ViewContainerRef });
  protected readonly isLoadingParts = signal(true);

  async ngOnInit(): Promise<void> {
    // Right after a sign-in the flag may still be missing, and a header without it would have no buttons.
    if (isBlankOrNull(local.get('samEnabledCountry'))) await this.analytics.getFunctionalUserAttributes();
    const data = this.componentData();
    const samEnabledCountry = local.get('samEnabledCountry');
    const host = new ModuleHost(this.container());
    await host.mount(host.begin(), componentEntries(data), this.microComponents.getHeaderComponents(), {
      admit: (_, name) => showsHeaderPart(name, data.moduleType, samEnabledCountry),
    });
    this.isLoadingParts.set(false);
  }
}
