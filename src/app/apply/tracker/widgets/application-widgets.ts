/*
 * Defines three widgets that load their own content and show one list of it through
 * `ApplicationListComponent`. `injectStageContent` gives each a result object, and the templates
 * pass on that object as well as the list inside it. Until the content arrives the list is
 * undefined, which the list component takes as loading.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import type { ComponentData } from '@app/core/api/component-data/component-data';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { local } from '@app/core/base/storage/text-store';
import { TONES, type Tones } from './application-card';
import { ApplicationListComponent } from './application-list.component';
import { injectStageContent } from './stage-content';

/**
 * A function, so that the country is read afresh for each load and not once when the module is
 * imported.
 */
const attributes = () => ({ sam_enabled_country: local.get('samEnabledCountry') });

@Component({
  selector: 'app-application-preparation',
  imports: [ApplicationListComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <app-application-list
      [componentData]="componentData()"
      [content]="content"
      [items]="content.value()?.application_preparation"
    />
  `,
})
export class ApplicationPreparationComponent {
  /**
   * Has to stay above `content`: field initialisers run in order, and the one below reads
   * this.componentData. The input's value is read later, when a load starts.
   */
  readonly componentData = input.required<ComponentData>();

  private readonly storage = inject(KeyValueStorage);

  /**
   * Reading the storage makes these attributes a promise, which injectStageContent awaits before
   * it sends the request.
   */
  protected readonly content = injectStageContent(this.componentData, 'application-preparation-component', {
    attributes: async () => ({ ...attributes(), geo_country_code: await this.storage.get('countryCode') }),
  });
}

@Component({
  selector: 'app-applications',
  imports: [ApplicationListComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <app-application-list
      [componentData]="componentData()"
      [content]="content"
      [items]="content.value()?.applications"
      [tones]="tones"
      [placeholders]="3"
    />
  `,
})
export class ApplicationsComponent {
  readonly componentData = input.required<ComponentData>();

  /**
   * A copy, so that Z05 turns 'bad' in this widget alone; with the shared TONES the same code
   * falls back to 'quiet'.
   */
  protected readonly tones: Tones = { ...TONES, Z05: 'bad' };
  protected readonly content = injectStageContent(this.componentData, 'applications-component', {
    attributes,
  });
}

@Component({
  selector: 'app-decision',
  imports: [ApplicationListComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <app-application-list
      [componentData]="componentData()"
      [content]="content"
      [items]="content.value()?.offer_received"
    />
  `,
})
export class DecisionComponent {
  readonly componentData = input.required<ComponentData>();

  protected readonly content = injectStageContent(this.componentData, 'your-decision-component', {
    attributes,
  });
}
