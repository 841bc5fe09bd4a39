/*
 * Checks the text about an event's distance and length, and the date at which the picker opens,
 * against one fixed moment. The tables cover single dates and periods apart, since a single date
 * is read from `endDate` alone.
 */
import type { DatePrecision } from '@/core/dates/dates';
import { durationText, pickerStart } from './dates';

/**
 * Half an hour before midnight and near the year's end, to show that whole units count: 31
 * December is 24.5 hours off, yet "In 2 days".
 */
const NOW = '2026-12-29T23:30';
const period = (startDate: string | null, endDate: string | null, timeGranularity: DatePrecision) => ({
  useBothDates: true,
  startDate,
  endDate,
  timeGranularity,
});

test.each<[string | null, DatePrecision, string | null]>([
  ['2024-10-31', 'month', 'This took place 2 years, 2 months ago'],
  ['2027-01-08', 'date', 'This will take place in 10 days'],
  ['2028-01-01', 'year', 'This will take place in 2 years'],
  ['2026-12-29', 'date', null],
  ['2026-12-01', 'month', null],
  [null, 'date', null],
])('the single date %s, known to the %s: %s', (date, precision, text) => {
  // A start is left in on purpose: with `useBothDates` off it must not affect the text.
  const dates = { ...period('2020-01-01', date, precision), useBothDates: false };
  expect(durationText(dates, NOW)).toBe(text);
});

// 20 to 10 January is reversed by day, but one and the same month by month, so it gives neither
// warning nor duration.
test.each<[string | null, string | null, DatePrecision, string | null]>([
  [null, null, 'date', null],
  ['2020-01-01', null, 'date', 'Add one more date'],
  [null, '2020-01-01', 'date', 'Add one more date'],
  ['2020-01-20', '2020-01-10', 'date', 'Dates in wrong order!'],
  ['2020-01-20', '2020-01-10', 'month', null],
  ['2019-12-29', '2021-01-02', 'year', '5 years ago • Duration: 2 years'],
  ['2026-12-31', '2027-01-01', 'date', 'In 2 days • Duration: 1 day'],
  ['2026-12-29', '2026-12-30', 'date', 'Ongoing right now • Duration: 1 day'],
  ['2026-12-28', '2026-12-29', 'date', 'Ongoing right now • Duration: 1 day'],
])('the period %s to %s, known to the %s: %s', (start, end, precision, text) => {
  expect(durationText(period(start, end, precision), NOW)).toBe(text);
});

test('the picker of an empty date starts one unit from the other date, else today', () => {
  // February has no 31st, so adding a month stops at its last day.
  expect(pickerStart(period('2023-01-31', null, 'month'), 'endDate', NOW)).toBe('2023-02-28');
  expect(pickerStart(period(null, '2023-01-01', 'date'), 'startDate', NOW)).toBe('2022-12-31');
  expect(pickerStart(period('2020-01-01', '2023-01-01', 'year'), 'startDate', NOW)).toBe('2020-01-01');
  expect(pickerStart(period(null, null, 'year'), 'endDate', NOW)).toBe('2026-12-29');
});
