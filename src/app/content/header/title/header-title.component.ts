/*
 * Loads the title, the gallery and the provider's id of a page in one request, and asks separately
 * whether a chat is available. `ngOnInit` starts both through `load`, and the computed signals
 * derive the view from the results. Once a header is there and the widget is in view, an effect
 * writes its facts to local storage, where later steps pick them up. The remaining methods answer
 * taps: they report the event and then navigate or open the gallery.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  type OnInit,
} from '@angular/core';
import { Router } from '@angular/router';
import { P2pChatService } from '@app/core/api/chat/p2p-chat.service';
import {
  type ComponentData,
  componentEntry,
  componentRequest,
} from '@app/core/api/component-data/component-data';
import { LatestResult } from '@app/core/base/async/latest-result';
import { flagPath } from '@app/core/base/formats/flag-path';
import { joined } from '@app/core/base/formats/joined';
import { answerOf } from '@app/core/base/http/answer-of';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { Popups } from '@app/core/base/overlay/popups';
import { routeTo } from '@app/core/base/routing/paths';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { local } from '@app/core/base/storage/text-store';
import { LoadFailedComponent } from '@app/core/flows/load-failed/load-failed.component';
import { qualificationCountry } from '@app/core/student/preferences/qualification-country';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { UserFlags } from '@app/core/tracking/analytics/user-flags';
import { UiUtilService } from '@app/core/ui-util.service';
import { UtilityService } from '@app/core/utility.service';
import { ExpectedFailure } from '@app/platform/expected-failure';
import { Icon } from '@app/ui/icon';
import { Picture } from '@app/ui/picture';
import type { MicroComponentRequest } from '@wire/component-data';
import type { HeaderTitleEntry } from '@wire/detail-header';
import type { GalleryMediaItem } from '@wire/media';
import { bookOutline, flash, imagesOutline, locationOutline } from 'ionicons/icons';
import { institutionOf, ownIds } from '../../page-route';
import { PageSlots } from '../../pages/page-slots';
import { courseTap, firebaseClick, titledCourse } from '../../reports';
import { WidgetContext } from '../../widget-context';
import { ChatCtaComponent } from './chat-cta.component';
import { CourseFactsComponent } from './course-facts.component';
import { type ChatPlace, chatReport, viewReport } from './reports';
import { offerTag, storePageFacts } from './title-entry';
import { TitlePlaceholderComponent } from './title-placeholder.component';

/**
 * Used both to ask for the gallery and to find it in the answer, so the two cannot drift apart.
 */
const GALLERY = 'institution-media-carousel-component';

/**
 * What one answer yields. `gallery` and `providerId` may be empty, but `title` is always there,
 * since `getHeaderData` throws without it.
 */
interface Header {
  title: HeaderTitleEntry;
  gallery: GalleryMediaItem[];
  providerId: string;
}

/** The banner and title of a course, institution, article or subject guide. */
@Component({
  selector: 'app-header-title',
  imports: [
    ChatCtaComponent,
    CourseFactsComponent,
    Icon,
    LoadFailedComponent,
    Picture,
    TitlePlaceholderComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './header-title.component.html',
  styleUrls: ['./banner.css', './header-title.component.css'],
})
export class HeaderTitleComponent implements OnInit {
  readonly componentData = input.required<ComponentData>();

  private readonly context = new WidgetContext();
  private readonly analytics = inject(AnalyticsService);
  private readonly flags = inject(UserFlags);
  private readonly chatService = inject(P2pChatService);
  private readonly popups = inject(Popups);
  private readonly router = inject(Router);
  private readonly storage = inject(KeyValueStorage);
  private readonly uiUtil = inject(UiUtilService);
  private readonly utilityService = inject(UtilityService);
  private readonly slots = inject(PageSlots);

  /**
   * Fields are initialised from top to bottom: `context` has to stand above this line, and the
   * fields that read `route` below it.
   */
  private readonly route = this.context.route;
  /**
   * The id in the route's parameters wins; `institutionOf` is asked only when that is null or
   * undefined.
   */
  protected readonly chatInstitutionId = this.route.params.institutionId ?? institutionOf(this.route).id;
  protected readonly idPrefix = `courseDetail-${this.route.params.courseId}-`;
  protected readonly flagPath = flagPath;

  protected readonly header = new LatestResult('the page title', () => this.getHeaderData());
  protected readonly chat = new LatestResult('the chat availability', () => this.getIsChatAvailable());
  protected readonly title = computed(() => this.header.value()?.title);
  /**
   * An empty entry stands in until the title arrives. The tag is worked out again when the title
   * or the student's flag changes.
   */
  protected readonly tag = computed(() => offerTag(this.title() ?? {}, this.flags.samEnabledCountry()));
  protected readonly place = computed(() => joined([this.title()?.cityName, this.title()?.countryName]));
  protected readonly icons = { bookOutline, flash, imagesOutline, locationOutline };

  constructor() {
    // `storePageFacts` runs in a promise callback, where signal reads are not tracked, and takes
    // the flag from local storage. The bare read of the flag below is therefore what makes the
    // effect run again; removing it as unused would leave the stored facts incomplete.
    effect(() => {
      const header = this.header.value();
      // Right after a sign-in the flags may come later, and complete the facts.
      this.flags.samEnabledCountry();
      if (header)
        void this.context.inView().then(() => storePageFacts(header.title, header.providerId, this.route));
    });
  }

  /**
   * The required input can't be read in the constructor yet, so loading starts here.
   */
  ngOnInit(): void {
    // Written even when the query has no value, so that one from an earlier page does not stay in
    // the shared service.
    this.utilityService.oipFailureCheck = this.route.query.fromOipFailure ?? '';
    void this.load();
    if (this.componentData().moduleType === 'institution')
      this.analytics.track(viewReport('course_detail_universitytab_view'));
  }

  /**
   * Prefers the id from the route and falls back to the provider's id of the loaded header, also
   * when the first is an empty string. With neither, the tap is still reported but nothing is
   * navigated to. The title's institution name is used only when `institutionOf` gives no name.
   */
  protected redirectToInstitution(title: HeaderTitleEntry): void {
    this.analytics.track(viewReport('course_detail_universityname_view'));
    const { id, name = title.institutionName } = institutionOf(this.route);
    const institutionId = id || this.header.value()?.providerId;
    if (institutionId)
      void this.router.navigate(routeTo.institution(institutionId), {
        queryParams: { institutionName: name },
      });
  }

  /**
   * The same course fields go into the opening event and into the popup, which reuses them for its
   * closing event. The popup's code is imported on demand, so it is not loaded until someone opens
   * a gallery.
   */
  protected async openGalleryPopup(title: HeaderTitleEntry): Promise<void> {
    const course = titledCourse(title, this.route);
    this.analytics.track({
      clickStream: courseTap('Gallary count', 'ButtonClicked', course),
      firebase: firebaseClick('course_detail_gallery_click_open', 'course detailed gallery'),
    });
    const { GalleryPopupComponent } = await import('./gallery-popup.component');
    await this.popups.openModal(GalleryPopupComponent, {
      label: 'Gallery',
      inputs: { galleryData: this.header.value()?.gallery ?? [], course },
    });
  }

  /**
   * Waits for both stored preferences before it sends anything, because they are part of the one
   * event.
   */
  protected async logging(place: ChatPlace, title: HeaderTitleEntry): Promise<void> {
    const studyLevel = await this.chatService.getStudyLevelPreference();
    const subjectName = await this.chatService.getSubjectNamePreference();
    this.analytics.track(chatReport(place, title, this.route, { studyLevel, subjectName }));
  }

  /**
   * May run again after a failure. The chat is then asked about only if its answer is still
   * unknown; a known false is an answer too and is kept.
   */
  protected async load(): Promise<void> {
    // Without a title, nothing shows that this has failed, or repeats it.
    if (this.chat.value() === undefined) void this.chat.load();
    // If the request fails, an offer or a report from here must not pick up the course before.
    local.remove('courseData');
    // After a successful load, the effect in the constructor stores the data again, and the fee if
    // the title has a cost.
    local.remove('courseFee');
    const header = await this.header.load();
    // A failed load ends here, so neither the article event nor the signal to `headerTitleLoading`
    // is sent.
    if (!header) return;
    await this.context.inView();
    if (this.slots.isFirst('title'))
      this.analytics.logEvent('Article_Interaction', {
        Category: 'Article_Interaction',
        Action: header.title.title,
      });
    // Despite the name, true is sent when the title has arrived and the widget has come into view,
    // not while it loads.
    this.uiUtil.headerTitleLoading.next(true);
  }

  /**
   * Only an explicit 'Y' counts. No answer, or an answer without the field, means that there is no
   * chat.
   */
  private async getIsChatAvailable(): Promise<boolean> {
    const institutionId = this.chatInstitutionId;
    const request = this.chatService.getCommonPayload('is_chat_available', { institutionId });
    const answer = await answerOf(this.chatService.p2pChatWithAmbassadorApi(request));
    return answer?.is_chat_available === 'Y';
  }

  /**
   * The title is essential and its absence makes the whole load fail; a missing gallery or
   * provider's id merely becomes empty.
   */
  private async getHeaderData(): Promise<Header> {
    const { moduleName } = this.componentData();
    const answer = await this.context.ask(await this.request());
    const title = componentEntry(answer, moduleName, 'detail-header/title');
    if (!title) throw new ExpectedFailure('The response has no title');
    const gallery = componentEntry(answer, moduleName, GALLERY)?.data ?? [];
    return { title, gallery, providerId: answer?.uvoProviderId ?? '' };
  }

  /**
   * Keeps the page's own data but replaces its module list with the title and, for a course whose
   * list names it, the gallery. Other pages send the second entry with an empty name.
   */
  private async request(): Promise<MicroComponentRequest> {
    const data = this.componentData();
    const hasGallery =
      data.moduleType === 'course' && data.moduleData.some((one) => one['component-name'] === GALLERY);
    const moduleData = [{ 'component-name': 'title' }, { 'component-name': hasGallery ? GALLERY : '' }];
    const country = await qualificationCountry(this.storage);
    // `moduleData` has to come after the spread, or the page's full list would override the short
    // one. In the object below, spreading false adds nothing, so `article_id` is sent for subject
    // articles only.
    return componentRequest(
      { ...data, moduleData },
      {
        ...ownIds(data),
        ...(data.pageName === 'subject-article' && { article_id: data.code }),
        opportunity_id: this.route.params.opportunityId,
        algorithm_name: this.route.query.algorithmName,
        recommended_position: this.route.query.recommendedPosition,
        highestQualCountryCode: country.issuedCountry_id,
        highestQualCountryName: country.issuedCountry_name,
        geo_country_code: await this.storage.get('countryCode'),
      },
    );
  }
}
