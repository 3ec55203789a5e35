import { list, lowerYesNo, nullable, optional, record, text, Type, type Static } from './record';

const maybeText = optional(nullable(text));

const CourseSelection = record({
  courseAvailability: optional(
    record({
      courseId: optional(text),
      availabilityId: optional(text),
      CourseName: optional(text),
      uvoInstitutionName: maybeText,
      levelOfStudy: optional(text),
    }),
  ),
  annualTuitionFee: optional(
    record({
      annualTuitionFeeCurrencyCode: maybeText,
      annualTuitionFeeAmount: optional(nullable(Type.Union([text, Type.Number()]))),
    }),
  ),
});

/** One of the student's applications, as the counsellors' system knows it. */
export const ApplicationItem = record({
  application: optional(
    record({
      applicationId: optional(text),
      crmId: optional(text),
      applicationName: maybeText,
      /** "Z02" to "Z10"; `status` is its text. */
      applicationStatusCode: optional(text),
      status: optional(text),
      institutionLogoUrl: maybeText,
      primaryCourseuvoInstitutionId: optional(text),
      primaryCourseInstitutionName: optional(text),
      cricosCode: maybeText,
      /** Only the first one is shown. */
      courseselection: optional(list(CourseSelection)),
    }),
  ),
});
export type ApplicationItem = Static<typeof ApplicationItem>;

const tabDisplayName = maybeText;
const items = optional(list(ApplicationItem));
export const PreparedApplications = record({ tabDisplayName, application_preparation: items });
export const TrackedApplications = record({ tabDisplayName, applications: items });
export const Decisions = record({ tabDisplayName, offer_received: items });

/** `title` and `teaser` are HTML, except in the destination's articles. */
export const StageArticle = record({
  uid: maybeText,
  topic: maybeText,
  imageUrl: maybeText,
  title: maybeText,
  teaser: maybeText,
});
export type StageArticle = Static<typeof StageArticle>;

export const LargeContentItem = record({ contentItemLarge: optional(StageArticle) });
export const ContentItems = record({ contentItem: optional(list(StageArticle)) });
export const Destination = record({
  tabDisplayName,
  applicationDestination: optional(list(text)),
  your_destination: optional(
    record({ component_id_large: optional(StageArticle), component_id: optional(list(StageArticle)) }),
  ),
});

export const TrackerHeader = record({ header: maybeText, description: maybeText, heroImage: maybeText });
export type TrackerHeader = Static<typeof TrackerHeader>;

/** Beside `inLock` it holds the content of the stage's components, by name. */
const StageAnswer = Type.Object({ inLock: optional(lowerYesNo) });
export type StageAnswer = Static<typeof StageAnswer> & Record<string, unknown>;

/** The page's own response. Unlike a widget's it has no `result`: the modules stand at the top level. */
export const ProgressTrackerAnswer = Type.Object(
  {
    landingStageName: optional(text),
    universityAcceptedApplicationCount: optional(Type.Number()),
    hasApplications: optional(text),
    'app-module-header': optional(record({ title: optional(TrackerHeader) })),
  },
  { additionalProperties: StageAnswer },
);
export type ProgressTrackerAnswer = Static<typeof ProgressTrackerAnswer> & Record<string, unknown>;

/** What the reports read from the first component of the stage on which the page opens. */
export type LandingData = Static<typeof TrackedApplications> &
  Static<typeof Decisions> &
  Static<typeof Destination>;

declare module './widget-answers' {
  interface WidgetAnswers {
    'application-preparation-component': Static<typeof PreparedApplications>;
    'applications-component': Static<typeof TrackedApplications>;
    'your-decision-component': Static<typeof Decisions>;
    'content-item-large': Static<typeof LargeContentItem>;
    'content-item': Static<typeof ContentItems>;
    'your-destination-component': Static<typeof Destination>;
  }
}
