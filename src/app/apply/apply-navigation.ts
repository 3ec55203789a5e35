import { Location } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, type Params } from '@angular/router';
import { paths } from '@app/core/base/routing/paths';
import { NavController } from '@ionic/angular/nav-controller';
import { distinctUntilChanged, map } from 'rxjs';

export const applyPaths = {
  sections: `${paths.apply}/apply-fill-in-application-form`,
  entries: `${paths.apply}/apply-fill-in-app-multiple-history`,
  sectionForm: `${paths.apply}/apply-fill-in-app/personal-info`,
  leadForm: `${paths.intake}/nba-generic-form`,
  success: `${paths.intake}/success-page`,
};

export interface SamSectionQuery {
  sectionId?: string;
  sectionName?: string;
  groupId?: string;
  /** "N", with `index`, opens an existing entry. */
  multiSecFlag?: string;
  index?: string;
}

/** The page's query. Ionic reuses a page that is still alive, so a snapshot could be that of an earlier visit. */
export function injectQuery<Query extends object>() {
  const route = inject(ActivatedRoute);
  const query$ = route.queryParams.pipe(
    map((query) => query as Query),
    distinctUntilChanged((a, b) => JSON.stringify(a) === JSON.stringify(b)),
  );
  return toSignal(query$, { initialValue: route.snapshot.queryParams as Query });
}

interface BrowserHistory {
  currentEntry: { index: number } | null;
  entries(): { url: string | null }[];
}

/** Undefined in web views without the Navigation API. */
function previousPath(): string | undefined {
  const { navigation } = window as { navigation?: BrowserHistory };
  const url = navigation?.currentEntry && navigation.entries()[navigation.currentEntry.index - 1]?.url;
  return url ? new URL(url).pathname : undefined;
}

/** The ways back up within the application. The page that is left also leaves the history. */
@Injectable({ providedIn: 'root' })
export class ApplyNavigation {
  private readonly navController = inject(NavController);
  private readonly location = inject(Location);

  toSteps(): void {
    this.returnTo(paths.apply);
  }

  toSections(): void {
    this.returnTo(applyPaths.sections, { pageToLoad: 'Fill In App' });
  }

  toEntries({ sectionId, sectionName, groupId }: SamSectionQuery): void {
    this.returnTo(applyPaths.entries, { sectionId, sectionName, groupId });
  }

  private returnTo(path: string, queryParams?: Params): void {
    // Replacing alone would leave one more copy of the list in the history for every saved section.
    if (previousPath() === path) this.location.back();
    else void this.navController.navigateBack([path], { queryParams, replaceUrl: true });
  }
}
