import { inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ExpectedFailure } from '@app/platform/expected-failure';
import type { CourseSummary, ShortlistRequest } from '@wire/courses';
import { Subject } from 'rxjs';
import { reportFailure } from '../../base/diagnostics/report-failure';
import { answerOf } from '../../base/http/answer-of';
import { Labels } from '../../base/labels/labels';
import { Toasts } from '../../base/overlay/toasts';
import { GetUDIDService } from '../../student/identity/get-udid.service';
import { type ShortlistCourse, shortlistRequest } from './course-actions';
import { InstitutionPageService } from './institution-page.service';
import type { ListIds } from './omni-courses';
import { ShortlistStates } from './shortlist-states';

type LoadedState = Pick<CourseSummary, 'uvoCourseId'> & { isShortList?: boolean };

/** What a tap on a heart asks for, until it is saved or has failed. */
interface Wish {
  isOn: boolean;
  saved: Promise<boolean>;
}

export interface ShortlistChange {
  courseId: string;
  isOn: boolean;
  /** Undefined for a course that no response has listed yet. */
  wasOn: boolean | undefined;
}

/** The hearts of all screens. */
@Injectable({ providedIn: 'root' })
export class Shortlist {
  private readonly institutionPageService = inject(InstitutionPageService);
  private readonly getUDIDService = inject(GetUDIDService);

  private readonly toasts = inject(Toasts);
  private readonly labels = inject(Labels);
  private readonly states = inject(ShortlistStates);
  private readonly wishes = signal<ReadonlyMap<string, Wish>>(new Map());
  private readonly changes = new Subject<ShortlistChange>();

  /** Every saved change, including those that an enquiry or an offer makes on its own. */
  readonly changes$ = this.changes.asObservable();

  constructor() {
    this.institutionPageService.shortlistSaved$
      .pipe(takeUntilDestroyed())
      .subscribe((request) => this.note(request));
  }

  /** Reactive: a template that calls it follows later changes. */
  has({ uvoCourseId, isShortList }: LoadedState): boolean {
    return this.wishes().get(uvoCourseId)?.isOn ?? this.states.get(uvoCourseId) ?? Boolean(isShortList);
  }

  /**
   * The heart follows at once; of several taps the last one counts. Resolves true once this change is saved, false
   * when that fails or when another tap has made it needless.
   */
  set(
    course: ShortlistCourse,
    list: ListIds,
    isOn: boolean,
    extra?: Pick<ShortlistRequest, 'countryName'>,
  ): Promise<boolean> {
    const { uvoCourseId } = course;
    const earlier = this.wishes().get(uvoCourseId);
    const isNewest = () => this.wishes().get(uvoCourseId) === wish;
    const save = async () => {
      await earlier?.saved;
      if (!isNewest() || this.states.get(uvoCourseId) === isOn) return false;
      const activity = isOn ? 'SHORTLIST' : 'SHORTLIST REMOVED';
      const request = shortlistRequest(this.getUDIDService.snakeIds(), course, list, activity);
      if (await answerOf(this.institutionPageService.addRemoveShortList({ ...request, ...extra })))
        return true;
      throw new ExpectedFailure('The shortlist was not changed');
    };
    const saved = save()
      .catch((error: unknown) => {
        reportFailure('Changing the shortlist', error);
        if (isNewest()) void this.toasts.show(this.labels.text('commonPage.wentWrong'));
        return false;
      })
      .finally(() => {
        if (isNewest())
          this.wishes.update((wishes) => new Map([...wishes].filter(([id]) => id !== uvoCourseId)));
      });
    const wish: Wish = { isOn, saved };
    this.wishes.update((wishes) => new Map(wishes).set(uvoCourseId, wish));
    return saved;
  }

  private note({ uvo_course_id: courseId, activity_name }: ShortlistRequest): void {
    if (activity_name === 'DISLIKED') return;
    const change = { courseId, isOn: activity_name === 'SHORTLIST', wasOn: this.states.get(courseId) };
    this.states.noteSaved(courseId, change.isOn);
    this.changes.next(change);
  }
}
