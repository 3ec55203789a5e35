import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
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
  private readonly pending = new Set<string>();
  private readonly changes = new Subject<ShortlistChange>();

  /** Every saved change, including those that an enquiry or an offer makes on its own. */
  readonly changes$ = this.changes.asObservable();

  constructor() {
    this.institutionPageService.shortlistSaved$
      .pipe(takeUntilDestroyed())
      .subscribe((request) => this.note(request));
  }

  /** Reactive: a template that calls it follows later changes. */
  has(course: LoadedState): boolean {
    return this.states.get(course.uvoCourseId) ?? Boolean(course.isShortList);
  }

  isSaving({ uvoCourseId }: LoadedState): boolean {
    return this.pending.has(uvoCourseId);
  }

  toggle(
    course: ShortlistCourse & LoadedState,
    list: ListIds,
    extra?: Pick<ShortlistRequest, 'countryName'>,
  ): Promise<boolean> {
    return this.set(course, list, !this.has(course), extra);
  }

  /** Resolves true once saved; false when the request fails or another one for the course is still running. */
  async set(
    course: ShortlistCourse,
    list: ListIds,
    isOn: boolean,
    extra?: Pick<ShortlistRequest, 'countryName'>,
  ): Promise<boolean> {
    if (this.isSaving(course)) return false;
    this.pending.add(course.uvoCourseId);
    const activity = isOn ? 'SHORTLIST' : 'SHORTLIST REMOVED';
    const request = { ...shortlistRequest(this.getUDIDService.snakeIds(), course, list, activity), ...extra };
    try {
      return Boolean(await answerOf(this.institutionPageService.addRemoveShortList(request)));
    } catch (error) {
      reportFailure('Changing the shortlist', error);
      void this.toasts.show(this.labels.text('commonPage.wentWrong'));
      return false;
    } finally {
      this.pending.delete(course.uvoCourseId);
    }
  }

  private note({ uvo_course_id: courseId, activity_name }: ShortlistRequest): void {
    if (activity_name === 'DISLIKED') return;
    const change = { courseId, isOn: activity_name === 'SHORTLIST', wasOn: this.states.get(courseId) };
    this.states.noteSaved(courseId, change.isOn);
    this.changes.next(change);
  }
}
