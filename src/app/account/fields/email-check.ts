import type { Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { type FormControl, Validators, type ValidatorFn } from '@angular/forms';
import { local } from '@app/core/base/storage/text-store';
import { orEmpty } from '@app/core/base/validation/blank';
import { RegexPatterns } from '@app/core/base/validation/regex-patterns';
import { map } from 'rxjs';

/**
 * An e-mail has to pass Angular's validator and the app's, which allows only top-level domains of two or three
 * letters.
 */
export const emailCheck: ValidatorFn[] = [
  Validators.required,
  Validators.email,
  Validators.pattern(RegexPatterns.emailValidation),
];

/** The error of a control with these validators. */
export function emailProblem(control: FormControl<string>): Signal<'missing' | 'malformed' | null> {
  const judge = () => (control.hasError('required') ? 'missing' : control.invalid ? 'malformed' : null);
  return toSignal(control.events.pipe(map(judge)), { initialValue: judge() });
}

/** The e-mail that the student has typed on the welcome screen. */
export const storedEmail = (): string => orEmpty(local.get('displayUid'));
