/*
 * Describes the answers for the widgets about a scholarship, together with the paged list of
 * similar ones. Title and value pairs serve three of the widgets: the description, the eligibility
 * and the application.
 */
import { list, optional, record, text, Type, type Static } from './record';

export const ScholarshipRecord = record({
  scholarship_id: text,
  scholarship_name: optional(text),
  institution_name: optional(text),
  funding_type: optional(text),
  country_of_residence: optional(text),
  level_of_study: optional(text),
  subject_area: optional(text),
});
export type ScholarshipRecord = Static<typeof ScholarshipRecord>;

export const ScholarshipPage = record({
  records: list(ScholarshipRecord),
  total_no_of_page: Type.Number(),
});
export type ScholarshipPage = Static<typeof ScholarshipPage>;

/**
 * Not interchangeable with ScholarshipRecord: the names are required here, and the closed list row
 * would reject institution_id, location and award_type.
 */
export const ScholarshipTitle = record({
  scholarship_id: text,
  scholarship_name: text,
  institution_id: text,
  institution_name: text,
  location: optional(text),
  level_of_study: optional(text),
  funding_type: optional(text),
  award_type: optional(text),
});
export type ScholarshipTitle = Static<typeof ScholarshipTitle>;

export const ScholarshipFact = record({ title: text, value: optional(text) });
export type ScholarshipFact = Static<typeof ScholarshipFact>;

/** A message takes the place of the facts where there is nothing to apply for. */
export const ScholarshipApplication = Type.Union([list(ScholarshipFact), record({ message: text })]);
/**
 * Array.isArray tells the two forms apart: an array holds facts, possibly none, and an object
 * holds the message.
 */
export type ScholarshipApplication = Static<typeof ScholarshipApplication>;

/** The URL is empty when the institution has no page about the scholarship. */
export const ScholarshipMoreInfo = record({ website_url: optional(text) });
export type ScholarshipMoreInfo = Static<typeof ScholarshipMoreInfo>;

/**
 * Merges these names into the shared interface for the type checker only; it validates nothing at
 * run time.
 */
declare module './widget-answers' {
  interface WidgetAnswers {
    'scholarship-title': ScholarshipTitle;
    'about-scholarship': ScholarshipFact[];
    /** The values are HTML. */
    'scholarship-eligibility': ScholarshipFact[];
    'scholarship-application': ScholarshipApplication;
    'more-info': ScholarshipMoreInfo;
    'similar-scholarship': ScholarshipPage;
  }
}
