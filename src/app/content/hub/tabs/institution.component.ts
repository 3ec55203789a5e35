/*
 * Shows a card for the institution, with a button that leads to its page. The name, picture and
 * place come from the content of the tab, while the id for the link comes from the tab entry
 * around it. On a 'discover' module the click is also reported.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { Router } from '@angular/router';
import { joined } from '@app/core/base/formats/joined';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { routeTo } from '@app/core/base/routing/paths';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { Picture } from '@app/ui/picture';
import { IonButton } from '@ionic/angular/ion-button';
import type { InstitutionTab } from '@wire/detail-tabs';
import { injectPageRoute } from '../../page-route';
import { institutionClick } from '../../reports';
import type { TabEntry } from '../tab-entry';

/** The institution that teaches the course. */
@Component({
  selector: 'app-institution',
  imports: [IonButton, Picture, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @let institution = componentData().componentRespData;
    <div id="courseDetail-institution" class="uvo-card uvo-tile">
      <uvo-picture [src]="institution.externalUrl" [name]="institution.institutionName ?? ''" />
      <div class="uvo-tile-text">
        <h2>{{ institution.institutionName }}</h2>
        <p class="quiet">{{ place() }}</p>
      </div>
    </div>
    <ion-button id="courseDetail-moreAboutThisInstitution" class="uvo-secondary" (click)="gotoInstitution()">
      {{ 'contentHubPage.moreAboutInst' | translate }}
    </ion-button>
  `,
  styleUrl: './tab.css',
})
export class InstitutionComponent {
  readonly componentData = input.required<TabEntry<InstitutionTab>>();

  private readonly route = injectPageRoute();
  private readonly analytics = inject(AnalyticsService);
  private readonly router = inject(Router);

  /**
   * `joined` leaves out a missing part together with its separator, so a country without a city
   * stands alone.
   */
  protected readonly place = computed(() => {
    const { cityName, countryName } = this.componentData().componentRespData;
    return joined([cityName, countryName]);
  });

  protected gotoInstitution(): void {
    const { moduleType, uvoProviderId } = this.componentData();
    // The name in the link and in the report is the one in the query of the current page, not the
    // one shown on the card.
    const { institutionName } = this.route.query;
    // Reported before the id is checked, so the click counts even when no navigation follows.
    if (moduleType === 'discover') this.analytics.track(institutionClick(institutionName));
    // `tabsOf` sets an empty string when the answer names no institution. The button then does
    // nothing, instead of opening a route without an id.
    if (uvoProviderId)
      void this.router.navigate(routeTo.institution(uvoProviderId), { queryParams: { institutionName } });
  }
}
