import { optional, record, text, Type, type Static } from './record';

/** The title block of a course, institution, article or subject guide page. Each kind fills its own fields. */
export const HeaderTitleEntry = Type.Partial(
  record({
    heroImage: text,
    bannerImage: text,
    title: text,
    courseTitle: text,
    institutionName: text,
    cityName: text,
    countryName: text,
    countryCode: text,
    cricosCode: text,
    courseCount: Type.Number(),
    /** "01.09.2026" */
    startDate: text,
    startDateDesc: text,
    theRanking: Type.Number(),
    the_total_ranking: Type.Number(),
    currency: text,
    cost: text,
    studyLevel: text,
    studyLevelDescription: text,
    scholarshipAvailable: text,
    campusAccommodationAvailable: text,
    internshipAvailable: text,
    isOipableFlag: Type.Boolean(),
    oipCountryEnabled: text,
    /** "Yes" or "No". */
    offerReceived: text,
    opportunityId: text,
  }),
);
export type HeaderTitleEntry = Static<typeof HeaderTitleEntry>;

/** Where the student stands with an offer in principle, for a course or for one of its intakes. */
export const offerStateFields = {
  isOipableFlag: optional(Type.Boolean()),
  oipCountryEnabled: optional(text),
  oipStatus: optional(text),
  completionStatus: optional(text),
  /** The empty string while there is no offer. */
  oipEngineStatus: optional(text),
  oipId: optional(text),
};
export const OfferState = record(offerStateFields);
export type OfferState = Static<typeof OfferState>;

/** The two values of `ctaLabel` that the app acts on. */
export type CtaLabel = 'Apply with Uvo' | "Applied! See what's next";

/** What a student can do next with a course or an institution. */
export const HeaderCtaData = record({
  ...offerStateFields,
  isShortList: optional(Type.Boolean()),
  isAdvertiserFlag: optional(Type.Boolean()),
  enquireCta: optional(Type.Boolean()),
  shortListCta: optional(Type.Boolean()),
  studyLevel: optional(text),
  ctaLabel: optional(text),
  /** "Y": an application starts with an enquiry. */
  navigateToEnquiryForm: optional(text),
});
export type HeaderCtaData = Static<typeof HeaderCtaData>;

declare module './widget-answers' {
  interface WidgetAnswers {
    'detail-header/title': HeaderTitleEntry;
    cta: HeaderCtaData;
  }
}
