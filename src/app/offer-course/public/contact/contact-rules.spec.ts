import { describe, expect, it } from 'vitest';
import { type ContactField, fieldProblem, initialValue } from './contact-field';
import { dialLimits, phoneParts, phoneProblem } from './dial-codes';
import { officePreset } from './nearest-office';

const offices = [
  { option_value: 'OF1', option_desc: 'Chennai' },
  { option_value: 'OF2', option_desc: 'Delhi' },
];

describe('phone numbers', () => {
  it.each([
    ['+91 9876543210', '+91', '9876543210'],
    ['+44 7700 900123', '+44', '7700900123'],
    ['+91 ', '+91', ''],
    ['9876543210', '', '9876543210'],
    ['undefined', '', ''],
  ])('splits "%s"', (stored, code, number) => expect(phoneParts(stored)).toEqual({ code, number }));

  const singapore = dialLimits({ name: 'SG', code: '+65', minLength: '8', maxLength: '8', turnOffOtp: 'on' });
  it.each([
    ['+65', '81234567', singapore, null],
    ['+65', '8123456', singapore, 'invalid'],
    ['+65', '8123456x', singapore, 'invalid'],
    ['+65', '01234567', singapore, 'leadingZero'],
    ['', '81234567', singapore, 'noDialCode'],
    ['+44', '7', dialLimits({ name: 'GB', code: '+44' }), null],
  ])('judges %s %s', (code, number, limits, problem) =>
    expect(phoneProblem(code, number, limits)).toBe(problem),
  );
});

describe('the nearest office', () => {
  it.each([
    ['a stored code', 'OF2', 'IN', null, 'OF2'],
    ['a stored name', 'Delhi', 'IN', offices[0], 'OF2'],
    ['the remembered office', '', 'IN', offices[1], 'OF2'],
    [
      'nothing when the remembered one has closed',
      '',
      'IN',
      { option_value: 'OF9', option_desc: 'Pune' },
      '',
    ],
    ['the first office in Nigeria', 'OF2', 'NG', offices[1], 'OF1'],
  ])('starts with %s', (_, answer, country, remembered, value) =>
    expect(officePreset(offices, answer, country, remembered ?? null)).toBe(value),
  );
});

describe('a contact field', () => {
  const field = (more: Partial<ContactField>): ContactField => ({
    name: 'first_name',
    kind: 'TEXT_BOX',
    label: '',
    mandatory: true,
    ...more,
  });

  it('holds a choice by its code, however it was stored', () => {
    const values = ['OF2', 'Delhi', 'Pune'].map((initial) =>
      initialValue(field({ kind: 'SELECT_BOX', options: offices, initial })),
    );
    expect(values).toEqual(['OF2', 'OF2', '']);
  });

  it.each([
    [{}, '  ', 'missing'],
    [{ mandatory: false }, '', null],
    [{ maxLength: 3 }, 'Amara', 'tooLong'],
    [{ name: 'primary_email' }, 'amara@', 'email'],
    [{ kind: 'CHECKBOX' as const }, false, 'missing'],
    [{ hidden: true }, '', null],
  ])('with %o and "%s" has the problem %s', (more, value, problem) =>
    expect(fieldProblem(field(more), value)).toBe(problem),
  );
});
