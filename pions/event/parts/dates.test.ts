import type { DatePrecision } from '@/core/dates/dates';
import { dayjs } from '@/core/dates/dayjs';
import { durationText, pickerStart } from './dates';

const NOW = '2024-06-15T12:00';
const at = (day: string | null) => day && dayjs(`${day}T12:00`).toISOString();
const period = (start: string | null, end: string | null, timeGranularity: DatePrecision) => ({
  useBothDates: true,
  startDate: at(start),
  endDate: at(end),
  timeGranularity,
});

test.each<[string | null, DatePrecision, string | null]>([
  ['2022-04-01', 'month', 'This took place 2 years, 2 months ago'],
  ['2024-06-18', 'date', 'This will take place in 3 days'],
  ['2024-06-01', 'month', null],
  ['2024-12-01', 'year', null],
  [null, 'date', null],
])('the single date %s, known to the %s: %s', (date, precision, text) => {
  expect(durationText({ ...period(null, date, precision), useBothDates: false }, NOW)).toBe(text);
});

test.each<[string | null, string | null, DatePrecision, string | null]>([
  [null, null, 'date', null],
  ['2020-01-01', null, 'date', 'Add one more date'],
  [null, '2020-01-01', 'date', 'Add one more date'],
  ['2020-01-20', '2020-01-10', 'date', 'Dates in wrong order!'],
  ['2020-01-20', '2020-01-10', 'month', null],
  ['2020-01-01', '2022-02-01', 'year', '2 years ago • Duration: 2 years'],
  ['2024-06-20', '2024-06-21', 'date', 'In 5 days • Duration: 1 day'],
  ['2024-01-01', '2024-08-05', 'month', 'Ongoing right now • Duration: 7 months'],
  ['2024-01-01', '2024-06-10', 'month', null],
  ['2024-01-01', '2024-06-20', 'month', null],
  ['2024-07-01', '2024-12-01', 'month', null],
])('the period %s to %s, known to the %s: %s', (start, end, precision, text) => {
  expect(durationText(period(start, end, precision), NOW)).toBe(text);
});

test('the picker of an empty date starts one unit from the other date, else now', () => {
  expect(pickerStart(period('2023-01-31', null, 'month'), 'endDate', NOW)).toBe(at('2023-02-28'));
  expect(pickerStart(period(null, '2023-01-01', 'date'), 'startDate', NOW)).toBe(at('2022-12-31'));
  expect(pickerStart(period('2020-01-01', '2023-01-01', 'year'), 'startDate', NOW)).toBe(at('2020-01-01'));
  expect(pickerStart(period(null, null, 'year'), 'endDate', NOW)).toBe(at('2024-06-15'));
});
