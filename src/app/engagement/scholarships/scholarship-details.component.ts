import { ChangeDetectionStrategy, Component, computed, inject, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { isBackFromStatusPage } from '@app/core/base/page-visits/coming-back';
import { isStatusPage, paths, routeTo } from '@app/core/base/routing/paths';
import { StepBack } from '@app/core/base/routing/step-back';
import { targetPath } from '@app/core/base/page-visits/watch-page';
import { local } from '@app/core/base/storage/text-store';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { AdjustService } from '@app/core/tracking/attribution/adjust.service';
import { openEnquiry } from '@app/core/flows/verification/open-enquiry';
import { Icon } from '@app/ui/icon';
import { PopupHeader } from '@app/ui/popup-header';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import type { ScholarshipRecord, ScholarshipTitle } from '@wire/scholarships';
import {
  cashOutline,
  locationOutline,
  schoolOutline,
  serverOutline,
  shareSocialOutline,
} from 'ionicons/icons';
import { PendingTextComponent } from '../pending-text.component';
import { ScholarshipCardsComponent } from './scholarship-cards.component';
import { ScholarshipInView } from './scholarship-in-view';
import { ScholarshipSectionsComponent } from './scholarship-sections.component';

const FACTS = [
  ['location', locationOutline],
  ['level_of_study', schoolOutline],
  ['funding_type', serverOutline],
  ['award_type', cashOutline],
] as const;

@Component({
  selector: 'app-scholarship-details',
  imports: [
    Icon,
    IonButton,
    IonButtons,
    IonContent,
    IonFooter,
    PendingTextComponent,
    PopupHeader,
    ScholarshipCardsComponent,
    ScholarshipSectionsComponent,
  ],
  providers: [ScholarshipInView],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './scholarship-details.component.html',
  styleUrl: './scholarship-details.component.css',
})
export class ScholarshipDetailsComponent {
  protected readonly scholarship = inject(ScholarshipInView);
  private readonly analytics = inject(AnalyticsService);
  private readonly adjust = inject(AdjustService);
  private readonly stepBack = inject(StepBack);
  private readonly router = inject(Router);
  private readonly content = viewChild.required(IonContent);

  /** The id in the route, which stays when a similar scholarship is opened. */
  private schlorshipId = '';
  private hasEntered = false;

  protected readonly titles = signal<string[]>([]);
  protected readonly titleData = this.scholarship.title.value;
  protected readonly facts = computed(() =>
    FACTS.map(([field, icon]) => ({ icon, text: this.titleData()?.[field] })).filter(({ text }) => text),
  );
  protected readonly icons = { shareSocialOutline };

  constructor() {
    this.analytics.screenView('Scholarship-detail');
    void this.scholarship.headings().then((titles) => this.titles.set(titles));
    inject(ActivatedRoute)
      .queryParamMap.pipe(takeUntilDestroyed())
      .subscribe((query) => {
        const id = query.get('scholarshipId') ?? '';
        if (this.hasEntered && id !== this.schlorshipId) this.scholarship.show(id);
        this.schlorshipId = id;
      });
  }

  ionViewWillEnter(): void {
    if (this.titleData() && isBackFromStatusPage(this.router)) return;
    this.scholarship.show(this.hasEntered ? undefined : this.schlorshipId);
    this.hasEntered = true;
  }

  ionViewWillLeave(): void {
    if (!isStatusPage(targetPath(this.router))) this.scholarship.leave();
  }

  protected backbtn(): void {
    this.analytics.track(this.scholarship.reports().back());
    this.stepBack.go();
  }

  protected onUniLinkClick({ institution_id, institution_name: institutionName }: ScholarshipTitle): void {
    this.analytics.track(this.scholarship.reports().institution(institutionName));
    if (this.scholarship.openSection() === 'about') this.scholarship.toggle('about');
    void this.router.navigate(routeTo.institution(institution_id), { queryParams: { institutionName } });
  }

  protected onSimilarCardClick({ scholarship_id }: ScholarshipRecord): void {
    this.scholarship.show(scholarship_id);
    void this.content().scrollToTop(0);
  }

  protected onViewAllClick(): void {
    this.analytics.track(this.scholarship.reports().viewAll());
    void this.scholarship.similar.loadMore();
  }

  protected onEnquireClick(): void {
    const title = this.titleData();
    if (!title) return;
    local.set('schlorshipIdForEnq', this.schlorshipId);
    local.set('schlorshipUniversity', title.institution_name ?? '');
    this.analytics.track(this.scholarship.reports().enquire());
    // A page that opens above the tab bar does not count as leaving this one.
    this.scholarship.leave();
    void openEnquiry(this.router, 'scholarship', { queryParams: { pageType: 'scholarship' } });
  }

  protected shareScholarship(): void {
    const title = this.titleData();
    if (!title) return;
    const { scholarship_id: scholarshipId, scholarship_name: scholarshipName } = title;
    this.analytics.track(this.scholarship.reports().share());
    void this.adjust.shareData({
      page: 'scholarship',
      url: this.router
        .createUrlTree([paths.scholarshipDetails], { queryParams: { scholarshipId } })
        .toString(),
      title: 'Useful study abroad scholarship that I recommend',
      message: 'I thought you might like to read this scholarship on Pathora! ',
      pageData: { scholarshipId, scholarshipName },
    });
  }
}
