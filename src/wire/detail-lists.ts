/*
 * Describes two kinds of titled lists, one of courses and one of institutions, as schemas from
 * which the static types are derived, so a field is changed in the schema alone. Each list schema
 * nests the schema of its entries. The block at the end ties arrays of both lists to widget names.
 */
import { list, optional, record, text, Type, type Static } from './record';

export const BestMatchCourse = record({
  uvoCourseId: text,
  opportunityId: optional(text),
  uvoCourseTitle: text,
  institutionName: text,
  uvoInstitutionId: text,
  institutionLogoUrl: optional(text),
  institutionLocation: optional(text),
  cricosCourseCode: optional(text),
  courseFee: optional(text),
  currency: optional(text),
  cost: optional(text),
  isShortList: optional(Type.Boolean()),
});
export type BestMatchCourse = Static<typeof BestMatchCourse>;

/**
 * `courses` can be missing altogether, so a reader has to handle undefined as well as an empty
 * list.
 */
export const BestMatchList = record({
  tabDisplayName: text,
  listId: text,
  listTypeId: text,
  courses: optional(list(BestMatchCourse)),
});
export type BestMatchList = Static<typeof BestMatchList>;

export const ListedInstitution = record({
  uvoInstitutionId: optional(text),
  institutionName: text,
  institutionLogoUrl: optional(text),
  cityName: optional(text),
  countryCode: optional(text),
});
export type ListedInstitution = Static<typeof ListedInstitution>;

export const InstitutionCategory = record({
  tabDisplayName: text,
  institutions: optional(list(ListedInstitution)),
});
export type InstitutionCategory = Static<typeof InstitutionCategory>;

declare module './widget-answers' {
  interface WidgetAnswers {
    'best-match-component': BestMatchList[];
    'institutions-component': InstitutionCategory[];
  }
}
