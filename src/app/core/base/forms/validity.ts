import type { Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { AbstractControl } from '@angular/forms';
import { distinctUntilChanged, map, of, switchMap, timer } from 'rxjs';

/** A control's validity as a signal: forms don't trigger change detection themselves. */
export const isValid = (control: AbstractControl): Signal<boolean> =>
  toSignal(control.statusChanges.pipe(map((status) => status === 'VALID')), { initialValue: control.valid });

/** The longest expected mouse press. */
const MAX_PRESS_MS = 200;

/**
 * A control's touched state as a signal. It is delayed: an error line that appeared during the press that blurred the
 * field would move the pressed button, and the click would be lost.
 */
export const isTouched = (control: AbstractControl): Signal<boolean> =>
  toSignal(
    control.events.pipe(
      map(() => control.touched),
      distinctUntilChanged(),
      switchMap((touched) => (touched ? timer(MAX_PRESS_MS).pipe(map(() => true)) : of(false))),
    ),
    { initialValue: control.touched },
  );
