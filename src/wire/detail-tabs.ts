/*
 * Describes the contents of the tabs on a detail page, from plain HTML to intakes, costs,
 * campuses, media and entry requirements. Most schemas wrap their rows in a `data` list, and the
 * static types follow from the schemas. The entry requirements are the exception: some of their
 * field names are only known from the data, so their types are written by hand beside the schemas.
 */
import { offerStateFields } from './detail-header';
import { GalleryMediaItem } from './media';
import { list, optional, record, text, Type, type Static } from './record';

/**
 * A reader has to accept both forms: 1500 and "1500" pass alike, so convert before calculating or
 * comparing.
 */
const textOrNumber = Type.Union([text, Type.Number()]);

/** `title` names the tab when the layout gives it no name. */
export const HtmlTab = record({ title: optional(text), description: optional(text) });
export type HtmlTab = Static<typeof HtmlTab>;

export const InstitutionTab = Type.Partial(
  record({ externalUrl: text, institutionName: text, cityName: text, countryName: text }),
);
export type InstitutionTab = Static<typeof InstitutionTab>;

/**
 * The offer fields are spread into each intake, so two intakes of one course can stand at
 * different stages. A change to `offerStateFields` changes this record too.
 */
export const IntakeRecord = record({
  ...offerStateFields,
  commencement_date: text,
  application_deadline: optional(text),
  duration_of_study: optional(text),
  campusName: optional(text),
  courseAvailabilityId: text,
});
export type IntakeRecord = Static<typeof IntakeRecord>;
export const StartDatesTab = record({ data: list(IntakeRecord) });
export type StartDatesTab = Static<typeof StartDatesTab>;

export const CostItem = record({
  title: text,
  currency: text,
  cost: textOrNumber,
  currencyTitle: text,
  active: Type.Boolean(),
});
export type CostItem = Static<typeof CostItem>;
export const CostsTab = record({ data: list(CostItem) });
export type CostsTab = Static<typeof CostsTab>;

export const CampusLocationItem = Type.Partial(
  record({
    campusName: text,
    street: text,
    campusLocation: text,
    state: text,
    postcode: text,
    campusCountry: text,
    latitude: textOrNumber,
    longtitude: textOrNumber,
  }),
);
export type CampusLocationItem = Static<typeof CampusLocationItem>;
export const CampusesTab = record({ data: list(CampusLocationItem) });
export type CampusesTab = Static<typeof CampusesTab>;

export const GalleryTab = record({ data: list(GalleryMediaItem) });
export type GalleryTab = Static<typeof GalleryTab>;

/** The value stands in the field that `key` names. */
export interface ScoreRequirement {
  subTitle: string;
  key: string;
  [field: string]: string | number;
}
/**
 * The static type comes from the interface, not from the schema, and the compiler does not compare
 * the two. Change both together.
 */
const ScoreRequirement = Type.Unsafe<ScoreRequirement>(
  Type.Object({ subTitle: text, key: text }, { additionalProperties: textOrNumber }),
);

export const TestRequirement = record({ title: text, eligibilityRule: optional(list(ScoreRequirement)) });
export type TestRequirement = Static<typeof TestRequirement>;

/** One field lists the keys of the tests; each test stands under its key. */
export type TestRuleSet = Record<string, string[] | TestRequirement | undefined>;
/**
 * With 'availableEnglishTestRules' as `keysField`, { availableEnglishTestRules: ['a'], a: { title:
 * 'A' } } fits: the named field is checked as a list of texts, any other as a test. Nothing checks
 * that a listed key has its test, so a lookup can give undefined.
 */
const testRuleSet = (keysField: string) =>
  Type.Unsafe<TestRuleSet>(
    Type.Object({ [keysField]: optional(list(text)) }, { additionalProperties: TestRequirement }),
  );

/**
 * Partial reaches only the outer level: `qualification` may be missing, but when present it needs
 * both `title` and `value`.
 */
export const AcademicRequirement = Type.Partial(
  record({
    qualification: record({ title: text, value: text }),
    subjects: record({ title: text, value: optional(list(text)) }),
  }),
);

/** The entry requirements of a course for one country of qualification. */
export const EligibilityRecord = Type.Partial(
  record({
    appReleasedCountries: record({ title: text, value: list(record({ country_code: text, country: text })) }),
    academicQualificationRule: list(AcademicRequirement),
    englishLanguageProficiencyTestRule: testRuleSet('availableEnglishTestRules'),
    admissionTestRule: testRuleSet('availableAdmissionTestRules'),
  }),
);
export type EligibilityRecord = Static<typeof EligibilityRecord>;
export const EligibilityTab = record({ data: list(EligibilityRecord) });
export type EligibilityTab = Static<typeof EligibilityTab>;

declare module './widget-answers' {
  interface WidgetAnswers {
    'course-eligibility-component': EligibilityTab;
    'institution-media-carousel-component': GalleryTab;
    'institution-ask-uvo-carousel-component': GalleryTab;
  }
}
