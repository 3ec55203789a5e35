import { snakeIds } from './identity';
import { PreferredCountry } from './preferences';
import { list, nullable, optional, record, text, Type, type Static } from './record';
import { SearchCriteria } from './search-criteria';

/** One component of a module. Some pages' descriptors carry texts and pictures of their own. */
export const MicroComponentDescriptor = record({
  'component-name': text,
  'display-name': optional(text),
  'api-name': optional(text),
  title: optional(text),
  subTitle: optional(text),
  description: optional(text),
  imageUrl: optional(text),
  thumbnailUrl: optional(text),
  videoUrl: optional(text),
  ctaLabel: optional(text),
  ctaUrl: optional(text),
  value: optional(text),
});
export type MicroComponentDescriptor = Static<typeof MicroComponentDescriptor>;

/** Position ("1", "2" ...) to module name to position to descriptor. */
export type PageSlots = Record<string, Record<string, Record<string, MicroComponentDescriptor>>>;

/** A page's name and, under "app-page-" and that name, its slots. */
export type PageEntry = { pageName: string } & { [pageKey: `app-page-${string}`]: PageSlots };
export type PageLayout = PageEntry[];

export interface PageLayoutAnswer {
  status?: number;
  result?: PageLayout;
}

export const ComponentKeyAttributes = record({
  course_id: optional(text),
  article_id: text,
  opportunity_id: optional(text),
  institution_id: text,
  list_id: optional(text),
  list_type_id: optional(text),
  /** A number from a few widgets, a string from the others: the backend takes both. */
  page_no: Type.Union([text, Type.Number()]),
  records_per_page: text,
  destination: list(PreferredCountry),
  subject_area: list(Type.Unknown()),
  algorithm_name: optional(text),
  correlation_id: optional(nullable(text)),
  country: optional(nullable(text)),
  event_id: optional(text),
  filter: optional(Type.Unknown()),
  geo_country_code: optional(nullable(text)),
  highestQualCountryCode: optional(text),
  highestQualCountryName: optional(text),
  institution_name: optional(text),
  intake_year: optional(text),
  page_load: optional(text),
  recommended_position: optional(Type.Union([text, Type.Number()])),
  sam_enabled_country: optional(nullable(text)),
  scholarship_id: optional(text),
  score: optional(text),
  search_criteria: optional(SearchCriteria),
  sort_option: optional(text),
  studyLevel: optional(text),
  study_country: optional(nullable(text)),
  subject_article_name: optional(text),
  /** A list when an article with several topics is open. */
  topic: optional(Type.Union([text, list(text)])),
  total_participating_universities_count: optional(Type.Union([text, Type.Number()])),
  userGeoLocation: optional(nullable(text)),
  website: optional(text),
});
export type ComponentKeyAttributes = Static<typeof ComponentKeyAttributes>;

export const MicroComponentRequest = record({
  page_name: optional(text),
  module_name: list(text),
  component_name: Type.Record(text, list(MicroComponentDescriptor)),
  key_attributes: ComponentKeyAttributes,
  geographic_id: optional(nullable(text)),
  /** Lists, except `geo_location` on the scholarship page, which is one string. */
  user_preference: optional(Type.Record(text, Type.Union([list(text), text]))),
  ...snakeIds,
});
export type MicroComponentRequest = Static<typeof MicroComponentRequest>;

/** Content by module name and component name; its shape depends on the component. */
export interface MicroComponentResponse {
  status?: number;
  result?: Record<string, Record<string, unknown>>;
  uvoProviderId?: string;
}
