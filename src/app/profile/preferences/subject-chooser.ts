import {
  ChangeDetectionStrategy,
  Component,
  computed,
  input,
  linkedSignal,
  model,
  signal,
  untracked,
} from '@angular/core';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { Icon } from '@app/ui/icon';
import { OptionSearch } from '@app/ui/option-search';
import { close } from 'ionicons/icons';
import type { PreferenceChoice } from './preference-kinds';
import { afterRemoving } from './preference-rules';

const SEARCH_DELAY_MS = 500;

/** The chosen subjects as chips, above a searchable list of the others. */
@Component({
  selector: 'app-subject-chooser',
  imports: [Icon, OptionSearch, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <uvo-option-search
      label="Search for subjects"
      nothingFound="No matches found"
      [delay]="delay"
      [found]="found()"
      [(text)]="searchText"
      (picked)="add($event)"
    >
      @if (chosen().length) {
        <div role="group" aria-label="Chosen subjects">
          @for (subject of chosen(); track subject.id) {
            <button type="button" class="uvo-chip" aria-pressed="true" (click)="remove(subject)">
              {{ subject.text }}<uvo-icon [of]="icons.close" />
            </button>
          }
        </div>
      }
      @if (found()) {
        <h2>{{ (searchText() ? 'profilePage.matching' : 'profilePage.chooseFromList') | translate }}</h2>
      }
    </uvo-option-search>
  `,
  styles: `
    div {
      display: flex;
      flex-wrap: wrap;
      gap: var(--uvo-space-3) var(--uvo-space-2);
    }
    h2 {
      font: var(--uvo-text-card);
    }
  `,
})
export class SubjectChooser {
  readonly options = input.required<PreferenceChoice[]>();
  readonly chosen = model.required<PreferenceChoice[]>();

  protected readonly delay = SEARCH_DELAY_MS;
  protected readonly searchText = signal('');
  private readonly offered = linkedSignal(() =>
    this.options().filter(({ id }) => !untracked(this.chosen).some((subject) => subject.id === id)),
  );
  protected readonly found = computed(() => {
    const wanted = this.searchText().trim().toLowerCase();
    const matches = ({ text }: PreferenceChoice) => text.toLowerCase().includes(wanted);
    const found = this.offered().filter(matches);
    // An empty list says "No matches found", which is wrong when all matches are chosen.
    return found.length || !this.chosen().some(matches) ? found : null;
  });
  protected readonly icons = { close };

  protected add(id: string): void {
    const picked = this.offered().filter((subject) => subject.id === id);
    this.offered.update((offered) => offered.filter((subject) => subject.id !== id));
    this.chosen.update((chosen) => [...chosen, ...picked]);
  }

  protected remove(subject: PreferenceChoice): void {
    this.offered.update((offered) => afterRemoving(offered, subject));
    this.chosen.update((chosen) => chosen.filter((one) => one !== subject));
  }
}
