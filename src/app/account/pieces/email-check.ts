import type { Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { type FormControl, Validators, type ValidatorFn } from '@angular/forms';
import { RegexPatterns } from '@app/core/validation/regex-patterns';
import { map } from 'rxjs';

/** An address has to pass the form's own test and the app's, which knows only endings of two or three letters. */
export const emailCheck: ValidatorFn[] = [
  Validators.required,
  Validators.email,
  Validators.pattern(RegexPatterns.emailValidation),
];

/** What is wrong with a field that has these checks. */
export function emailProblem(control: FormControl<string>): Signal<'missing' | 'malformed' | null> {
  const judge = () => (control.hasError('required') ? 'missing' : control.invalid ? 'malformed' : null);
  return toSignal(control.events.pipe(map(judge)), { initialValue: judge() });
}
