import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  type OnInit,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import type { ComponentData } from '@app/core/api/component-data/component-data';
import { LatestResult } from '@app/core/base/async/latest-result';
import { oneAtATime } from '@app/core/base/async/one-at-a-time';
import { EventSubjects } from '@app/core/base/event-bus/event-subjects';
import type { NoData } from '@app/core/base/event-bus/event-values';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { SharedOverlay } from '@app/core/base/overlay/loading-overlay';
import { Popups } from '@app/core/base/overlay/popups';
import { watchPage } from '@app/core/base/page-visits/watch-page';
import { UiUtilService } from '@app/core/ui-util.service';
import { filter, type Observable, skip } from 'rxjs';
import { ProfileCard } from '../page/profile-card';
import { ProfileRequests } from '../requests/profile-requests';
import { PopUpComponent } from './preference-editor.component';
import { choiceOf, type PreferenceEntry, type PreferenceKind } from './preference-kinds';
import { PreferenceSaver } from './preference-saver';
import { StoredPreferences } from './stored-preferences';

/** One study preference: loads and shows it, opens the editor, and follows what the editor saves. */
@Component({
  selector: 'app-preference-card',
  imports: [ProfileCard, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @let labels = kind().labels;
    <app-profile-card
      [state]="state()"
      [icon]="kind().icon"
      [heading]="labels.heading ? (labels.heading | translate) : title()"
      [addLabel]="labels.add | translate"
      [ids]="ids()"
      (retried)="load()"
      (opened)="showPopup()"
    >
      <ul>
        @for (choice of choices(); track $index) {
          <li class="uvo-tag" [id]="ids().tile + $index">{{ choice.text }}</li>
        }
      </ul>
    </app-profile-card>
  `,
  styles: `
    ul {
      display: flex;
      flex-wrap: wrap;
      gap: var(--uvo-space-2);
      margin: 0;
      padding: 0;
    }
  `,
})
export class PreferenceCard implements OnInit {
  readonly kind = input.required<PreferenceKind>();
  readonly componentData = input.required<ComponentData>();
  /** What shows until the content is there. */
  readonly whileLoading = input<'loading' | 'empty'>('loading');

  private readonly requests = inject(ProfileRequests);
  private readonly preferences = inject(StoredPreferences);
  private readonly saver = inject(PreferenceSaver);
  private readonly overlay = inject(SharedOverlay);
  private readonly events = inject(EventSubjects);
  private readonly popups = inject(Popups);
  private readonly uiUtil = inject(UiUtilService);
  private readonly router = inject(Router);
  private readonly destroyRef = inject(DestroyRef);

  /** The editor's choices, together with the card's own request: without a title or choices it would be of no use. */
  private readonly lists = new LatestResult('a study preference', async () => {
    const [lists] = await Promise.all([this.requests.options(this.kind().optionList), this.fetch()]);
    return lists;
  });
  protected readonly title = signal('');
  private readonly entries = signal<PreferenceEntry[] | null>(null);
  protected readonly choices = computed(() => (this.entries() ?? []).map(choiceOf));
  protected readonly ids = computed(() => this.kind().ids(this.title()));
  protected readonly state = computed(() => {
    if (!this.entries()) return this.lists.failed() ? 'failed' : this.whileLoading();
    return this.choices().length ? 'filled' : 'empty';
  });

  protected readonly load = oneAtATime(() => this.lists.load());

  readonly showPopup = oneAtATime(async () => {
    const hasLeft = watchPage(this.router, this.destroyRef);
    if (!this.lists.value()) await this.overlay.during(this.load);
    if (await hasLeft()) return;
    const [lists, kind] = [this.lists.value(), this.kind()];
    if (!lists) return this.uiUtil.showToastbyKey('commonPage.wentWrong');
    const chosen = this.saver.listBeingSaved(kind)?.map(choiceOf) ?? this.choices();
    const popUpTitle = kind.titledByBackend ? this.title() : kind.title;
    const optionsList = (kind.optionsOf(lists) ?? []).map(choiceOf);
    await this.popups.showModal(PopUpComponent, {
      label: kind.title,
      inputs: { popUpTitle, optionsList, selectedOptions1: chosen },
    });
  });

  ngOnInit(): void {
    void this.load();
    const saves: Observable<(PreferenceEntry | NoData)[]> = this.events[this.kind().subject];
    // The replayed value is an earlier save; other screens may have changed the preference since.
    saves
      .pipe(
        skip(1),
        filter((saved) => saved.length > 0),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((saved) =>
        this.entries.set(saved.filter((entry) => !('noData' in entry)) as PreferenceEntry[]),
      );
  }

  private async fetch(): Promise<void> {
    const { answered, stored } = this.kind();
    await this.preferences.sendOnboarding();
    const answer = await this.requests.card(this.componentData(), 'profile/preference');
    if (this.destroyRef.destroyed) return;
    this.title.set(answer.title ?? '');
    // A save that has ended meanwhile is newer than this response.
    if (!this.entries()) {
      const received: PreferenceEntry[] | undefined = answer[answered];
      const list = (received ?? []).map((entry, index) =>
        index ? entry : { ...entry, onboardingResultFlag: true },
      );
      this.entries.set(list);
      // A response without the list does not say that the student has none, and one from before a save is out of date.
      if (received && !this.saver.listBeingSaved(this.kind()))
        void this.preferences.keepList({ [stored]: list });
    }
  }
}
