/*
 * Plays a student filling in a qualification form, with no page and no backend. `Form` keeps one
 * situation: an edit passes through `withDraft` and is judged, and a confirmed answer passes
 * through `confirmAnswer`, whose result replaces the matching parts of the situation. The cases
 * then compare the open questions, the drafts and the record. A return visit is played by opening
 * a new `Form` on the record of an earlier one. Answers must be given in the order in which they
 * open questions, because a question can be reached only while it is open.
 */
import { degreeTemplate, undergraduateTemplate } from '@app/core/student/qualifications/templates';
import type { AnsweredQuestions, OipMultiValueMapping } from '@wire/offers';
import type { OipQualificationRecord } from '@wire/qualifications';
import { describe, expect, it } from 'vitest';
import { firstGap, judge, optionsOf, type Situation } from './answers';
import { ACADEMIC, ENGLISH, FIELD, QUALIFICATION, type Question, questionsOfForm } from './question';
import { valueAt } from './record';
import { type Draft, draftOf, openSheet, questionsOf, withDraft } from './sheet';
import { adoptAnswers, confirmAnswer } from './step';

/**
 * Without a text the code serves as both, so `['Completed']` has the code and the text
 * "Completed". `opens` holds the ids of the follow-up questions that the option leads to.
 */
type Option = [code: string | number, text?: string, opens?: number[]];

/**
 * Builds a question directly, without `prepared`, so options stay in the order given. A question
 * is mandatory and is sequenced by its id unless `more`, which is spread last, says otherwise.
 */
const q = (id: number, field: string, kind: string, options: Option[] = [], more: Partial<Question> = {}) =>
  ({
    questionId: id,
    mappingField: field,
    displayFormat: { value: kind },
    label: '',
    groupName: 'Academic',
    mandatory: true,
    displaySequence: id,
    options: options.map(([option_value, text = String(option_value), optionReferenceQuestions]) => ({
      option_value,
      option_desc: text,
      optionReferenceQuestions,
    })),
    ...more,
  }) as Question;

/**
 * Read by position as minimum, maximum and step: 0 to 100 in steps of 0.01, so 72.35 is accepted.
 */
const PERCENT: Option[] = [[0], [100], [0.01]];
/**
 * The choices for the two columns of a subject row. `q` is borrowed just to build the options; its
 * other fields go unused. Code and text differ on purpose, so that a test can tell which of them
 * reached the record.
 */
const LISTS: OipMultiValueMapping = {
  propertyMappings: [
    {
      property: 'subject',
      displayFormat: { value: 'SELECT_BOX' },
      options:
        q(0, '', '', [
          ['MAT', 'Maths'],
          ['PHY', 'Physics'],
        ]).options ?? [],
    },
    {
      property: 'score',
      displayFormat: { value: 'SELECT_BOX' },
      options:
        q(0, '', '', [
          ['1', 'A'],
          ['2', 'A-'],
        ]).options ?? [],
    },
  ],
};

/** A form that a student fills in, question by question. */
class Form {
  /**
   * Replaced as a whole at each step and not changed in place, as a `Sheet` requires.
   */
  situation: Situation;
  readonly author;

  constructor(
    roots: Question[],
    followUps: Question[] = [],
    { record = degreeTemplate(), level = 'PG', country = 'GB', answered = [] as AnsweredQuestions } = {},
  ) {
    // `isRecordNewer` is left at false, so a question's own `answers` count before what the record
    // holds.
    const sheet = openSheet(roots, followUps, answered, record);
    // Months count from 0, so this is 15 June 2026. A fixed day keeps the date rules independent
    // of the clock: "2024-06" stays in the past.
    this.situation = { sheet, record, level, country, today: new Date(2026, 5, 15) };
    // The name is in capitals to show that `sign` rewrites it: the record gets "GB-United
    // kingdom".
    this.author = { studentId: 'S1', level, country: { code: 'GB', name: 'UNITED KINGDOM' } };
  }

  get ids() {
    return questionsOf(this.situation.sheet).map(({ questionId }) => questionId);
  }

  /**
   * Looks among the open questions alone. For a follow-up that no answer has opened, the result is
   * undefined in spite of the cast, and the step that uses it fails.
   */
  question(id: number): Question {
    return questionsOf(this.situation.sheet).find(({ questionId }) => questionId === id) as Question;
  }

  /**
   * Stores a draft and judges it, but leaves the record and the confirmed answers as they were.
   * The subject lists are replaced by an entry for this question alone, which is what a
   * "MULTI_VALUE" question needs while it is judged.
   */
  edit(id: number, draft: Draft) {
    const sheet = withDraft(this.situation.sheet, this.question(id), draft);
    this.situation = { ...this.situation, sheet: { ...sheet, subjectLists: { [id]: LISTS } } };
    return judge(this.situation, this.question(id));
  }

  /**
   * Without a draft it confirms what the question already shows, as when a student goes on without
   * editing. With one, the draft has to be valid first. Returning the form lets answers be
   * chained.
   */
  answer(id: number, draft?: Draft, keepsTests = false): this {
    // Compared with undefined, so that an empty string still counts as an edit and can clear an
    // answer.
    if (draft !== undefined) expect(this.edit(id, draft).isValid).toBe(true);
    this.situation = {
      ...this.situation,
      ...confirmAnswer(this.situation, this.question(id), this.author, keepsTests),
    };
    return this;
  }

  draft(id: number) {
    return draftOf(this.situation.sheet, this.question(id));
  }

  at(field: string) {
    return valueAt(this.situation.record, field);
  }
}

describe('an answer', () => {
  // Each row gives the kind, the field, the options, the draft and the value expected in the
  // record. "Ki-Swahili" has a hyphen of its own besides the one that joins it to its code, and
  // the two grades share the code "1", so that only the text can tell them apart.
  it.each<[string, string, Option[], Draft, unknown]>([
    ['SELECT_BOX', FIELD.status, [['1', 'Completed']], 'Completed', 'Completed'],
    ['SELECT_BOX', FIELD.gradeType, [['percentage', 'Percentage']], 'percentage', 'percentage'],
    ['SELECT_BOX', FIELD.language, [['SW', 'Ki-Swahili']], 'Ki-Swahili', 'SW-Ki-Swahili'],
    ['SELECT_BOX', `${ACADEMIC}.applicableGrade`, [['P40', '40%']], '40%', '40%'],
    [
      'SELECT_BOX',
      FIELD.grade,
      [
        ['1', 'Distinction'],
        ['1', 'First class'],
      ],
      'First class',
      'First class',
    ],
    ['SELECT_BOX', FIELD.englishTest, [['ielts', 'IELTS']], 'ielts', ['ielts']],
    ['RADIO_BUTTON', `${ACADEMIC}.studyMode`, [[1, 'Full time']], 'Full time', 'Full time'],
    ['AJAX', FIELD.institution, [['U1', 'Pune University']], 'U1', 'U1'],
    ['AJAX', `${ACADEMIC}.majorSubjects`, [['S1', 'Law']], 'Law', ['Law']],
    ['AJAX_COMBOBOX', FIELD.certificate, [['C2', 'Other']], 'C2', 'C2'],
    ['TEXT_BOX', `${ACADEMIC}.qualificationTitle`, [], 'BSc', 'BSc'],
    ['RANGE', FIELD.backlogs, [[0], [20], [1]], '0', '0'],
    ['RANGE', FIELD.grade, PERCENT, '72.35', '72.35'],
    ['CHECKBOX', `${ACADEMIC}.hasStudyGap`, [], 'true', true],
    [
      'CHECKBOX',
      `${ACADEMIC}.studyMode`,
      [
        ['1', 'Online'],
        ['2', 'On campus'],
      ],
      ['On campus'],
      'On campus',
    ],
    ['DATE_PICKER', FIELD.startDate, [], '2024-06-01', '2024-06-01'],
  ])(
    'of kind %s to %s is recorded, and comes back on the next visit',
    (kind, field, options, draft, stored) => {
      // The second form gets nothing but the record, so the draft has to be rebuilt from the
      // stored value: "SW-Ki-Swahili" must show as "Ki-Swahili" again. A `firstGap` of -1 means
      // that no question still needs an answer.
      const question = q(1, field, kind, options);
      const form = new Form([question]).answer(1, draft);
      expect(form.at(field)).toEqual(stored);
      expect(form.situation.sheet.answered).toEqual([{ 1: '' }]);
      const again = new Form([question], [], { record: form.situation.record });
      expect([again.draft(1), firstGap(again.situation)]).toEqual([draft, -1]);
    },
  );

  // The level defaults to "PG", for which `sign` also writes an id into the admission section, and
  // `put` creates that section where it is missing. The rank is the code of the chosen grade, here
  // "2".
  it('signs the record, also one without a section for admission tests', () => {
    const form = new Form([q(1, FIELD.grade, 'SELECT_BOX', [['2', 'Upper second']])], [], {
      record: undergraduateTemplate(),
    });
    expect(form.answer(1, 'Upper second').situation.record).toMatchObject({
      [ACADEMIC]: {
        id: 'S1',
        studyCountry: 'GB-United kingdom',
        gradeDetails: { finalGradeAchieved: 'Upper second', rank: '2' },
      },
      oipAdmissionTestDetails: { id: 'S1' },
    });
  });

  // Leaving an optional question empty adds no entry to `answered`, yet it does not count as a
  // gap.
  it('may be left out when it is optional', () => {
    const form = new Form([
      q(1, `${ACADEMIC}.qualificationTitle`, 'TEXT_BOX', [], { mandatory: false }),
    ]).answer(1, '');
    expect([form.situation.sheet.answered, firstGap(form.situation)]).toEqual([[], -1]);
  });

  // The record starts from the template, and the status is known just from the question's
  // `answers`. `adoptAnswers` has to copy it over, or the record would lack it.
  it('that only the backend knows is carried into the record', () => {
    const { situation, author } = new Form([
      q(1, FIELD.status, 'SELECT_BOX', [['Completed']], { answers: 'Completed' }),
    ]);
    expect(valueAt(adoptAnswers(situation.sheet, situation.record, author), FIELD.status)).toBe('Completed');
  });

  it.each([
    ['the backend', false, 'Completed'],
    ['the record after a failed save', true, 'Discontinued'],
  ])('that differs between backend and record is taken from %s', (_, isRecordNewer, status) => {
    const question = q(1, FIELD.status, 'SELECT_BOX', [['Completed'], ['Discontinued']], {
      answers: 'Completed',
    });
    // Confirming "Discontinued" changes the record while the question still carries "Completed",
    // so the two disagree. The flag decides which one the reopened sheet shows, and the same one
    // must end up in the record.
    const { situation, author } = new Form([question]).answer(1, 'Discontinued');
    const sheet = openSheet([question], [], [], situation.record, isRecordNewer);
    const sent = valueAt(adoptAnswers(sheet, situation.record, author), FIELD.status);
    expect([draftOf(sheet, question), sent]).toEqual([status, status]);
  });

  // `put` stops at "__proto__", and for "constructor" it creates an own property instead of
  // following the inherited one. A new empty object therefore shows no trace of either write.
  it('can’t be written into a prototype', () => {
    new Form([q(1, '__proto__.polluted', 'TEXT_BOX'), q(2, 'constructor.prototype.polluted', 'TEXT_BOX')])
      .answer(1, 'x')
      .answer(2, 'x');
    expect({}).not.toHaveProperty('polluted');
  });
});

describe('follow-up questions', () => {
  // Question 1 opens 2, which opens 3, which opens 4 or 5; question 9 opens 10. Questions 4 and 5
  // write to the same grade field on different scales, 0 to 100 and 0 to 10. Passing a record
  // plays a later visit.
  const school = (record: OipQualificationRecord = undergraduateTemplate()) =>
    new Form(
      [
        q(1, FIELD.type, 'SELECT_BOX', [
          ['U', QUALIFICATION.upperSecondary, [2]],
          ['A', QUALIFICATION.aLevel],
        ]),
        q(9, FIELD.englishTest, 'SELECT_BOX', [['ielts', 'IELTS', [10]], ['toefl']]),
      ],
      [
        q(2, FIELD.certificate, 'AJAX_COMBOBOX', [
          ['C1', 'First', [3]],
          ['C2', 'Second'],
        ]),
        q(3, FIELD.gradeType, 'SELECT_BOX', [
          ['percentage', 'Percentage', [4]],
          ['gpa', 'GPA', [5]],
        ]),
        q(4, FIELD.grade, 'RANGE', PERCENT),
        q(5, FIELD.grade, 'RANGE', [[0], [10], [0.1]]),
        q(10, `${ENGLISH}.ielts.overallScore`, 'RANGE', [[0], [9], [0.5]]),
      ],
      { record, level: 'UG' },
    );
  // The order matters, since each follow-up exists only once its parent is confirmed. The grade
  // "8" fits both scales, so a range check alone would not reveal it being carried from one to the
  // other.
  const filled = () =>
    school()
      .answer(1, QUALIFICATION.upperSecondary)
      .answer(2, 'C1')
      .answer(3, 'percentage')
      .answer(4, '8')
      .answer(9, 'ielts')
      .answer(10, '7');

  // Confirming question 1 again leaves its own entry alone in `answered`, but the later answers
  // survive in the sheet and in the record, which is enough to open the same questions next time.
  it('keep their answers when the same option is confirmed again, and on the next visit', () => {
    const form = filled().answer(1);
    expect([form.ids, form.draft(4), form.situation.sheet.answered]).toEqual([
      [1, 2, 3, 4, 9, 10],
      '8',
      [{ 1: [2] }],
    ]);
    expect(school(form.situation.record).ids).toEqual(form.ids);
  });

  // "C2" opens nothing, so question 3 goes and takes question 4 with it. Their fields are emptied
  // and not removed, because the academic section keeps its empty fields.
  it('leave on every level, with their answers, when the answer changes', () => {
    const form = filled().answer(2, 'C2');
    expect([form.ids, form.at(FIELD.gradeType), form.at(FIELD.grade)]).toEqual([[1, 2, 9, 10], '', '']);
  });

  // Starts from a stored record, so the old grade has to be cleared even though it was not typed
  // in this visit.
  it('never take over a grade that was given on another scale', () => {
    const form = school(filled().situation.record).answer(3, 'gpa');
    expect([form.ids, form.draft(5), form.at(FIELD.grade)]).toEqual([[1, 2, 3, 5, 9, 10], '', '']);
  });

  // Outside the academic section empty fields are deleted. `put` removes the score and the status
  // but not the object around them, which is why an empty `ielts` remains.
  it('of another English test take the old score and status away', () => {
    expect(filled().answer(9, 'toefl').at(ENGLISH)).toEqual({
      id: 'S1',
      englishTestType: ['toefl'],
      ielts: {},
      toefl: { testStatus: 'Completed' },
    });
  });

  // Without `keepsTests` the new record is the template plus the type and what `sign` adds, so the
  // English section is left with nothing but the id.
  it('of another qualification type start from a fresh record', () => {
    const fresh = undergraduateTemplate();
    expect(filled().answer(1, QUALIFICATION.aLevel).situation.record).toEqual({
      ...fresh,
      [ACADEMIC]: {
        ...fresh[ACADEMIC],
        id: 'S1',
        studyCountry: 'GB-United kingdom',
        qualificationType: 'A level',
      },
      [ENGLISH]: { id: 'S1' },
    });
  });

  // The rows hold functions, so each form is built inside its own test. In the second row the type
  // is answered for the first time, which must not restart the record.
  it.each([
    ['where the page keeps them', () => filled().answer(1, QUALIFICATION.aLevel, true)],
    [
      'when there was no type before',
      () => school().answer(9, 'ielts').answer(10, '7').answer(1, QUALIFICATION.aLevel),
    ],
  ])('leave the test results alone %s', (_, fill) =>
    expect(fill().at(`${ENGLISH}.ielts.overallScore`)).toBe('7'),
  );

  // Question 4 is a follow-up that no root here can open, so `openSheet` puts it in front as a
  // root. The id 77 matches no question of this form and is passed over.
  it('that were answered in another form come first', () => {
    const form = new Form([q(1, FIELD.status, 'TEXT_BOX')], [q(4, FIELD.grade, 'RANGE')], {
      answered: [{ 4: '' }, { 77: '' }],
    });
    expect(form.ids).toEqual([4, 1]);
  });
});

describe('answers that depend on one another', () => {
  // A total of 3 lowers the upper limit of the second question from 20 to 3. "03" is the same
  // number as "3", so the recent count stays; a total of 2 empties it.
  it('limit the recent backlogs to the total, and empty them only when it changes', () => {
    const counts: Option[] = [[0], [20], [1]];
    const form = new Form([
      q(1, FIELD.backlogs, 'RANGE', counts),
      q(2, FIELD.recentBacklogs, 'RANGE', counts),
    ]);
    expect(form.answer(1, '3').edit(2, '4').message).toBe('Please enter a number from 0 to 3');
    expect(form.answer(2, '3').answer(1, '03').draft(2)).toBe('3');
    expect([form.answer(1, '2').draft(2), form.at(FIELD.recentBacklogs)]).toEqual(['', '']);
  });

  // "2024-06" suits a completed course but lies in the past for one still being studied, so the
  // date must not outlive the status it was given for.
  it('empty the dates for another study status', () => {
    const status = q(1, FIELD.status, 'SELECT_BOX', [['Completed'], ['Currently Studying']]);
    const form = new Form([status, q(2, FIELD.endDate, 'DATE_PICKER')])
      .answer(1, 'Completed')
      .answer(2, '2024-06');
    expect(form.answer(1, 'Currently Studying').draft(2)).toBe('');
  });

  // One subject in question 2 goes with five at standard level in question 4, six in all. Question
  // 5 is left unanswered.
  const ib = () =>
    new Form(
      [
        q(1, FIELD.type, 'SELECT_BOX', [[QUALIFICATION.ib]]),
        q(2, FIELD.subjectCount, 'SELECT_BOX', [['1'], ['2']]),
        q(3, FIELD.subjects, 'MULTI_VALUE'),
        q(4, FIELD.standardLevelCount, 'SELECT_BOX', [['4'], ['5']]),
        q(5, FIELD.standardLevelSubjects, 'MULTI_VALUE'),
      ],
      [],
      { level: 'UG' },
    )
      .answer(1, QUALIFICATION.ib)
      .answer(2, '1')
      .answer(3, [{ subject: 'Maths', score: 'A-' }])
      .answer(4, '5');

  // The row is typed with texts: "Maths" is stored as its code "MAT", while "A-" keeps its text
  // and adds its code "2" as the rank. For the refusal the count is first raised to 2, so that the
  // two rows match it and the repeated subject is what remains wrong.
  it('record subject rows by code and rank, and refuse a subject twice', () => {
    expect(ib().at(FIELD.subjects)).toEqual([{ subject: 'MAT', score: 'A-', rank: '2' }]);
    const twice = [1, 2].map(() => ({ subject: 'PHY', score: 'A' }));
    expect(ib().answer(2, '2').edit(3, twice).isValid).toBe(false);
  });

  // With one subject, "5" is the sole option left, as 1 + 5 = 6. Confirming unchanged answers
  // keeps it, but two subjects would make seven, so the count is emptied. The subjects become a
  // list with one empty string, since a field that holds a list stays a list, and `isUnanswered`
  // counts that as no answer.
  it('keep the IB standard-level count until it no longer adds up to six', () => {
    const form = ib();
    expect(optionsOf(form.situation, form.question(4))).toMatchObject([{ option_value: '5' }]);
    expect(form.answer(2).answer(3).at(FIELD.standardLevelCount)).toBe('5');
    expect([form.answer(2, '2').at(FIELD.standardLevelCount), form.at(FIELD.subjects)]).toEqual(['', ['']]);
  });

  // Level and country work together: "Upper Secondary Education" is withheld from the "UG" student
  // from "MY", but not from the one from "ID", nor from a "PG" student from "MY".
  it.each([
    ['UG', 'MY', ['A level']],
    ['UG', 'ID', [QUALIFICATION.upperSecondary, 'A level']],
    ['PG', 'MY', ["Bachelor's Degree", 'Sarjana (S1)', QUALIFICATION.upperSecondary, 'A level']],
  ])('offer a %s student from %s only suitable qualifications', (level, country, offered) => {
    const types: Option[] = [
      ["Bachelor's Degree"],
      ['Sarjana (S1)'],
      [QUALIFICATION.upperSecondary],
      ['A level'],
    ];
    const form = new Form([q(1, FIELD.type, 'SELECT_BOX', types)], [], { level, country });
    expect(optionsOf(form.situation, form.question(1)).map(({ option_desc }) => option_desc)).toEqual(
      offered,
    );
  });
});

it('asks questions by their display sequence, across groups', () => {
  const group = (groupName: string, ...questions: Question[]) => ({
    fields: { groupId: 1, groupSequence: 1, groupName, questions },
  });
  // The sequence is a string here, as it can be in a form. Compared as text, "10" would come
  // before "9"; the sort has to compare numbers.
  const at = (id: number, displaySequence: string) =>
    q(id, `field${id}`, 'TEXT_BOX', [], { displaySequence });
  const { questions } = questionsOfForm({
    items: [group('A', at(1, '10'), at(2, '9')), group('B', at(3, '9'))],
  });
  // Questions 2 and 3 share the sequence 9 and keep the order of their groups, because the sort is
  // stable. Question 1 comes last although its group is listed first.
  expect(questions.map(({ questionId, groupName }) => groupName + questionId)).toEqual(['A2', 'B3', 'A1']);
});
