/*
 * Answers a page's request for its modules by running one entry of `moduleLists` through
 * `itemsOf`. No state is kept, so a caller gets a fresh array that it may change without touching
 * the lists. No widget code is fetched here; that happens when an item's `component` is called.
 */
import { Injectable } from '@angular/core';
import { moduleLists } from './lists';
import { itemsOf, type MicroComponentItem } from './micro-component-item';

/** The widgets of layout-driven pages, by module name. */
@Injectable({ providedIn: 'root' })
export class MicroModulesService {
  getHomePageModules(): MicroComponentItem[] {
    return itemsOf(moduleLists.home);
  }

  /** The modules of the course, institution and article pages. */
  getAllMicroModules(): MicroComponentItem[] {
    return itemsOf(moduleLists.detailPages);
  }

  getSubjectArticleModule(): MicroComponentItem[] {
    return itemsOf(moduleLists.subjectArticle);
  }

  getSearchResultsModules(): MicroComponentItem[] {
    return itemsOf(moduleLists.searchResults);
  }

  getArticleSearchModules(): MicroComponentItem[] {
    return itemsOf(moduleLists.articleSearch);
  }

  omniSearchModules(): MicroComponentItem[] {
    return itemsOf(moduleLists.omniSearch);
  }

  /** What the omni search shows when it finds nothing. */
  loadCriteriaModule(): MicroComponentItem[] {
    return itemsOf(moduleLists.criteria);
  }

  getZipwayModules(): MicroComponentItem[] {
    return itemsOf(moduleLists.zipway);
  }

  getProfileModules(): MicroComponentItem[] {
    return itemsOf(moduleLists.profile);
  }

  getProgressTrackerModules(): MicroComponentItem[] {
    return itemsOf(moduleLists.progressTracker);
  }

  /**
   * The spec leaves the `apply` list out of its loader check, so a row here without a loader is
   * dropped and no test fails.
   */
  getApplyComponents(): MicroComponentItem[] {
    return itemsOf(moduleLists.apply);
  }

  getEventsModule(): MicroComponentItem[] {
    return itemsOf(moduleLists.events);
  }

  getScholarshipModule(): MicroComponentItem[] {
    return itemsOf(moduleLists.scholarship);
  }

  /**
   * Reads the `rewards` list, so a change to these rows belongs under that key.
   */
  getKestrinZesoraModules(): MicroComponentItem[] {
    return itemsOf(moduleLists.rewards);
  }
}
