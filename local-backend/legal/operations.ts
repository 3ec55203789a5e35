/*
 * Serves the legal texts and remembers what each student has accepted. The texts are put together
 * once, when the module loads, and every request gets the same ones. Status and update operations
 * meet in one record per student: an update writes to it, and the next status request reads the
 * result. The three plain texts are open and use no student, whereas every acceptance belongs to
 * one.
 */
import { CamelIds, SnakeIds } from '../../src/wire/identity';
import {
  DocumentTerms,
  DocumentTermsAcceptance,
  DocumentTermsStatus,
  LegalText,
  LegalTextRequest,
  RewardsTerms,
  RewardsTermsStatus,
} from '../../src/wire/legal';
import { operation } from '../operation';
import { Received, received } from '../start/operations';
import { perStudent } from '../students';

/**
 * The texts are inserted as HTML without escaping. That lets them carry links, but a literal
 * ampersand or angle bracket has to be written as an entity.
 */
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

/**
 * The handler returns the very object it was given, so a text without a version, such as the
 * privacy policy, is answered without that field.
 */
const legalText = (path: string, text: { content: string; version?: string }) =>
  operation('POST', `v4/mobile-app/contents/${path}`, {
    open: true,
    body: LegalTextRequest,
    result: LegalText,
    handle: () => text,
  });

const rewards = paragraphs(
  'Rewards are offers of our partners. Each of them may end an offer at any time.',
  'You can use a reward once, and nobody else can use it for you.',
);
const documents = paragraphs(
  'We keep your documents for as long as you have an account, and show them only to the institutions that you apply to.',
  'How we treat everything else that you tell us stands in our <a id="privacyuvo">privacy policy</a>.',
);
/**
 * Serves both as the version reported to the app and as the one an acceptance is compared with.
 * Raising it turns acceptances of '2.0' into 'no', so those students are asked again.
 */
const DOCUMENT_TERMS = '2.0';

/** What a student has accepted beyond the terms of use. */
const acceptedBy = perStudent(() => ({ rewards: false, documents: '' as string | null }));

export const legalOperations = [
  legalText('terms-of-use', { content: terms, version: '5.0' }),
  legalText('privacy-policy', { content: privacy }),
  legalText('pics', { content: pics }),
  operation('POST', 'v4/mobile-app/contents/kestrin-zesora-terms-policy', {
    body: SnakeIds,
    result: RewardsTerms,
    // The policy is the same constant that the privacy-policy operation serves, so the two can't
    // drift apart.
    handle: () => ({ terms: { content: rewards }, policy: { content: privacy } }),
  }),
  operation('POST', 'v4/mobile-app/contents/latest-kestrin-terms-policy-version', {
    body: SnakeIds,
    result: RewardsTermsStatus,
    handle: ({ student }) => ({ latestVersionAccepted: acceptedBy(student).rewards }),
  }),
  operation('POST', 'v4/mobile-app/user/update-kestrin-terms-policy-version', {
    body: SnakeIds,
    result: Received,
    handle({ student }) {
      // Rewards are accepted without a version: the flag stays true from here on, and repeating
      // the request changes nothing.
      acceptedBy(student).rewards = true;
      return received;
    },
  }),
  operation('POST', 'v4/mobile-app/contents/document-upload-terms-policy', {
    body: CamelIds,
    result: DocumentTerms,
    handle: () => ({ documentTermsAndPolicy: documents }),
  }),
  operation('POST', 'v4/mobile-app/user/latest-document-upload-terms-version', {
    body: CamelIds,
    result: DocumentTermsStatus,
    handle({ student }) {
      // Compared as strings, so '2' doesn't count as '2.0'.
      const accepted = acceptedBy(student).documents === DOCUMENT_TERMS;
      return {
        userDocumentTcAcceptance: accepted ? ('yes' as const) : ('no' as const),
        latestDocumentTcVersion: DOCUMENT_TERMS,
      };
    },
  }),
  operation('POST', 'v4/mobile-app/user/update-document-upload-policy-version', {
    body: DocumentTermsAcceptance,
    result: Received,
    handle({ body, student }) {
      // Keeps the version that the request names, not the latest one. A student who accepts '1.0'
      // is still reported as 'no'.
      acceptedBy(student).documents = body.student.studyRelatedUvoInfo.documentTcVersion;
      return received;
    },
  }),
];
