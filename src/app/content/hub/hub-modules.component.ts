/*
 * Wraps one shared slider in three components, which pass their `componentData` on unchanged and
 * differ in selector and in the id they put on the slider. Requests, tabs and scrolling are all
 * left to the slider.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { ComponentData } from '@app/core/api/component-data/component-data';
import { MicroComponentSliderComponent } from './micro-component-slider.component';

/** The three tabbed modules of the layout. They differ only in the tabs that the layout gives them. */

@Component({
  selector: 'app-content-hub',
  imports: [MicroComponentSliderComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `<app-micro-component-slider id="contentHubModuleId" [componentData]="componentData()" />`,
})
export class ContentHubComponent {
  readonly componentData = input.required<ComponentData>();
}

/**
 * The slider answers jumps from the key facts according to `moduleName` in the data, not this
 * selector or id.
 */
@Component({
  selector: 'app-criteria',
  imports: [MicroComponentSliderComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `<app-micro-component-slider id="criteriaModuleId" [componentData]="componentData()" />`,
})
export class CriteriaComponent {
  readonly componentData = input.required<ComponentData>();
}

/**
 * Here too `moduleName` decides: with 'app-module-gallery' the slider changes tabs without
 * scrolling.
 */
@Component({
  selector: 'app-gallery',
  imports: [MicroComponentSliderComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `<app-micro-component-slider id="galleryModuleId" [componentData]="componentData()" />`,
})
export class GalleryComponent {
  readonly componentData = input.required<ComponentData>();
}
