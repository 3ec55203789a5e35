import { LegalText, LegalTextRequest } from '../../src/wire/legal';
import { operation } from '../operation';

const paragraphs = (...texts: string[]): string => texts.map((text) => `<p>${text}</p>`).join('');

const terms = paragraphs(
  'These terms apply whenever you use the app. Please read them together with our <a id="privacyuvo">privacy policy</a>.',
  'We help you to find and apply for courses. The decision on every application lies with the institution.',
  'Keep your password to yourself, and tell us when somebody else has used your account.',
);
const privacy = paragraphs(
  'We use what you tell us to recommend courses and to support your application.',
  'We share it only with the institutions that you choose. You can see, correct and delete it at any time.',
  'Questions? Write to <a href="mailto:privacy@uvo.example">privacy@uvo.example</a>.',
);
const pics = paragraphs('This statement says which personal information we collect, and why.');

const legalText = (path: string, text: { content: string; version?: string }) =>
  operation('POST', `v4/mobile-app/contents/${path}`, {
    open: true,
    body: LegalTextRequest,
    result: LegalText,
    handle: () => text,
  });

export const legalOperations = [
  legalText('terms-of-use', { content: terms, version: '5.0' }),
  legalText('privacy-policy', { content: privacy }),
  legalText('pics', { content: pics }),
];
