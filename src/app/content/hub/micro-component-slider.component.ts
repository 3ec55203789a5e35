/*
 * Loads the content of a whole module with one request and lays it out as tabs.
 * `getModuleLevelData` collects the request attributes from the route, storage and session, and
 * `tabsOf` turns the answer into entries. The template shows a placeholder until there is a value,
 * and nothing at all when the value is an empty list. The body of a tab is created when its slide
 * first becomes current and then stays. Both a tab change and a jump from elsewhere on the page go
 * through `show`.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { type ComponentData, componentRequest } from '@app/core/api/component-data/component-data';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { session } from '@app/core/base/storage/text-store';
import { UtilityService } from '@app/core/utility.service';
import { prefersReducedMotion } from '@app/ui/reduced-motion';
import { SectionHeading } from '@app/ui/section-heading';
import { TabSlide, TabSlides } from '@app/ui/tabs/tab-slides';
import { ownIds } from '../page-route';
import { PlaceholderComponent } from '../ui/placeholder.component';
import { offerAttributes, preferenceAttributes } from '../request-attributes';
import { WidgetContext } from '../widget-context';
import { TabBodyComponent } from './tab-body.component';
import { type TabEntry, tabsOf } from './tab-entry';

/** A module with one tab for each of its components. One request, sent on first sight, fills them all. */
@Component({
  selector: 'app-micro-component-slider',
  imports: [PlaceholderComponent, SectionHeading, TabBodyComponent, TabSlide, TabSlides],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'uvo-widget-body', '[class.on-home]': 'isOnHome()' },
  template: `
    @if (tabs.value()?.length) {
      @if (isOnHome()) {
        <uvo-section-heading title="Ask UVO" />
      }
      <uvo-tab-slides [pinned]="false" [selected]="selected()" (selectedChange)="show($event)">
        @for (tab of tabs.value(); track $index) {
          <uvo-tab-slide #slide [label]="tab.tabDisplayName">
            @defer (when slide.isCurrent()) {
              <app-tab-body [tab]="tab" />
            } @loading {
              <app-placeholder />
            } @placeholder {
              <app-placeholder />
            }
          </uvo-tab-slide>
        }
      </uvo-tab-slides>
    } @else if (!tabs.value()) {
      <app-placeholder
        [tabs]="componentData().moduleData.length"
        [failed]="tabs.failed()"
        (retried)="tabs.load()"
      />
    }
  `,
  styles: `
    :host {
      display: block;
      scroll-margin-top: calc(var(--detail-bar-height) + var(--uvo-space-2));
    }
    :host(.on-home) ::ng-deep uvo-tab-strip {
      display: none;
    }
    uvo-tab-slide {
      padding-top: var(--uvo-space-4);
    }
  `,
})
export class MicroComponentSliderComponent {
  readonly componentData = input.required<ComponentData>();

  private readonly context = new WidgetContext();
  private readonly storage = inject(KeyValueStorage);

  protected readonly tabs = this.context.loadOnSight('tabs', () => this.getModuleLevelData());
  protected readonly selected = signal(0);
  /**
   * On the homepage the module gets a heading, and the styles hide the tab strip.
   */
  protected readonly isOnHome = computed(() => this.componentData().moduleType === 'homepage');

  constructor() {
    // The key facts of the title block jump to the criteria tabs.
    const utilityService = inject(UtilityService);
    // The event carries no index; it is read from the service when the event arrives, so it has to
    // be set before the trigger fires. `takeUntilDestroyed` without an argument needs an injection
    // context, which is why the subscription is made in the constructor.
    utilityService.triggerMethod$.pipe(takeUntilDestroyed()).subscribe(() => {
      if (this.componentData().moduleName === 'app-module-criteria' && this.context.isOnPageInView)
        this.show(Number(utilityService.index));
    });
  }

  protected show(index: number): void {
    // Selection comes before the gallery check, so a gallery still changes its tab and merely
    // skips the scrolling.
    this.selected.set(index);
    if (this.componentData().moduleName === 'app-module-gallery') return;
    const isStill = prefersReducedMotion();
    // Brings the top of the module into view. The `scroll-margin-top` of the host leaves room for
    // the detail bar.
    this.context.element.scrollIntoView({ behavior: isStill ? 'instant' : 'smooth' });
  }

  private async getModuleLevelData(): Promise<TabEntry[]> {
    const data = this.componentData();
    const { params, query } = this.context.route;
    // Awaited before the request is built, because `study_country` is taken from it as well as the
    // attributes spread at the end.
    const offer = await offerAttributes(this.storage);
    // The order of the entries matters, since a later key replaces an earlier one of the same
    // name: preferences can override the ids above them, and the offer attributes win over
    // everything. Missing route values are sent as empty strings.
    const request = componentRequest(data, {
      ...ownIds(data),
      list_id: query.listId ?? '',
      list_type_id: query.listTypeId ?? '',
      opportunity_id: params.opportunityId ?? '',
      ...(await preferenceAttributes(this.storage, data.moduleType)),
      topic: query.topic ?? '',
      study_country: offer.geo_country_code,
      correlation_id: session.get('correlation_id'),
      ...offer,
    });
    // A null answer gives an empty list rather than an error, so the module then shows neither
    // tabs nor a placeholder.
    return tabsOf(data, await this.context.ask(request));
  }
}
