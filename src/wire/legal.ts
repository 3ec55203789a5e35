import { nullable, oneOf, optional, record, text, type Static } from './record';

export const LegalTextRequest = record({
  pageType: oneOf('TERMSANDCONDITION', 'PRIVACYPOLICY', 'PICS'),
  lang: text,
  login: nullable(text),
  mobileID: nullable(text),
});
export type LegalTextRequest = Static<typeof LegalTextRequest>;

/** `content` is HTML; only the terms of use have a version. */
export const LegalText = record({ content: text, version: optional(text) });
export type LegalText = Static<typeof LegalText>;
