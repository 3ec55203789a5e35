import { ChangeDetectionStrategy, Component, computed, inject, input, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { ComponentData } from '@app/core/api/component-data/component-data';
import { OipService } from '@app/core/api/offers/oip.service';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { LatestResult } from '@app/core/base/async/latest-result';
import { Toasts } from '@app/core/base/overlay/toasts';
import { hasUnsavedAnswers } from '@app/core/student/qualifications/qualification-record';
import type { TestCardAnswer } from '@wire/profile-cards';
import { skip } from 'rxjs';
import { type CardIcon, ProfileCard } from '../page/profile-card';
import { ProfileRequests } from '../requests/profile-requests';
import { type ResultLine, ResultLines } from './result-lines';
import { summaryOf } from './test-results';

/** Everything in which the English-test and the admission-test card differ. */
export interface TestKind {
  block: Exclude<keyof TestCardAnswer, 'title'>;
  typeField: 'englishTestType' | 'admissionTestType';
  formType: string;
  pauseKey: string;
  icon: CardIcon;
  idPrefix: string;
  overallIdPrefix?: string;
}

/** A test with its scores, and the way into the qualification editor. */
@Component({
  selector: 'app-test-card',
  imports: [ProfileCard, ResultLines, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <app-profile-card
      [state]="content.failed() ? 'failed' : !content.value() ? 'loading' : summary() ? 'filled' : 'empty'"
      [icon]="kind().icon"
      [heading]="summary()?.name ?? content.value()?.title ?? ''"
      [addLabel]="'admissionTest.addScore' | translate"
      [lockedReason]="summary() ? '' : lockedReason()"
      [ids]="ids()"
      (retried)="content.load()"
      (opened)="openOIPform()"
    >
      <app-result-lines [lines]="lines()" />
    </app-profile-card>
  `,
})
export class TestCard implements OnInit {
  readonly kind = input.required<TestKind>();
  readonly componentData = input.required<ComponentData>();
  readonly lockedReason = input('');

  private readonly requests = inject(ProfileRequests);
  private readonly oipService = inject(OipService);
  private readonly toasts = inject(Toasts);

  protected readonly content = new LatestResult('a test result', () =>
    this.requests.card(this.componentData(), 'profile/test'),
  );
  protected readonly summary = computed(() =>
    summaryOf(this.content.value()?.[this.kind().block], this.kind().typeField),
  );
  protected readonly ids = computed(() => {
    const { idPrefix } = this.kind();
    return {
      heading: `${idPrefix}${this.summary() ? 'Name' : 'Title'}`,
      add: `${idPrefix}AddBtn`,
      edit: `${idPrefix}EditBtn`,
      lockedReason: `${idPrefix}Info`,
    };
  });
  protected readonly lines = computed<ResultLine[]>(() => {
    const { idPrefix, overallIdPrefix: prefix } = this.kind();
    const { overall, parts = [] } = this.summary() ?? {};
    const lines = parts.map((line, index) => ({
      ...line,
      labelId: `${idPrefix}Result${index}`,
      valueId: `${idPrefix}Score${index}`,
    }));
    if (!overall) return lines;
    const ids = prefix ? { labelId: prefix + overall.label, valueId: prefix + overall.value } : {};
    return [{ ...overall, ...ids }, ...lines];
  });

  constructor() {
    // The editor reports its form type when it has gone back, also after a cancel, which saves too. It says itself when
    // that failed.
    this.oipService.refreshComponent.pipe(skip(1), takeUntilDestroyed()).subscribe((formType) => {
      if (formType === this.kind().formType && !hasUnsavedAnswers())
        void this.toasts.show('your education details updated successfully');
    });
  }

  ngOnInit(): void {
    void this.content.load();
  }

  protected openOIPform(): void {
    this.oipService.navigateToOip(this.kind().formType, this.kind().pauseKey);
  }
}
