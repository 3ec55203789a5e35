/*
 * Holds the state behind the action headers of course and institution pages. load asks for the
 * header's data, keeps it in signals and stores the advertiser flag for the tabs; the course
 * getter, the heart and the share button then combine that data with the page's route. The
 * provider id is noted by ask, so a course built before the first answer has an empty one.
 * Shortlisting and sharing also send tracking records, some of them with values that other parts
 * of the page have put into local storage.
 */
import { computed, inject, type Signal, signal } from '@angular/core';
import { Router } from '@angular/router';
import {
  type ComponentData,
  componentEntry,
  componentRequest,
} from '@app/core/api/component-data/component-data';
import { storedStudyLevel } from '@app/core/api/courses/offer-events';
import { Shortlist } from '@app/core/api/courses/shortlist';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { local, session } from '@app/core/base/storage/text-store';
import { isBlankOrNull } from '@app/core/base/validation/blank';
import type { OfferCourse } from '@app/core/flows/alerts/missing-answers-alert';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { AdjustService } from '@app/core/tracking/attribution/adjust.service';
import { UiUtilService } from '@app/core/ui-util.service';
import { UtilityService } from '@app/core/utility.service';
import type { ComponentKeyAttributes } from '@wire/component-data';
import type { HeaderCtaData } from '@wire/detail-header';
import { CourseSteps } from '../../course-steps';
import { courseNameOf, ownIds } from '../../page-route';
import { offerAttributes } from '../../request-attributes';
import { WidgetContext } from '../../widget-context';
import { heartTapped, institutionShared, shortlistChanged } from './reports';

/** Time for the title block to store the fee that the click-stream records carry. */
export const REPORT_DELAY_MS = 500;

/** What the two action headers share: the request, the heart and the share button. Create it in an injection context. */
export class CtaState {
  readonly context = new WidgetContext();
  readonly steps = new CourseSteps();
  private readonly route = this.context.route;
  private readonly adjust = inject(AdjustService);
  private readonly analytics = inject(AnalyticsService);
  private readonly router = inject(Router);
  private readonly shortlist = inject(Shortlist);
  private readonly storage = inject(KeyValueStorage);
  private readonly uiUtil = inject(UiUtilService);
  private readonly utilityService = inject(UtilityService);

  /**
   * Undefined until an answer with a matching entry arrives; the share button and the heart wait
   * for it.
   */
  readonly data = signal<HeaderCtaData | undefined>(undefined);
  readonly failed = signal(false);
  /**
   * Kept apart from data because it comes from the top level of the answer, not from the entry of
   * the actions.
   */
  private providerId = '';

  readonly isInstitution = computed(() => this.componentData().pageName === 'institution-profile');
  /**
   * Needs both a course module and the flag from the answer, so there is no heart while the data
   * is loading.
   */
  readonly hasHeart = computed(
    () => this.componentData().moduleType === 'course' && this.data()?.shortListCta,
  );
  /**
   * The loaded answer goes before the URL, which serves only until the answer is there. Shortlist
   * has the last word, and the heart follows it.
   */
  readonly isShortList = computed(() => {
    const isShortList = this.data()?.isShortList ?? this.route.query.isShortList === 'true';
    return this.shortlist.has({ uvoCourseId: this.route.params.courseId ?? '', isShortList });
  });

  /**
   * Takes the signal, not its value, because the component's required input has no value yet when
   * this object is created.
   */
  constructor(private readonly componentData: Signal<ComponentData>) {}

  /**
   * Built anew on each read. The values spread from courseOf come from the URL and storage; the
   * three after it replace them, even with undefined when no data is loaded.
   */
  get course(): OfferCourse {
    const { isAdvertiserFlag, studyLevel } = this.data() ?? {};
    return {
      ...this.steps.courseOf(this.providerId),
      isShortList: this.isShortList(),
      isAdvertiserFlag,
      studyLevel,
    };
  }

  /** Rejects when the request fails. */
  async ask(name: string, more?: Partial<ComponentKeyAttributes>): Promise<HeaderCtaData | undefined> {
    // The module's own component list is swapped for the single name asked for, so one module can
    // request different actions. In the attributes, later spreads win: more overrides the offer
    // attributes, and those override the page's ids.
    const data = this.componentData();
    const request = componentRequest(
      { ...data, moduleData: [{ 'component-name': name }] },
      {
        ...ownIds(data),
        opportunity_id: this.route.params.opportunityId,
        ...(await offerAttributes(this.storage)),
        ...more,
      },
    );
    const answer = await this.context.ask(request);
    // Set on each answer, also to empty when the answer names no provider, so that no earlier id
    // lingers.
    this.providerId = answer?.uvoProviderId ?? '';
    return componentEntry(answer, data.moduleName, 'cta', name);
  }

  /** Resolves once the student can see the page. */
  async load(name: string, more?: Partial<ComponentKeyAttributes>): Promise<void> {
    // Cleared first, so a retry takes the failure notice away while the new request runs.
    this.failed.set(false);
    try {
      this.data.set(await this.ask(name, more));
    } catch (error) {
      // The error stops here: load still resolves, and callers must look at failed. Data from an
      // earlier successful load stays in place.
      reportFailure('Loading the page actions', error);
      this.failed.set(true);
    }
    // The flag is a single stored value shared by all pages, so it is written only when this page
    // is the one in view.
    await this.context.inView();
    const data = this.data();
    if (data) local.set('isAdvertiserFlag', data.isAdvertiserFlag);
    // The tabs would send the flag of the page before with their enquiries and offers.
    else local.remove('isAdvertiserFlag');
  }

  /** How the student was verified, as the enquiry form wants to know it; null when not verified, or when the page was left. */
  async verify(pageName: string): Promise<'EmailMobile' | 'MobileAlone' | null> {
    // The watch starts before the check, so leaving the page while the check is still open is
    // noticed.
    const hasLeft = this.context.watchPage();
    const result = await this.utilityService.checkMobileEmailVerified(pageName);
    if (result === 'emailNotVerified' || (await hasLeft())) return null;
    // Only dismissTrue means that both email and mobile were verified; any other result that gets
    // this far counts as mobile alone.
    return result === 'dismissTrue' ? 'EmailMobile' : 'MobileAlone';
  }

  async shortList(): Promise<void> {
    const { params, query } = this.route;
    // Worked out before the save, since saving changes what isShortList returns. The same value is
    // used for the popup and the delayed report.
    const isOn = !this.isShortList();
    const course = {
      uvoCourseId: params.courseId ?? '',
      opportunityId: params.opportunityId ?? '',
      uvoInstitutionId: this.providerId,
      algorithmName: query.algorithmName,
      recommendedPosition: query.recommendedPosition,
    };
    const isSaved = await this.shortlist.set(
      course,
      { listId: query.listId ?? '', listTypeId: query.listTypeId ?? '' },
      isOn,
    );
    // A change that was not saved is neither reported nor followed by the popup.
    if (!isSaved) return;
    this.analytics.track(heartTapped(this.route));
    // Only adding a course touches the popup; the value sent is true as long as this session has
    // no stored click on it.
    if (isOn) this.uiUtil.shortListPopup.next(isBlankOrNull(session.get('shortListPopupClicked')));
    // The heart tap is tracked at once, but this record waits so that the stored fee can be there.
    // The data is read when the timer fires, isOn is not.
    setTimeout(
      () => this.analytics.track(shortlistChanged(this.route, this.data() ?? {}, isOn)),
      REPORT_DELAY_MS,
    );
  }

  share(): void {
    const { params, query } = this.route;
    const page = this.isInstitution() ? 'institution' : 'course';
    const texts = {
      url: this.router.url,
      title: `Check out this ${page} I found through Pathora! `,
      message: `Check out this ${page} I found using the Pathora app! `,
    };
    // Shared by both kinds of page. The flag is sent as a letter, and N also stands for data that
    // has not loaded.
    const institution = {
      insitutionName: query.institutionName ?? '',
      isAdvertiserFlag: this.data()?.isAdvertiserFlag ? 'Y' : 'N',
    };
    // Institutions are reported here and return early; the course details below are gathered only
    // for a course.
    if (page === 'institution') {
      this.analytics.track(institutionShared(this.route, this.data() ?? {}));
      const pageData = { ...institution, insitutionId: params.institutionId ?? '' };
      return void this.adjust.shareData({ ...texts, page, pageData });
    }
    // Missing route values become empty strings. Study level and fee are read from storage at the
    // moment of sharing, not from the loaded data.
    const pageData = {
      ...institution,
      courseId: params.courseId ?? '',
      courseName: courseNameOf(this.route) ?? '',
      opportunityId: params.opportunityId ?? '',
      studyLevel: storedStudyLevel(),
      courseFee: local.get('courseFee') ?? ' ',
    };
    void this.adjust.shareData({ ...texts, page, pageData });
  }
}
