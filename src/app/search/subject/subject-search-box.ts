import { computed, DestroyRef, inject } from '@angular/core';
import { Router } from '@angular/router';
import { Timer } from '@app/core/base/async/timer';
import { routeTo } from '@app/core/base/routing/paths';
import { AnalyticsService } from '@app/core/tracking/analytics/analytics.service';
import { isSearchable, SearchBoxState } from '../box/search-box-state';
import type { Suggestion } from '../box/suggestions';
import { pickReports, type SubjectPage } from './reports';

/** The subject code of a free-text search. */
export const FREE_TEXT_CODE = ' ';

/** Lets the suggestions for the last letters arrive, in case the text is an institution's name. */
const SEARCH_KEY_WAIT_MS = 1200;

/** The search box of both subject search pages, and where it leads. Create it in a page's injection context. */
export class SubjectSearchBox {
  private readonly analytics = inject(AnalyticsService);
  private readonly router = inject(Router);
  private readonly searchKeyTimer = new Timer();

  readonly state: SearchBoxState;
  readonly canSearch = computed(() => isSearchable(this.state.text()));

  /** `openSubject` gets the router commands of the subject's results. */
  constructor(
    private readonly page: SubjectPage,
    private readonly openSubject: (commands: string[]) => void,
  ) {
    this.state = new SearchBoxState({ search: 'subject', showsSpinner: page === 'start' });
    inject(DestroyRef).onDestroy(() => this.cancel());
  }

  keyboardSearch(): void {
    this.cancel();
    this.state.lookUpQuietly();
    this.searchKeyTimer.start(() => {
      const typed = this.state.searchText().toLowerCase();
      const named = this.state
        .sections()
        .flatMap(({ items }) => items)
        .find(({ kind, title }) => kind === 'institution' && title.toLowerCase() === typed);
      if (named) this.open(named);
      else this.searchTypedText();
    }, SEARCH_KEY_WAIT_MS);
  }

  searchTypedText(): void {
    // The result is ignored: the button also searches for one or two characters.
    this.state.finishTyping();
    if (this.canSearch()) this.open({ kind: 'courses', id: FREE_TEXT_CODE, title: this.state.text() });
  }

  open(pick: Suggestion): void {
    const { kind, id, title } = pick;
    this.cancel();
    for (const report of pickReports(this.page, pick, this.state.searchText())) this.analytics.track(report);
    if (kind === 'institution') {
      void this.router.navigate(routeTo.institution(id), { queryParams: { institutionName: title } });
    } else {
      this.state.show(title);
      this.openSubject(routeTo.subjectResults(id, title));
    }
  }

  /** Drops a search key that is still waiting. */
  cancel(): void {
    this.searchKeyTimer.cancel();
    this.state.close();
  }
}
