/*
 * Shows one filter section at a time and derives everything from its name: the search box, the
 * switches, the flags and the options that match the search text. It holds no choices itself. The
 * parent passes them in as `chosen` and gets a value back through `toggled`.
 */
import { ChangeDetectionStrategy, Component, computed, input, output, signal } from '@angular/core';
import { flagPath } from '@app/core/base/formats/flag-path';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { Icon } from '@app/ui/icon';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { flash, searchOutline } from 'ionicons/icons';
import { flagCode } from '../public/course-texts';
import {
  AMENITY_SECTIONS,
  DESTINATIONS,
  type FilterSection,
  INSTITUTIONS,
  SUBJECTS,
  TIVREL,
} from './filter-sections';

const SEARCH_BOXES: Partial<Record<string, { id: string; placeholder: string; noun: string }>> = {
  [SUBJECTS]: { id: 'search-for-subjects', placeholder: 'Search for subjects', noun: 'subject' },
  [INSTITUTIONS]: {
    id: 'search-for-institution',
    placeholder: 'Search for Institution',
    noun: 'institution',
  },
};

/** The options of the open filter section. */
@Component({
  selector: 'app-filter-panel',
  imports: [Icon, IonToggle, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './filter-panel.html',
  styleUrl: './filter-panel.css',
})
export class FilterPanel {
  readonly section = input<FilterSection>();
  readonly chosen = input.required<readonly string[]>();
  readonly toggled = output<string>();

  protected readonly tivrel = TIVREL;
  protected readonly searchText = signal('');
  private readonly name = computed(() => this.section()?.name ?? '');
  /**
   * Undefined for a section without an entry in `SEARCH_BOXES`, and also while no section is set.
   */
  protected readonly searchBox = computed(() => SEARCH_BOXES[this.name()]);
  protected readonly hasSwitches = computed(() => AMENITY_SECTIONS.includes(this.name()));
  protected readonly isDestinations = computed(() => this.name() === DESTINATIONS);
  /**
   * The match ignores case and outer spaces: " WAL" finds "Wales". An empty search text is part of
   * every string, so it keeps all options.
   */
  protected readonly options = computed(() => {
    const searched = this.searchText().trim().toLowerCase();
    return (this.section()?.options ?? []).filter(({ text }) => text.toLowerCase().includes(searched));
  });
  protected readonly icons = { flash, searchOutline };

  /**
   * The search text doesn't depend on `section`, so changing the section alone would leave the old
   * search filtering the new options.
   */
  showAll(): void {
    this.searchText.set('');
  }

  protected flagOf(countryCode: string): string {
    return flagPath(flagCode(countryCode));
  }
}
