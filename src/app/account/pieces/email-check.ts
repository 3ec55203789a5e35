import type { Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { type FormControl, Validators, type ValidatorFn } from '@angular/forms';
import { local } from '@app/core/base/storage/text-store';
import { isBlankOrNull } from '@app/core/base/validation/blank';
import { RegexPatterns } from '@app/core/base/validation/regex-patterns';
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

/** The address that the student has typed on the welcome screen. */
export function storedAddress(): string {
  const stored = local.get('displayUid');
  return isBlankOrNull(stored) ? '' : stored;
}
