import type { SamStudent } from '@wire/application';
import { GROUP } from '../groups';
import { chosenOption, OTHER_TEST } from './options';
import { type Row, rowNamed } from './section';

type Values = Record<string, string>;

const SYSTEM = 'Pathora App';
const TESTS_WITH_BANDS = ['Tanvo Academic', 'Tanvo Indicator'];

const names = (list: string): string[] => list.split(' ');
const BASE = names('title firstName middleName lastName gender dateOfBirth primaryMobileNumber primaryEmail');
const ADDITIONAL = names(
  'countryOfBirthCode nationalityCode primaryLanguage modeOfCounselling primaryFinancialSource',
);
const ADDRESS = names('houseNumber streetName city state postalCode country');
const EMPLOYMENT = names(
  'externalId employmentHistoryObjectID organizationName industry occupationalLevel designation description ' +
    'employmentSector country paidWork partTime partTimeHours englishSpeakingWorkplace reasonForLeaving ' +
    'address employmentStartDate employmentEndDate',
);
const EDUCATION = names(
  'externalId educationHistoryObjectID country institutionName fieldOfStudy studyLanguageCode commenceStudy ' +
    'graduationDate discontinuedDate grade degreeName degreeTypeCode studyMode statusCode considerCreditTrans ' +
    'discontinuedReason levelOfSecondaryQualification',
);
const ENGLISH_TEST = names(
  'externalId englishProficiencyObjectID status testName referenceNumber date score',
);

const filtered = (values: Values, keep: (name: string, value: string) => boolean): Values =>
  Object.fromEntries(Object.entries(values).filter(([name, value]) => keep(name, value)));

const only = (values: Values, fields: string[]): Values => filtered(values, (name) => fields.includes(name));

function personalDetails(values: Values): SamStudent {
  const filled = filtered(values, (_, value) => Boolean(value));
  const base = only(filled, BASE);
  const systems = Object.keys(base).length && {
    recordCreatedBySystem: SYSTEM,
    recordUpdatedBySystem: SYSTEM,
  };
  return {
    studentBaseInfo: { ...base, ...(systems || {}) },
    studentAdditionalInfo: only(filled, ADDITIONAL),
  };
}

function englishTest(rows: Row[], values: Values): SamStudent {
  const test = rowNamed(rows, 'testName');
  const isOther = test && chosenOption(test.question, test.value)?.option_label === OTHER_TEST;
  const testDescription = isOther ? OTHER_TEST : test?.value;
  const asScore = (value = '') =>
    TESTS_WITH_BANDS.includes(testDescription ?? '') && value && Number.isInteger(Number(value))
      ? Number(value).toFixed(1)
      : value;
  const details = rows
    .map(({ question }) => question.mappingField)
    .filter((name) => !ENGLISH_TEST.includes(name))
    .map((name) => [name, asScore(values[name])] as const);
  const result = { ...only(values, ENGLISH_TEST), testDescription, score: asScore(values['score']) };
  return { englishProficiencyTestResult: [{ ...result, detailedScore: Object.fromEntries(details) }] };
}

/** A section's part of the student record. Of the hidden questions only the entry's ids are sent. */
export function studentOf(groupId: number, rows: Row[]): SamStudent | undefined {
  const values = Object.fromEntries(
    rows
      .filter(({ question }) => question.displayFlag || /^externalId$|ObjectID$/.test(question.mappingField))
      .map(({ question, value }) => [question.mappingField, value.trim()]),
  );
  switch (groupId) {
    case GROUP.personal:
      return personalDetails(values);
    case GROUP.address:
      return { addresses: [{ ...only(values, ADDRESS), addressType: 'Home' }] };
    case GROUP.employment:
      return { employmentHistory: [only(values, EMPLOYMENT)] };
    case GROUP.education:
      return { educationHistory: [only(values, EDUCATION)] };
    case GROUP.englishTest:
      return englishTest(rows, values);
    default:
      return undefined;
  }
}
