/*
 * Serves the header of the detail pages: the title block, the action buttons and the picture
 * gallery. The title component looks up the page name in TITLES, and the buttons come from
 * actions, which sams-cta extends with a label and an enquiry flag. Course title and buttons both
 * take the offer's state from offerStateOf, so they agree on it within a request. Most of this
 * only reads, but building a course title also records that the student viewed the course.
 */
import { MicroComponentRequest } from '../../src/wire/component-data';
import {
  type CtaLabel,
  HeaderCtaData,
  HeaderTitleEntry,
  type OfferState,
} from '../../src/wire/detail-header';
import { GalleryTab } from '../../src/wire/detail-tabs';
import { type Course, coursesAt, type Institution, RANKED_INSTITUTIONS } from '../courses/catalogue';
import { COUNTRIES } from '../courses/countries';
import { appliedOf, noteViewed, shortlistOf } from '../courses/recommendation';
import { isEnabledFor } from '../offers/entry-rules';
import { intakesOf } from '../offers/intakes';
import { offerStanding } from '../offers/standing';
import { type Call, component, onPages } from '../operation';
import { pictureOf } from './library';
import { galleryOf, guidePicture, sceneUrl } from './media';
import { articleAt, courseAt, guideAt, institutionAt } from './page-subject';

type WidgetCall = Call<MicroComponentRequest, unknown>;

const APPLY: CtaLabel = 'Apply with Uvo';
const APPLIED: CtaLabel = "Applied! See what's next";

const yesOrNo = (flag: boolean) => (flag ? 'Y' : 'N');

/**
 * offerStanding is spread last, so any field that it shares with those above replaces them, the
 * blank oipEngineStatus included.
 */
export function offerStateOf(course: Course, { body, student }: WidgetCall): OfferState {
  const country = body.key_attributes.highestQualCountryCode ?? '';
  // The country flag is 'Y' only if the course gives instant answers and the student's country is
  // enabled. A request without a country is checked as an empty code.
  return {
    isOipableFlag: course.instantAnswer,
    oipCountryEnabled: yesOrNo(course.instantAnswer && isEnabledFor(country)),
    oipEngineStatus: '',
    ...offerStanding(student, course),
  };
}

const placeOf = ({ name, city, country }: Institution, origin: string): HeaderTitleEntry => ({
  heroImage: sceneUrl(origin, country, name),
  institutionName: name,
  cityName: city,
  countryName: COUNTRIES[country].name,
  countryCode: country,
});

function courseTitle(call: WidgetCall): HeaderTitleEntry {
  const course = courseAt(call.body);
  const { institution } = course;
  const { isOipableFlag, oipCountryEnabled, oipId } = offerStateOf(course, call);
  // Only the first intake is shown. A course without intakes leaves both start date fields
  // undefined instead of failing.
  const intake = intakesOf(course)[0]?.intakeDetails;
  // The view is noted when the title is asked for, not when the buttons or the gallery are, so one
  // page load does not count it once per widget.
  noteViewed(call.student, course.id);
  return {
    ...placeOf(institution, call.origin),
    courseTitle: course.title,
    startDate: intake?.commencementDate,
    startDateDesc: intake?.commencementDateDesc,
    theRanking: institution.ranking,
    the_total_ranking: RANKED_INSTITUTIONS,
    currency: COUNTRIES[institution.country].currency,
    cost: course.fee?.toLocaleString('en'),
    studyLevel: course.level,
    studyLevelDescription: course.level,
    scholarshipAvailable: yesOrNo(course.scholarship),
    campusAccommodationAvailable: yesOrNo(course.accommodation),
    internshipAvailable: yesOrNo(course.internship),
    isOipableFlag,
    oipCountryEnabled,
    offerReceived: oipId ? 'Yes' : 'No',
    opportunityId: course.opportunityId,
  };
}

/**
 * The keys also serve as the page list of the title component below, so a page added here is
 * registered at once. The search page has its own title component under the same module and name,
 * and the page list keeps the two apart.
 */
const TITLES: Record<string, (call: WidgetCall) => HeaderTitleEntry> = {
  'course-detail': courseTitle,
  'institution-profile': ({ body, origin }) => {
    const institution = institutionAt(body);
    // Only Australian institutions get a cricosCode: the id without its first letter, between "00"
    // and "K", so an id of "X205" would give "00205K".
    return {
      ...placeOf(institution, origin),
      cricosCode: institution.country === 'AU' ? `00${institution.id.slice(1)}K` : undefined,
      courseCount: coursesAt(institution.id).length,
    };
  },
  'article-detail': ({ body, origin }) => ({
    title: articleAt(body).title,
    bannerImage: pictureOf(articleAt(body), origin),
  }),
  'subject-article': ({ body, origin }) => ({
    title: guideAt(body).title,
    bannerImage: guidePicture(guideAt(body), origin),
  }),
};

function actions(call: WidgetCall): HeaderCtaData {
  const { body, student } = call;
  const common = { isAdvertiserFlag: institutionAt(body).advertiser, enquireCta: true };
  // An institution page sends a blank course_id. Returning here keeps courseAt from being called
  // without a course and leaves out the shortlist and offer fields.
  if (!body.key_attributes.course_id) return { ...common, isOipableFlag: false };
  const course = courseAt(body);
  return {
    ...common,
    ...offerStateOf(course, call),
    isShortList: shortlistOf(student).has(course.id),
    shortListCta: true,
    studyLevel: course.level,
  };
}

/**
 * A page name without an entry in TITLES gets an empty title. sams-cta looks up the course without
 * the check that actions makes, so it belongs on pages that send a course_id. Its enquiry flag is
 * turned round: 'N' in hasOrlixAppLead gives 'Y'.
 */
export const headerComponents = [
  onPages(
    Object.keys(TITLES),
    component(
      'app-module-header',
      'title',
      MicroComponentRequest,
      HeaderTitleEntry,
      (call) => TITLES[call.body.page_name ?? '']?.(call) ?? {},
    ),
  ),
  component('app-module-header', 'cta', MicroComponentRequest, HeaderCtaData, actions),
  component('app-module-header', 'sams-cta', MicroComponentRequest, HeaderCtaData, (call) => ({
    ...actions(call),
    ctaLabel: appliedOf(call.student).has(courseAt(call.body).id) ? APPLIED : APPLY,
    navigateToEnquiryForm: yesOrNo(call.student.flags.hasOrlixAppLead === 'N'),
  })),
  component(
    'app-module-header',
    'institution-media-carousel-component',
    MicroComponentRequest,
    GalleryTab,
    ({ body, origin }) => ({ data: galleryOf(institutionAt(body), origin) }),
  ),
];
