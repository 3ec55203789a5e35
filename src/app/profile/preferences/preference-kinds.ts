import type { EventSubjects } from '@app/core/base/event-bus/event-subjects';
import { isBlankOrNull } from '@app/core/base/validation/blank';
import { ClickStreamEventTypes } from '@app/core/tracking/analytics/click-stream-event-types';
import type { Choice } from '@app/ui/chip-group';
import type { PreferredSubject, UserPreferences } from '@wire/preferences';
import type { OptionLists } from '@wire/profile';
import type { PreferenceCardAnswer } from '@wire/profile-cards';
import type { CardIcon } from '../page/profile-card';

export type PreferenceEntry = UserPreferences[keyof UserPreferences][number];

/** An entry as cards and editor show it. `entry` has exactly the fields that a save sends. */
export interface PreferenceChoice extends Choice {
  entry: PreferenceEntry;
}

/** Everything in which the four study preferences differ. */
export interface PreferenceKind {
  /** The editor's title, by which it knows its mode. */
  title: 'Countries' | 'Study level' | 'Subjects' | 'Intake year';
  /** Whether the editor's title comes with the card's content instead. */
  titledByBackend: boolean;
  /** Label keys. Without `heading` the card shows the backend's title. */
  labels: { heading?: string; add: string; question: string };
  icon: CardIcon;
  many: boolean;
  stored: keyof UserPreferences;
  answered: Exclude<keyof PreferenceCardAnswer, 'title'>;
  optionList: keyof OptionLists;
  optionsOf(lists: OptionLists): PreferenceEntry[] | undefined;
  subject: Extract<keyof EventSubjects, `userProfilePopUp${string}Obj`>;
  eventType: string;
  ids(title: string): { heading: string; add: string; edit?: string; tile: string };
}

export const subjectLabel = ({ subject_display_name, subject_name }: PreferredSubject): string =>
  isBlankOrNull(subject_display_name) ? subject_name : subject_display_name;

export function choiceOf(entry: PreferenceEntry): PreferenceChoice {
  if ('country_id' in entry) {
    const { country_name, country_id } = entry;
    const flag = /^[a-z]{2}$/i.test(country_id) ? country_id : undefined;
    return { id: country_id, text: country_name, flag, entry: { country_name, country_id } };
  }
  if ('subject_id' in entry) {
    const { subject_name, subject_id, subject_display_name } = entry;
    const saved = { subject_name, subject_id, subject_display_name: subject_display_name ?? '' };
    return { id: subject_id, text: subjectLabel(entry), entry: saved };
  }
  if ('study_level_id' in entry) {
    const { study_level_name, study_level_id } = entry;
    return { id: study_level_id, text: study_level_name, entry: { study_level_name, study_level_id } };
  }
  const { intake_year, intake_year_id } = entry;
  return { id: intake_year, text: intake_year, entry: { intake_year, intake_year_id } };
}

const idsByTitle = (title: string) => ({
  heading: `profile-${title}`,
  add: `profile-${title}-addBtn`,
  edit: `profile-${title}-editBtn`,
  tile: `profile-${title}`,
});

export const COUNTRIES: PreferenceKind = {
  title: 'Countries',
  titledByBackend: false,
  labels: {
    heading: 'countries.preferredDestination',
    add: 'countries.addDestination',
    question: 'profilePage.countriesQstn',
  },
  icon: 'globeOutline',
  many: true,
  stored: 'preferredCountryCode',
  answered: 'preferredStudyCountrySet',
  optionList: 'studyCountriesList',
  optionsOf: ({ studyCountriesList }) =>
    studyCountriesList?.map((option) => ({
      country_name: option.destination_country,
      country_id: option.destination_country_id,
    })),
  subject: 'userProfilePopUpCntryObj',
  eventType: ClickStreamEventTypes.Interest_Country_Changed,
  ids: () => ({
    heading: 'profile-countriesLabel',
    add: 'profile-countriesAddBtn',
    edit: 'profile-countriesEditBtn',
    tile: 'profile-countries',
  }),
};

export const STUDY_LEVEL: PreferenceKind = {
  title: 'Study level',
  titledByBackend: true,
  labels: { add: 'studyLevel.addStudyLevel', question: 'profilePage.studyLevelQstn' },
  icon: 'schoolOutline',
  many: false,
  stored: 'preferredStudyLevel',
  answered: 'preferredStudyLevel',
  optionList: 'studyLevelList',
  optionsOf: ({ studyLevelList }) => studyLevelList,
  subject: 'userProfilePopUpStdyObj',
  eventType: ClickStreamEventTypes.Interest_StudyLevel_Changed,
  ids: idsByTitle,
};

export const SUBJECTS: PreferenceKind = {
  title: 'Subjects',
  titledByBackend: false,
  labels: { add: 'subjectAreas.addSubject', question: 'profilePage.subjectAreaQstn' },
  icon: 'bookOutline',
  many: true,
  stored: 'subject',
  answered: 'subjects',
  optionList: 'subjectsList',
  optionsOf: ({ subjectsList }) => subjectsList,
  subject: 'userProfilePopUpSubObj',
  eventType: ClickStreamEventTypes.Interest_SubjectArea_Added,
  ids: idsByTitle,
};

export const INTAKE_YEAR: PreferenceKind = {
  title: 'Intake year',
  titledByBackend: true,
  labels: { add: 'intakeYear.addIntakeYear', question: 'profilePage.IntakeYearAreaQstn' },
  icon: 'calendarOutline',
  many: false,
  stored: 'studyPlanDate',
  answered: 'intakeYear',
  optionList: 'intakeYear',
  optionsOf: ({ intakeYear }) => intakeYear,
  subject: 'userProfilePopUpIntkYrObj',
  eventType: ClickStreamEventTypes.Interest_IntakeYear_Changed,
  ids: () => ({
    heading: 'profile-intakeYearLabel',
    add: 'profile-intakeYearAddBtn',
    tile: 'profile-intakeYear',
  }),
};

export const PREFERENCE_KINDS = [COUNTRIES, STUDY_LEVEL, SUBJECTS, INTAKE_YEAR];
