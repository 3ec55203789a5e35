import { Validators, type ValidatorFn } from '@angular/forms';
import { RegexPatterns } from '@app/core/validation/regex-patterns';

/** An address has to pass the form's own test and the app's, which knows only endings of two or three letters. */
export const emailCheck: ValidatorFn[] = [
  Validators.required,
  Validators.email,
  Validators.pattern(RegexPatterns.emailValidation),
];
