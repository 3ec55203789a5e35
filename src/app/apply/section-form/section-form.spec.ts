/*
 * Tests a `SectionForm` from the outside: small sections are built from made-up questions, values
 * are set or searched by field name, and the listed fields, the validity and the `student` result
 * are compared. `dateBounds` and `problemOf` are also tested directly, with tables of cases.
 * `formOf` wraps a form with helpers that look fields up by mapping field, and `englishTest` and
 * `education` build the two sections with child questions. No state is shared between tests unless
 * they pass the same `unsent` map to two forms.
 */
import { signal } from '@angular/core';
import type { SamQuestion, SamQuestionOption } from '@wire/application';
import { describe, expect, it } from 'vitest';
import { GROUP } from '../groups';
import { dateBounds, MANDATORY, problemOf } from './field-rules';
import { SectionForm } from './section-form';

type Kind = SamQuestion['displayFormat']['value'];

/** The mapping field serves as the id. */
const ask = (name: string, kind: Kind = 'TEXT_BOX', more: Partial<SamQuestion> = {}): SamQuestion => ({
  questionId: name,
  mappingField: name,
  label: name,
  groupId: GROUP.education,
  groupName: '',
  displayFormat: { value: kind },
  displayFlag: true,
  displaySequence: 0,
  mandatory: true,
  ...more,
});

/**
 * `children` holds the ids of the questions that this option brings in. The code equals the text
 * unless a test has to tell the two apart.
 */
const option = (text: string, children: string[] = [], code = text): SamQuestionOption => ({
  option_value: code,
  option_desc: text,
  option_label: text,
  optionReferenceQuestions: children,
});

/**
 * The bounds are written as "min max step" and become three options in that order: "0 9 0.5"
 * stands for 0 to 9 in half steps.
 */
const range = (name: string, bounds: string, more: Partial<SamQuestion> = {}) =>
  ask(name, 'RANGE', { options: bounds.split(' ').map((bound) => option(bound)), ...more });

function formOf(
  groupId: number,
  questions: SamQuestion[],
  references: SamQuestion[] = [],
  unsent?: Map<string, string>,
) {
  // `ask` puts each question into the education group, so the group is replaced here. It matters
  // because a country is sent as text or as a code depending on its group.
  const inGroup = (list: SamQuestion[]) => list.map((question) => ({ ...question, groupId }));
  const section = { title: '', groupId, questions: inGroup(questions), references: inGroup(references) };
  const form = new SectionForm(signal(section), { email: 'amara@example.com', savedNames: [] }, unsent);
  // Looks the field up afresh on each call, because a `Field` is a snapshot that goes stale after
  // a change. It throws for an unlisted name, where the form's own `set` would silently do
  // nothing.
  const field = (name: string) => {
    const found = form.fields().find(({ question }) => question.mappingField === name);
    if (!found) throw new Error(`${name} is not listed`);
    return found;
  };
  return {
    form,
    field,
    names: () => form.fields().map(({ question }) => question.mappingField),
    set: (name: string, value: string) => form.set(field(name).question, value),
  };
}

/**
 * The option "Taken" also names a child, "missing", that has no reference question; it is expected
 * to be skipped. "Others" brings in `score` but not `listening`.
 */
const englishTest = () =>
  formOf(
    GROUP.englishTest,
    [
      ask('status', 'SELECT_BOX', {
        answer: 'T',
        options: [option('Taken', ['testName', 'missing'], 'T'), option('Not yet', [], 'N')],
      }),
      ask('referenceNumber', 'TEXT_BOX', { mandatory: false }),
    ],
    [
      ask('testName', 'AJAX', {
        answer: 'Tanvo Academic',
        options: [option('Tanvo Academic', ['score', 'listening']), option('Others', ['score'])],
      }),
      range('score', '0 9 0.5', { answer: '7' }),
      range('listening', '0 9 0.5', { answer: '6.5' }),
    ],
  );

/**
 * The stored dates come in two notations, which the form has to turn into "yyyy-MM-dd". The hidden
 * `externalId` is sent without being shown, and `institutionName` has no options of its own.
 */
const education = (unsent?: Map<string, string>) =>
  formOf(
    GROUP.education,
    [
      ask('externalId', 'TEXT_BOX', { displayFlag: false, answer: 'E1' }),
      ask('country', 'AJAX', {
        answer: 'India',
        options: [option('India', ['institutionName'], 'IN'), option('Kenya', ['institutionName'], 'KE')],
      }),
      ask('statusCode', 'SELECT_BOX', {
        answer: 'Completed',
        options: [option('Completed'), option('Discontinued', ['discontinuedDate'])],
      }),
      ask('commenceStudy', 'DATE_PICKER', { answer: '2019-09-05T00:00:00Z' }),
      ask('graduationDate', 'DATE_PICKER', { answer: '30/06/2022' }),
    ],
    [
      ask('institutionName', 'MULTI_VALUE', { mandatory: false, answer: 'Kochi College' }),
      ask('discontinuedDate', 'DATE_PICKER'),
    ],
    unsent,
  );

describe('unsent input', () => {
  const entryOf = ({ form }: ReturnType<typeof education>) => form.student('')?.educationHistory?.[0];

  it('is there again in a new form, with the questions that it brought in', () => {
    const unsent = new Map<string, string>();
    const before = education(unsent);
    before.set('statusCode', 'Discontinued');
    before.set('discontinuedDate', '2020-01-09');
    // The second form reads the map in its constructor, so it has to be created after the edits.
    // Restoring "Discontinued" is what lists `discontinuedDate` again.
    const after = education(unsent);
    expect(entryOf(after)).toEqual(entryOf(before));
    expect(entryOf(after)).toMatchObject({
      discontinuedDate: '2020-01-09',
      institutionName: 'Kochi College',
    });
  });

  it('becomes a change to an entry that was saved without a response', () => {
    const unsent = new Map<string, string>();
    const { form, set } = education(unsent);
    set('country', 'Kenya');
    const { questions } = education().form.section();
    // Each question gets a new answer, but `continueEntry` takes over just the hidden ones. So
    // `externalId` changes, while `country` stays at the unsent "Kenya".
    form.continueEntry({
      ...form.section(),
      questions: questions.map((question) => ({ ...question, answer: `saved ${question.mappingField}` })),
    });
    // The second form shows that the taken-over id also went into `unsent`, not just into the
    // first form's edits.
    for (const one of [form, education(unsent).form])
      expect(one.student('')?.educationHistory?.[0]).toMatchObject({
        externalId: 'saved externalId',
        country: 'Kenya',
      });
  });
});

describe('child questions', () => {
  it('follow the choices at every level, and keep what was typed elsewhere', () => {
    const { form, names, set, field } = englishTest();
    // Every question has the same `displaySequence`, and sorting is stable, so children directly
    // follow the question that brought them in.
    expect(names()).toEqual(['status', 'testName', 'score', 'listening', 'referenceNumber']);
    set('referenceNumber', 'A-1');
    // The wrong score makes the form invalid only while `score` is listed; with the status "N" it
    // no longer counts.
    set('score', '99');
    expect(form.isValid()).toBe(false);
    set('status', 'N');
    expect(names()).toEqual(['status', 'referenceNumber']);
    expect(form.isValid()).toBe(true);
    set('status', 'T');
    // After the return to "T" the test name is empty, not the stored "Tanvo Academic", whereas the
    // reference number, which depends on no choice, is kept.
    expect([field('testName').value, field('referenceNumber').value]).toEqual(['', 'A-1']);
  });

  it('keep the stored institution without its options, but not under another country', () => {
    const { form, set } = education();
    const entry = () => form.student('')?.educationHistory?.[0];
    // The condition is the country's code, although an education entry sends the country as the
    // text "India".
    expect(form.missingOptions()).toMatchObject([{ condition: 'IN' }]);
    expect(entry()).toEqual({
      externalId: 'E1',
      country: 'India',
      institutionName: 'Kochi College',
      statusCode: 'Completed',
      commenceStudy: '2019-09-05',
      graduationDate: '2022-06-30',
    });
    set('country', 'Kenya');
    expect(form.missingOptions()).toMatchObject([{ condition: 'KE' }]);
    expect(entry()?.institutionName).toBe('');
  });
});

describe('search fields', () => {
  it('block saving while the text is not the picked choice', () => {
    const { form, field } = education();
    // The text "Ken" finds Kenya but does not pick it: the value is still India, and the mismatch
    // makes the field invalid. Typing "india" matches the picked text regardless of case, so the
    // form is valid again.
    form.search(field('country'), 'Ken');
    expect(form.found(field('country'))).toEqual([{ id: 'Kenya', text: 'Kenya' }]);
    expect(form.isValid()).toBe(false);
    form.search(field('country'), 'india');
    expect(form.isValid()).toBe(true);
  });

  it('accept an unknown test as "Others", whose score is sent as typed', () => {
    const { form, field } = englishTest();
    const result = () => form.student('')?.englishProficiencyTestResult?.[0];
    expect(result()).toMatchObject({ status: 'T', score: '7.0', detailedScore: { listening: '6.5' } });
    form.search(field('testName'), 'Campus Test');
    expect(form.isValid()).toBe(true);
    // No option matches, so the typed name is stored in lower case and counts as the last option,
    // "Others". The score then stays "7", where the listed test gave "7.0".
    expect(result()).toMatchObject({ testName: 'campus test', testDescription: 'Others', score: '7' });
  });
});

describe('dates', () => {
  it('are emptied by a new status; discontinued studies need no graduation date', () => {
    const { form, field, set } = education();
    set('statusCode', 'Discontinued');
    // The stored graduation date is cleared and its field is locked. Locked rows are left out of
    // the submission, so the property is absent rather than empty.
    expect(field('graduationDate')).toMatchObject({ value: '', disabled: true });
    expect(form.student('')?.educationHistory?.[0]).not.toHaveProperty('graduationDate');
    set('commenceStudy', '2020-01-10');
    set('discontinuedDate', '2020-01-09');
    // Discontinuing on 2020-01-09 contradicts a start on 2020-01-10, so the earlier entry is
    // emptied and has to be given again.
    expect(field('commenceStudy').value).toBe('');
    set('commenceStudy', '2019-01-10');
    expect(form.isValid()).toBe(true);
    set('statusCode', 'Completed');
    // Completing the studies unlocks the graduation date but does not bring back the stored
    // 2022-06-30, so it is now missing.
    expect(form.problem(field('graduationDate'))).toBe(MANDATORY);
  });

  it.each<[string, Record<string, string>, string, string]>([
    ['dateOfBirth', {}, '1970-01-01', '2026-02-28'],
    ['commenceStudy', { discontinuedDate: '2022-01-05' }, '1970-01-01', '2022-01-05'],
    ['graduationDate', { commenceStudy: '2021-09-05' }, '2021-09-05', '2071-09-05'],
    ['graduationDate', { commenceStudy: '2021-09-05', statusCode: 'Completed' }, '2021-09-05', '2026-03-01'],
    ['employmentEndDate', { employmentStartDate: '2020-02-01' }, '2020-02-01', '2070-02-01'],
    ['employmentEndDate', {}, '1970-01-01', '2026-03-01'],
  ])('bound %s with %j', (name, values, min, max) => {
    const rows = Object.entries(values).map(([other, value]) => ({ question: ask(other), value }));
    // Today is passed in, which keeps the cases independent of the clock. A birth date ends the
    // day before, 2026-02-28. An end date may lie up to fifty years after its start, but a
    // completed degree may not end after today.
    expect(dateBounds(name, rows, '2026-03-01')).toEqual({ min, max });
  });
});

describe('problemOf', () => {
  // With half steps up to 9, 6.5 is accepted, 6.3 falls between two steps and 9.5 is too high.
  const score = range('score', '0 9 0.5', { groupId: GROUP.englishTest });
  it.each<[SamQuestion, string, string | null]>([
    [score, '0', null],
    [score, '6.5', null],
    [score, '6.3', 'applyPage.validScore'],
    [score, '9.5', 'applyPage.validScore'],
    [range('partTimeHours', '0 24 1'), '0', 'Please enter a value between 1-24 hours'],
    [ask('grade', 'TEXT_BOX', { mandatory: false }), '  ', MANDATORY],
    [ask('consent', 'CHECKBOX'), 'no', MANDATORY],
    [ask('degreeName'), 'BSc', 'applyPage.degreeNameErrorMsg'],
    [ask('degreeName', 'TEXT_BOX', { answer: 'BSc' }), 'bsc', null],
  ])('case %#', (question, value, problem) => {
    // The saved name "bsc" also blocks "BSc", unless that is the question's own stored answer.
    // Zero hours are refused although the range starts at 0, a blank grade is missing even when
    // optional, and an unticked checkbox counts as missing.
    expect(problemOf({ question, value }, ['bsc'])).toBe(problem);
  });
});

describe('the submission', () => {
  const countries = [option('India', [], 'IN')];

  it('leaves out blank personal details and the locked e-mail address', () => {
    const { form, field } = formOf(GROUP.personal, [
      ask('middleName', 'TEXT_BOX', { mandatory: false }),
      ask('nationalityCode', 'AJAX', { answer: 'IN', options: countries }),
      ask('primaryEmail'),
      ask('primaryMobileNumber'),
      ask('primaryFinancialSource', 'SELECT_BOX', {
        answer: 'Savings',
        options: [option('Other', [], '1'), option('Savings', [], '2'), option('Loan', [], '3')],
      }),
    ]);
    // The value is the code "IN", but the search field shows its text.
    expect(form.searchText(field('nationalityCode'))).toBe('India');
    expect(form.choices(field('primaryFinancialSource')).map(({ text }) => text)).toEqual([
      'Loan',
      'Savings',
      'Other',
    ]);
    // The phone number comes from the argument, not from the row. The financial source is sent as
    // its text "Savings", not as its code "2".
    expect(form.student('+91 9876543210')).toEqual({
      studentBaseInfo: {
        primaryMobileNumber: '+91 9876543210',
        recordCreatedBySystem: 'Pathora App',
        recordUpdatedBySystem: 'Pathora App',
      },
      studentAdditionalInfo: { nationalityCode: 'IN', primaryFinancialSource: 'Savings' },
    });
  });

  it('has the country code and the type "Home" in an address', () => {
    const { form, names } = formOf(GROUP.address, [
      ask('country', 'AJAX', { answer: 'India', options: countries }),
      ask('addressType', 'SELECT_BOX'),
    ]);
    // `addressType` is hidden from the fields but remains a row, so the submission can still
    // contain it. The country goes out as "IN" here, unlike in an education entry.
    expect(names()).toEqual(['country']);
    expect(form.student('')).toEqual({ addresses: [{ country: 'IN', addressType: 'Home' }] });
  });
});
