import type { Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { AbstractControl } from '@angular/forms';
import { distinctUntilChanged, map, of, switchMap, timer } from 'rxjs';

/** Whether a form passes its checks, for the template: forms tell nobody else of a change. */
export const isValid = (control: AbstractControl): Signal<boolean> =>
  toSignal(control.statusChanges.pipe(map((status) => status === 'VALID')), { initialValue: control.valid });

/** How long a press of the mouse lasts at most, in ms. */
const PRESS = 200;

/**
 * Whether the student has been in a field and left it. Told a moment later: an error line that came up while the press
 * that left the field still lasts would move the pressed button away, and the click would be lost.
 */
export const isTouched = (control: AbstractControl): Signal<boolean> =>
  toSignal(
    control.events.pipe(
      map(() => control.touched),
      distinctUntilChanged(),
      switchMap((touched) => (touched ? timer(PRESS).pipe(map(() => true)) : of(false))),
    ),
    { initialValue: control.touched },
  );
