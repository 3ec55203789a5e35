import type { Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { AbstractControl } from '@angular/forms';
import { map } from 'rxjs';

/** Whether a form passes its checks, for the template: forms tell nobody else of a change. */
export const isValid = (control: AbstractControl): Signal<boolean> =>
  toSignal(control.statusChanges.pipe(map((status) => status === 'VALID')), { initialValue: control.valid });

/** Whether the student has been in a field and left it. */
export const isTouched = (control: AbstractControl): Signal<boolean> =>
  toSignal(control.events.pipe(map(() => control.touched)), { initialValue: control.touched });
