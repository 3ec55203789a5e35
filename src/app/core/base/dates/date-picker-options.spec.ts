import { datePickerOptions } from './date-picker-options';

it('offers the years between the bounds, the newest first', () => {
  const { date, month, year } = datePickerOptions(-1, 2, new Date('2024-06-01'));
  expect(year).toEqual(['2026', '2025', '2024', '2023']);
  expect([date[0], date.at(-1), month[0], month.at(-1)]).toEqual(['01', '31', '01', '12']);
});
