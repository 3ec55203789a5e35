/*
 * Supplies the widgets for the profile page, study preferences, personal details, education and
 * tests. Each has its own module, so a page that shows a single section runs a single import. The
 * record is partial by type: removing an entry still compiles, and `itemsOf` then drops the rows
 * that name it.
 */
import type { WidgetLoaders } from '../widget-loader';

export const profileWidgets: WidgetLoaders = {
  YourDetailsComponent: async () =>
    (await import('@app/profile/page/your-details.component')).YourDetailsComponent,
  // Not interchangeable with `EducationComponent` or `AcademicEducationComponent` below: the three
  // keys load different classes from different folders, so a list row must name the exact one.
  YourEducationComponent: async () =>
    (await import('@app/profile/page/your-education.component')).YourEducationComponent,
  YourInterestsComponent: async () =>
    (await import('@app/profile/page/your-interests.component')).YourInterestsComponent,
  AcademicEducationComponent: async () =>
    (await import('@app/profile/preferences/academic-education.component')).AcademicEducationComponent,
  CountriesComponent: async () =>
    (await import('@app/profile/preferences/countries.component')).CountriesComponent,
  SubjectAreasComponent: async () =>
    (await import('@app/profile/preferences/subject-areas.component')).SubjectAreasComponent,
  StudyLevelComponent: async () =>
    (await import('@app/profile/preferences/study-level.component')).StudyLevelComponent,
  IntakeYearComponent: async () =>
    (await import('@app/profile/preferences/intake-year.component')).IntakeYearComponent,
  PersonalInformationComponent: async () =>
    (await import('@app/profile/details/personal-information.component')).PersonalInformationComponent,
  PasswordComponent: async () => (await import('@app/profile/details/password.component')).PasswordComponent,
  EducationComponent: async () =>
    (await import('@app/profile/education/education.component')).EducationComponent,
  EnglishLanguageTestComponent: async () =>
    (await import('@app/profile/education/english-language-test.component')).EnglishLanguageTestComponent,
  AdmissionTestComponent: async () =>
    (await import('@app/profile/education/admission-test.component')).AdmissionTestComponent,
};
