/*
 * Converts between three shapes: the options response, the modal's state by section name, and the
 * selection that a search takes. `sectionsOf` makes the sections, `displayAnswersFraming` turns a
 * selection into the state, and `payloadFraming` turns the state back. The last two share
 * `LIST_FIELDS` and `AMENITY_FIELDS`, so a field added there works in both directions.
 */
import { isBlankOrNull } from '@app/core/base/validation/blank';
import type { CourseFilterSelection } from '@wire/course-filters';

export const SUBJECTS = 'Subject area';
export const INSTITUTIONS = 'Institution';
export const DESTINATIONS = 'Study destination';
const LEVELS = 'Study level';
const MODES = 'Study mode';
const TIVREL_AND_AMENITIES = 'Tivrel & amenities';
export const AMENITY_SECTIONS = [TIVREL_AND_AMENITIES, 'Amenities'];
export const TIVREL = 'Tivrel available';

/** Lists in the options response that are not sections. */
const NOT_SECTIONS = ['returnPayloadValues', 'result', 'selectedFilters', 'States'];

/**
 * Pairs of a selection field and the section name under which the response lists its options. The
 * names are keys of the response, so they have to match it exactly.
 */
const LIST_FIELDS = [
  ['subjectArea', SUBJECTS],
  ['destinationList', DESTINATIONS],
  ['studyLevelId', LEVELS],
  ['studyMode', MODES],
  ['institutionList', INSTITUTIONS],
] as const;

const AMENITY_FIELDS = [
  ['tivrel', TIVREL],
  ['scholarship', 'Scholarship available'],
  ['onCampusAccommodation', 'Accommodation available'],
  ['internship', 'Internship available'],
] as const;

type Entry = string | Partial<Record<string, string>>;

export interface FilterOption {
  value: string;
  text: string;
  countryCode?: string;
}

export interface FilterSection {
  name: string;
  options: FilterOption[];
}

/** The chosen values by section name. */
export type Chosen = Partial<Record<string, readonly string[]>>;

/**
 * The first name that is filled decides the kind of entry, and a subject is what remains. With
 * country ids, Ireland with id "17" becomes value "17" and text "Ireland"; without them both are
 * "Ireland". A missing id gives an empty value.
 */
export function optionOf(entry: Entry, usesCountryIds = false): FilterOption {
  if (typeof entry === 'string') return { value: entry, text: entry };
  const { studyLevelName, institutionName, Country, countryCode, subjectArea = '' } = entry;
  if (studyLevelName) return { value: entry['studyLevelId'] ?? '', text: studyLevelName };
  if (institutionName) return { value: entry['institutionId'] ?? '', text: institutionName };
  if (Country)
    return { value: usesCountryIds ? (entry['countryId'] ?? '') : Country, text: Country, countryCode };
  return { value: subjectArea, text: subjectArea };
}

export function sectionsOf(answer: object | null | undefined, usesCountryIds: boolean): FilterSection[] {
  // The sections keep the order of the response's keys. A null answer gives no sections, and an
  // empty list gives a section without options.
  return Object.entries(answer ?? {})
    .filter(([name, entries]) => Array.isArray(entries) && !NOT_SECTIONS.includes(name))
    .map(([name, entries]: [string, Entry[]]) => ({
      name,
      options: entries.map((entry) => optionOf(entry, usesCountryIds)),
    }));
}

/** The modal's state for a selection that is active. */
export function displayAnswersFraming(selection: CourseFilterSelection, sectionNames: string[]): Chosen {
  const chosen: Chosen = {};
  // A field may hold one string or a list: "I101" becomes ["I101"], and a missing field becomes an
  // empty list.
  for (const [field, section] of LIST_FIELDS) chosen[section] = [selection[field] ?? []].flat();
  const amenities = AMENITY_FIELDS.filter(([field]) => selection[field] === 'Y').map(([, text]) => text);
  // Amenities go only into a section that the modal shows. Tivrel is left out of the plain
  // "Amenities" section, which has no option for it.
  for (const section of AMENITY_SECTIONS.filter((name) => sectionNames.includes(name)))
    chosen[section] = amenities.filter((text) => text !== TIVREL || section === TIVREL_AND_AMENITIES);
  return chosen;
}

/** The selection that the modal returns. `institutionId` applies when there is no list of chosen institutions at all. */
export function payloadFraming(
  chosen: Chosen,
  states: readonly string[],
  institutionId = '',
): CourseFilterSelection {
  const amenities = AMENITY_SECTIONS.flatMap((section) => chosen[section] ?? []);
  // `institutionList` has to follow the spread of the list fields, because it replaces the value
  // set there. Amenities that are off become empty strings, which are then removed along with
  // empty lists, so the selection holds only fields that filter something.
  return removeEmptyValues({
    ...Object.fromEntries(LIST_FIELDS.map(([field, section]) => [field, chosen[section]])),
    institutionList: chosen[INSTITUTIONS] ?? institutionId,
    ...Object.fromEntries(
      AMENITY_FIELDS.map(([field, text]) => [field, amenities.includes(text) ? 'Y' : '']),
    ),
    cityList: states,
  });
}

function removeEmptyValues(fields: Record<string, unknown>): CourseFilterSelection {
  return Object.fromEntries(Object.entries(fields).filter(([, value]) => !isBlankOrNull(value)));
}
