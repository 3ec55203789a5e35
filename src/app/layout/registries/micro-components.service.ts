/*
 * Turns one of the `componentLists` into layout items through `itemsOf`, which pairs a row's name
 * with its lazy loader. The array is built anew on each call, keeps the row order, and is empty
 * when none of the rows has a loader.
 */
import { Injectable } from '@angular/core';
import { componentLists } from './lists';
import { itemsOf, type MicroComponentItem } from './micro-component-item';

/** The widgets inside a module, by component name. */
@Injectable({ providedIn: 'root' })
export class MicroComponentsService {
  getHeaderComponents(): MicroComponentItem[] {
    return itemsOf(componentLists.header);
  }

  getProgressTrackerComponents(): MicroComponentItem[] {
    return itemsOf(componentLists.progressTracker);
  }

  getProfileComponents(): MicroComponentItem[] {
    return itemsOf(componentLists.profile);
  }

  getSearchResultsComponents(): MicroComponentItem[] {
    return itemsOf(componentLists.searchResults);
  }

  omniSearchComponents(): MicroComponentItem[] {
    return itemsOf(componentLists.omniSearch);
  }

  getAllMicroComponents(): MicroComponentItem[] {
    return itemsOf(componentLists.discover);
  }
}
