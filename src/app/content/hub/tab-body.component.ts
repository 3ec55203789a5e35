/*
 * Picks the component that draws the content of a tab and creates it dynamically. The component
 * name in the tab's descriptor is looked up in a map, and the whole tab entry is handed over as
 * `componentData`. Several names share one component, because their content is a single piece of
 * HTML.
 */
import { NgComponentOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input, type Type } from '@angular/core';
import { CourseEligibilityComponent } from './eligibility/course-eligibility.component';
import type { TabEntry } from './tab-entry';
import { CampusLocationComponent } from './tabs/campus-location.component';
import { CostsComponent } from './tabs/costs.component';
import { InstitutionComponent } from './tabs/institution.component';
import { StartDatesComponent } from './tabs/start-dates.component';
import { CommonContentHubContentComponent, OverviewComponent } from './tabs/text-tabs.component';
import { AskUvoGalleryComponent } from './videos/ask-uvo-gallery.component';
import { MediaGalleryComponent } from './videos/media-gallery.component';

/** By component name. A name that is missing here gets an empty tab. */
const BODIES = new Map<string, Type<unknown>>([
  ['overview', OverviewComponent],
  ['institution', InstitutionComponent],
  ['start-dates-component', StartDatesComponent],
  ['course-costs-component', CostsComponent],
  ['course-eligibility-component', CourseEligibilityComponent],
  ['campus-locations-component', CampusLocationComponent],
  ['institution-media-carousel-component', MediaGalleryComponent],
  ['institution-ask-uvo-carousel-component', AskUvoGalleryComponent],
  ['whats-new', CommonContentHubContentComponent],
  ['scholarships-and-funding', CommonContentHubContentComponent],
  ['student-safety', CommonContentHubContentComponent],
  ['graduate-outcomes', CommonContentHubContentComponent],
  ['facilities', CommonContentHubContentComponent],
  ['student-support', CommonContentHubContentComponent],
]);

/**
 * The input is passed by name, and the map holds plain `Type<unknown>`, so the compiler can't
 * check it. Each component added to the map has to declare an input called `componentData`.
 */
@Component({
  selector: 'app-tab-body',
  imports: [NgComponentOutlet],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `<ng-container *ngComponentOutlet="body(); inputs: { componentData: tab() }" />`,
})
export class TabBodyComponent {
  readonly tab = input.required<TabEntry>();

  /**
   * The outlet creates nothing for null, so an unknown name causes no error. A new entry with the
   * same component name keeps the same class here.
   */
  protected readonly body = computed(() => BODIES.get(this.tab().componentName['component-name']) ?? null);
}
