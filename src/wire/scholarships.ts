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
