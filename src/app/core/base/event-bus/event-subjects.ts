import { Injectable } from '@angular/core';
import type { SamFormSectionSummary } from '@wire/application';
import { BehaviorSubject } from 'rxjs';
import {
  type FilteredCourses,
  type FilterUpdate,
  noOmniFilters,
  type OmniFilterState,
  type ProfileSectionFlags,
  type ProgressTrackerFlags,
  type SavedPreference,
  type ScrollArea,
} from './event-values';

/**
 * How screens that do not know each other talk. Each subject keeps its last value and hands it to every new listener
 * at once; some listeners rely on that, so none of them may become a one-time event. The second names are for
 * listening only. `belliconVisiblity` belongs to them too; `Popups` has it.
 */
@Injectable({ providedIn: 'root' })
export class EventSubjects {
  // The whole app

  /** The scrolled content of the page last entered, which the to-top button scrolls. */
  readonly topScroll = new BehaviorSubject<ScrollArea | ''>('');
  /** true while an over-the-air update is fetched and applied. */
  readonly bgPushLoaderFlag = new BehaviorSubject(false);
  /** Does not open the menu; the subject of the same name on `AnalyticsService` does. */
  readonly hamMenuSubject = new BehaviorSubject(false);

  // Shortlist, quick match and course lists

  /** true after a course was shortlisted and the hint about the Shortlist tab should show. */
  readonly shortListPopup = new BehaviorSubject(false);
  readonly shortListPopupFlag = this.shortListPopup.asObservable();
  /** The home page has learned whether the student's country has quick match; the value is in `oipCountryEnabled`. */
  readonly zipwayShowhide = new BehaviorSubject(false);
  /** Whether quick match has found courses. */
  readonly zipwayCoursesLength = new BehaviorSubject(false);
  /** true asks the quick-match page to load again. */
  readonly refreshZipwayPage = new BehaviorSubject(false);
  /** true asks the Courses page and the quick match to load again at the student's return: their lists have changed. */
  readonly refreshCourseList = new BehaviorSubject(false);
  /** "shortlist" slides the course tabs to the liked courses. */
  readonly likedSubject = new BehaviorSubject('');

  // Search

  /** Filters of the subject search. */
  readonly filterPopUpUpdateObj = new BehaviorSubject<FilterUpdate>({});
  readonly filterPopUpUpdateData = this.filterPopUpUpdateObj.asObservable();
  /** Filters of the article search. */
  readonly articleFilterPopUpUpdateObj = new BehaviorSubject<FilterUpdate>({});
  readonly articleFilterPopUpUpdateData = this.articleFilterPopUpUpdateObj.asObservable();
  /** The institutions among the results of the omni search. */
  readonly passingInstitutionNames = new BehaviorSubject<
    { institutionId: string; institutionName: string }[]
  >([]);
  /** true once there are courses to filter. */
  readonly enableFilter = new BehaviorSubject(false);

  // Course, institution and article pages

  /** true asks the course page to load again. */
  readonly refreshCoursePage = new BehaviorSubject(false);
  /** true once the page's title shows its data. */
  readonly headerTitleLoading = new BehaviorSubject(false);
  /** Every value, including the replayed one, starts the Apply flow of the subscribed course page. */
  readonly allowSAMApply = new BehaviorSubject(false);
  /** "EmailMobile" once the student has verified the e-mail, so that the phone check mentions both. */
  readonly welcomeMessage = new BehaviorSubject<'EmailMobile' | null>(null);

  // Profile

  readonly userProfileObj = new BehaviorSubject<ProfileSectionFlags>({
    interests: false,
    details: false,
    education: false,
    documents: false,
  });
  readonly userProfileData = this.userProfileObj.asObservable();
  readonly userProfilePopUpSubObj = new BehaviorSubject<SavedPreference<'subject'>>([]);
  readonly userProfilePopUpSubData = this.userProfilePopUpSubObj.asObservable();
  readonly userProfilePopUpStdyObj = new BehaviorSubject<SavedPreference<'preferredStudyLevel'>>([]);
  readonly userProfilePopUpStdyData = this.userProfilePopUpStdyObj.asObservable();
  readonly userProfilePopUpCntryObj = new BehaviorSubject<SavedPreference<'preferredCountryCode'>>([]);
  readonly userProfilePopUpCntryData = this.userProfilePopUpCntryObj.asObservable();
  readonly userProfilePopUpIntkYrObj = new BehaviorSubject<SavedPreference<'studyPlanDate'>>([]);
  readonly userProfilePopUpIntkYrData = this.userProfilePopUpIntkYrObj.asObservable();
  /** true after the personal details were saved. */
  readonly isUserDetailsUpdated = new BehaviorSubject(false);

  // Application, progress tracker, documents and chat

  readonly progressTrackerObsrvlObj = new BehaviorSubject<ProgressTrackerFlags>({
    rightCourse: false,
    prepareApplication: false,
    trackApplication: false,
    decision: false,
    beforeStart: false,
    whileStudying: false,
  });
  readonly progressTrackerObsrvlData = this.progressTrackerObsrvlObj.asObservable();
  readonly sectionsData = new BehaviorSubject<SamFormSectionSummary[]>([]);
  readonly sectionsDataObject = this.sectionsData.asObservable();
  /** true after a photo was taken. */
  readonly imageLoader = new BehaviorSubject(false);
  readonly imageLoaderFlag = this.imageLoader.asObservable();
  readonly p2pBackBtn = new BehaviorSubject(false);

  // Emitted by the omni search, and not subscribed to

  readonly omniSearchFiltersData = new BehaviorSubject<OmniFilterState>(noOmniFilters());
  readonly filterDatafromModal = new BehaviorSubject<FilteredCourses>({ data: true });
  /** "getComponentCall" when the course filters are cleared. */
  readonly getCompDataCall = new BehaviorSubject<'getComponentCall' | null>(null);

  // Not emitted or subscribed to

  readonly likedObj = new BehaviorSubject<object>({});
  readonly likedObjectData = this.likedObj.asObservable();
  readonly imageObj = new BehaviorSubject<object>({});
  readonly imageStringData = this.imageObj.asObservable();
  readonly wishListObj = new BehaviorSubject({
    pageName: '',
    action: '',
    type: '',
    code: '',
    displayName: '',
    institutionLogo: '',
    approvalStatus: '',
  });
  readonly wishListdata = this.wishListObj.asObservable();
  readonly backBtnObj = new BehaviorSubject<unknown>(null);
  readonly backbtnData = this.backBtnObj.asObservable();
  readonly topiconVisiblity = new BehaviorSubject<unknown>(null);
  readonly samsSectionData = new BehaviorSubject(false);
  readonly askUvo = new BehaviorSubject<unknown>(null);
  readonly showMoreFilter = new BehaviorSubject(false);
  readonly appliedDataFilters = new BehaviorSubject<{ appliedFilters: object }>({ appliedFilters: {} });
  readonly filtersScreenData = new BehaviorSubject<object>({ data: true });
  readonly appliedScreenData = new BehaviorSubject<object>({ data: true });
  readonly checkZipwayMenu = new BehaviorSubject(false);
  readonly percentageData = new BehaviorSubject<unknown[]>([]);
  readonly percentageDataObject = this.percentageData.asObservable();
  readonly samsDMSData = new BehaviorSubject<unknown[]>([]);
  readonly samsDMSDataObject = this.samsDMSData.asObservable();
}
