/*
 * Describes the content of subject guides: selling points, sections and second-level subjects,
 * each wrapped in an answer whose list stands under `data`. The declaration at the end ties these
 * answers to their component names, so that a lookup by name gets the right type.
 */
import { list, optional, record, text, Type, type Static } from './record';

export const SubjectSellingPoint = record({
  uniqueSellingPointsLogo: optional(text),
  uniqueSellingPointsTitle: optional(text),
  teaserContent: optional(text),
});
export type SubjectSellingPoint = Static<typeof SubjectSellingPoint>;
export const SubjectSellingPoints = record({ data: list(SubjectSellingPoint) });
export type SubjectSellingPoints = Static<typeof SubjectSellingPoints>;

/** Title and texts are HTML. */
export const SubjectSection = record({
  title: text,
  paragraphOverview: optional(text),
  teaserContent: optional(text),
  subjectArticleId: text,
});
export type SubjectSection = Static<typeof SubjectSection>;
export const SubjectSections = record({ data: list(SubjectSection) });
export type SubjectSections = Static<typeof SubjectSections>;

export const LevelTwoSubject = record({
  l2SubjectArticleId: text,
  l2SubjectTitle: text,
  l2BannerImage: optional(text),
});
export type LevelTwoSubject = Static<typeof LevelTwoSubject>;
/**
 * The total is a field of its own, so don't take the length of `data` for it.
 */
export const LevelTwoSubjectPage = record({
  data: list(LevelTwoSubject),
  totalNumberOfRecords: Type.Number(),
});
export type LevelTwoSubjectPage = Static<typeof LevelTwoSubjectPage>;

/**
 * 'guide/section' has the scoped form, since a bare "section" could mean something else elsewhere.
 */
declare module './widget-answers' {
  interface WidgetAnswers {
    'unique-selling-points-component': SubjectSellingPoints;
    'guide/section': SubjectSections;
    'l2-subjects': LevelTwoSubjectPage;
  }
}
