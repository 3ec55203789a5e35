import { Injectable } from '@angular/core';
import { componentLists } from './lists';
import { itemsOf, type MicroComponentItem } from './micro-component-item';

/** An older, shorter registry beside `MicroComponentsService`, for the two modules that still use it. */
@Injectable({ providedIn: 'root' })
export class ComponentsDeclerationService {
  /** The components of the stage before the start, which has no card for preparing an application. */
  getProgressTrackerComponents(): MicroComponentItem[] {
    return itemsOf(componentLists.progressTracker.slice(0, 7));
  }

  /** The components of the explainer above a subject's search results. */
  getSearchResultsComponents(): MicroComponentItem[] {
    return itemsOf(componentLists.searchExplainer);
  }

  getSearchComponents(): MicroComponentItem[] {
    return itemsOf([['categories-list', 'SearchCategoryListComponent']]);
  }

  getHeaderComponents(): MicroComponentItem[] {
    return itemsOf([
      ['title', 'HeaderTitleComponent'],
      ['cta', 'HeaderCtaComponent'],
    ]);
  }

  getProfileComponents(): MicroComponentItem[] {
    return itemsOf([
      ['academic-education', 'AcademicEducationComponent'],
      ['countries', 'CountriesComponent'],
      ['personal-information', 'PersonalInformationComponent'],
      ['subject-areas', 'SubjectAreasComponent'],
      ['study-level', 'StudyLevelComponent'],
      ['intake-year', 'IntakeYearComponent'],
    ]);
  }
}
