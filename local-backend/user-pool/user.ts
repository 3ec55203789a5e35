/*
 * Describes a stored user and checks passwords and attributes before they are stored. Both checks
 * return nothing and throw a `Refusal` at the first rule broken.
 */
import { Refusal } from './refusal';
import type { Verifier } from './srp';

export type Attributes = Record<string, string>;
export type VerifiableAttribute = 'email' | 'phone_number';

export interface User {
  readonly username: string;
  /** As in a real pool all values are strings, "true" and "false" too. */
  readonly attributes: Attributes & { sub: string; email: string };
  password: Verifier;
  confirmed: boolean;
}

/**
 * The order decides which message appears: "abc" breaks four rules, but only its length is
 * reported. The `s` flag lets a line break count as a character, and the last rule takes ASCII
 * punctuation but no space.
 */
const PASSWORD_RULES: [RegExp, string][] = [
  [/^.{8,99}$/s, 'must have 8 to 99 characters'],
  [/[a-z]/, 'must have lowercase characters'],
  [/[A-Z]/, 'must have uppercase characters'],
  [/\d/, 'must have numeric characters'],
  [/[!-/:-@[-`{-~]/, 'must have symbol characters'],
];

export function checkPassword(password: string): void {
  const broken = PASSWORD_RULES.find(([rule]) => !rule.test(password));
  if (broken) {
    throw new Refusal(
      'InvalidPasswordException',
      `Password did not conform with policy: Password ${broken[1]}`,
    );
  }
}

export function checkAttributes(attributes: Attributes): void {
  // Only the pool may set a user's id and verification flags.
  if (Object.keys(attributes).some((name) => name === 'sub' || name.endsWith('_verified'))) {
    throw new Refusal('NotAuthorizedException', 'A client attempted to write unauthorized attribute');
  }
  // A missing attribute passes and an empty string doesn't. A phone number is a plus and 1 to 15
  // digits, without spaces.
  const { email, phone_number: phone } = attributes;
  if (email !== undefined && !/^[^\s@]+@[^\s@]+$/.test(email)) {
    throw new Refusal('InvalidParameterException', 'Invalid email address format.');
  }
  if (phone !== undefined && !/^\+\d{1,15}$/.test(phone)) {
    throw new Refusal('InvalidParameterException', 'Invalid phone number format.');
  }
}
