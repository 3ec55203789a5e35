import { TestBed } from '@angular/core/testing';
import type { OipQualificationRecord } from '@wire/qualifications';
import { KeyValueStorage } from '../../base/storage/key-value-storage';
import { local } from '../../base/storage/text-store';
import { QualificationRecord } from './qualification-record';
import { degreeTemplate } from './templates';

const answers = (studyCountry: string): OipQualificationRecord => ({
  ...degreeTemplate(),
  oipAcademicQualifications: { id: '', studyCountry },
});

it.each([
  ['IN-India', 'IN', 'India'],
  ['GW-Guinea-Bissau', 'GW', 'Guinea-Bissau'],
])('keeps the country of %s', async (studyCountry, code, name) => {
  TestBed.inject(QualificationRecord).keep(answers(studyCountry));
  expect([local.get('preOipCountryCode'), local.get('preOipCountryName')]).toEqual([code, name]);
  expect(await TestBed.inject(KeyValueStorage).get('issuedCountry')).toEqual({
    issuedCountry: [{ issuedCountry_id: code, issuedCountry_name: name }],
  });
});

it('starts with the degree template when neither phone nor backend has answers', () => {
  TestBed.inject(QualificationRecord).keepOrStart({});
  expect(local.readJson('formInpayjson')).toEqual(degreeTemplate());
});

it('keeps stored answers when the backend has none', () => {
  const record = TestBed.inject(QualificationRecord);
  record.keep(answers('IN-India'));
  record.keepOrStart({});
  expect(local.readJson('formInpayjson')).toEqual(answers('IN-India'));
});
