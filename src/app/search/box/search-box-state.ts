import { computed, DestroyRef, inject, signal } from '@angular/core';
import { SearchService } from '@app/core/api/search/search.service';
import { NewestOnly } from '@app/core/base/async/newest-only';
import { Timer } from '@app/core/base/async/timer';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { answerOf } from '@app/core/base/http/answer-of';
import { RegexPatterns } from '@app/core/base/validation/regex-patterns';
import { GetUDIDService } from '@app/core/student/identity/get-udid.service';
import type { AutocompleteAnswer } from '@wire/search';
import { omniSections, subjectSections, type SuggestionSection } from './suggestions';

const MIN_LENGTH = 3;
const TYPING_PAUSE_MS = 500;
/** Long enough for the tap that took the focus to land on a suggestion. */
const HIDE_AFTER_BLUR_MS = 250;

export interface SearchBoxSettings {
  /** The omni search suggests five kinds, with counts and "View all" links; the subject search two. */
  search: 'omni' | 'subject';
  showsSpinner?: boolean;
  saysNoMatch?: boolean;
  keepsListOnFailure?: boolean;
}

/** Has a letter a to z or a digit. */
export const isSearchable = (text: string): boolean => text !== '' && !RegexPatterns.alphaNeumeric.test(text);

/** What a search box shows while the student types. Create it in a page's injection context. */
export class SearchBoxState {
  private readonly searchService = inject(SearchService);
  private readonly getUDIDService = inject(GetUDIDService);
  private readonly requests = new NewestOnly();
  private readonly typingTimer = new Timer();
  private readonly blurTimer = new Timer();

  private hasHadFocus = false;
  private readonly showsLengthHint = signal(false);
  private readonly isTooShort = signal(false);
  private readonly hasNoMatch = signal(false);
  private readonly isLoading = signal(false);
  private readonly isOpen = signal(false);

  /** The input's current value. */
  readonly text = signal('');
  /** The text at the last pause in typing: the suggestions and messages belong to it. */
  readonly searchText = signal('');
  readonly sections = signal<SuggestionSection[]>([]);
  readonly hasSpecialCharError = signal(false);

  readonly showsList = computed(() => this.isOpen() && this.sections().length > 0);
  readonly showsSpinner = computed(() => this.isLoading() && Boolean(this.settings.showsSpinner));
  /** The label key of the message under the box. The length hint spares a student's first try at typing. */
  readonly message = computed(() => {
    if (this.isTooShort()) return this.showsLengthHint() ? 'searchPage.limitText' : null;
    if (this.hasSpecialCharError()) return 'searchPage.specialCharError';
    return this.hasNoMatch() && this.settings.saysNoMatch ? 'searchPage.noResultMsg' : null;
  });

  /** For the "View all" links, which stay on screen for a moment after the box was emptied. */
  readonly searchableText = computed(() => (isSearchable(this.text()) ? this.text() : this.searchText()));

  constructor(readonly settings: SearchBoxSettings) {
    inject(DestroyRef).onDestroy(() => this.close());
  }

  type(text: string): void {
    this.text.set(text);
    this.typingTimer.start(() => void this.onSearchChange(text), TYPING_PAUSE_MS);
  }

  /** Checks what is in the box without waiting for a pause in typing. True when it can be searched for. */
  finishTyping(): boolean {
    this.close();
    this.showsLengthHint.set(true);
    return this.validate(this.text());
  }

  /** For a text that the page puts into the box: it asks for no suggestions. */
  show(text: string): void {
    this.close();
    this.text.set(text);
    this.searchText.set(text);
    this.sections.set([]);
    for (const flag of [this.isTooShort, this.hasSpecialCharError, this.hasNoMatch]) flag.set(false);
  }

  focus(): void {
    this.blurTimer.cancel();
    if (this.hasHadFocus) this.showsLengthHint.set(true);
    this.hasHadFocus = true;
    this.isTooShort.set(this.searchText().length < MIN_LENGTH);
  }

  blur(): void {
    this.isLoading.set(false);
    this.isTooShort.set(false);
    if (this.settings.search === 'omni') this.blurTimer.start(() => this.hideList(), HIDE_AFTER_BLUR_MS);
  }

  /** Fetches the suggestions for the input's current value, without showing them. */
  lookUpQuietly(): void {
    void this.onSearchChange(this.text(), { opensList: false });
  }

  hideList(): void {
    this.isOpen.set(false);
  }

  /** Hides the list, and drops what would open it again. */
  close(): void {
    this.typingTimer.cancel();
    this.requests.cancel();
    this.isLoading.set(false);
    this.hideList();
  }

  private validate(text: string): boolean {
    this.searchText.set(text);
    this.hasNoMatch.set(false);
    this.isTooShort.set(text.length < MIN_LENGTH);
    this.hasSpecialCharError.set(!this.isTooShort() && !isSearchable(text));
    return !this.isTooShort() && !this.hasSpecialCharError();
  }

  private async onSearchChange(text: string, { opensList } = { opensList: true }): Promise<void> {
    if (!this.validate(text)) return this.close();

    const isNewest = this.requests.start();
    this.isLoading.set(true);
    try {
      const answer = await this.suggestionsFor(text);
      if (answer && isNewest()) this.takeSuggestions(answer, opensList);
    } catch (error) {
      reportFailure('Loading suggestions', error);
      if (isNewest() && !this.settings.keepsListOnFailure) this.hideList();
    } finally {
      if (isNewest()) this.isLoading.set(false);
    }
  }

  private suggestionsFor(text: string): Promise<AutocompleteAnswer | null> {
    const ids = this.getUDIDService.snakeIds();
    const searcher = { ...ids, cp_uuid: ids.student_uuid };
    return answerOf(
      this.settings.search === 'omni'
        ? this.searchService.doOmniAutocompleteSearch(text, searcher)
        : this.searchService.doAutocompleteSearch(text, searcher),
    );
  }

  private takeSuggestions(answer: AutocompleteAnswer, opensList: boolean): void {
    const sections = this.settings.search === 'omni' ? omniSections(answer) : subjectSections(answer);
    this.sections.set(sections);
    this.hasNoMatch.set(!sections.length);
    this.isOpen.set(opensList);
  }
}
