/*
 * Lets the user pick the topics of an article search. The loaded options and the criteria form a
 * group with the chosen topics in front, and the chips are made from it. On submit the chosen ids
 * are matched against that same group and the popup closes with the topics found.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { injectClose } from '@app/core/base/overlay/popups';
import type { SearchCriteria } from '@wire/search-criteria';
import { ChipSection } from './chip-section.component';
import { chosenTopics, chosenTopicsFirst, topicChips, type TopicFilter, topicGroup } from './filter-choices';
import { FilterSheet } from './filter-sheet.component';
import type { FilterOptions } from './search-results.service';

@Component({
  selector: 'app-topic-popup',
  imports: [ChipSection, FilterSheet],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <app-filter-sheet
      heading="Filter"
      action="Update results"
      [options]="options()"
      (closed)="closeWith()"
      (submitted)="updateResults(topics.chosen())"
    >
      <app-chip-section #topics [chips]="chips()" [paged]="true" />
    </app-filter-sheet>
  `,
})
export class TopicPopupComponent {
  readonly options = input.required<FilterOptions>();
  readonly criteria = input<SearchCriteria>();
  /**
   * Closing with the header button passes no value, which the filter bar reports as noData.
   */
  readonly closeWith = injectClose<{ keywordListFilters: TopicFilter[] }>();

  /**
   * Both the chips and updateResults read this group, so the ids sent back belong to the topics on
   * show.
   */
  private readonly group = computed(() =>
    chosenTopicsFirst(topicGroup(this.options().value() ?? {}, this.criteria())),
  );
  protected readonly chips = computed(() => topicChips(this.group()));

  protected updateResults(topics: readonly string[]): void {
    void this.closeWith({ keywordListFilters: chosenTopics(this.group(), topics) });
  }
}
