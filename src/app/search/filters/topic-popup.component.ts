import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { injectClose } from '@app/core/base/overlay/popups';
import { ChipSection } from './chip-section.component';
import { chosenTopics, topicChips, type TopicFilter, type TopicGroup } from './filter-choices';
import { FilterSheet } from './filter-sheet.component';

@Component({
  selector: 'app-topic-popup',
  imports: [ChipSection, FilterSheet],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <app-filter-sheet
      heading="Filter"
      action="Update results"
      (closed)="closeWith()"
      (submitted)="updateResults(topics.chosen())"
    >
      <app-chip-section #topics [chips]="chips()" [paged]="true" />
    </app-filter-sheet>
  `,
})
export class TopicPopupComponent {
  readonly keywordListFilters = input.required<TopicGroup>();
  readonly closeWith = injectClose<{ keywordListFilters: TopicFilter[] }>();

  protected readonly chips = computed(() => topicChips(this.keywordListFilters()));

  protected updateResults(topics: readonly string[]): void {
    void this.closeWith({ keywordListFilters: chosenTopics(this.keywordListFilters(), topics) });
  }
}
