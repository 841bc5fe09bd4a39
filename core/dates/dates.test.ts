/*
 * Pins down how dates are counted, written, found in recognised text and gathered on a timeline.
 * The duration and receipt cases are tables of input and expected text, so a new rule needs only a
 * new row. The language is state shared by the whole module: one test switches it to Swedish, and
 * what is expected elsewhere is English.
 */
import { setCustomLocale } from '@/core/i18n/translate';
import {
  DATE,
  getDaysInMonth,
  getDurationStringBetweenDates,
  getLocaleCreatedTimeAgo,
  getTimePeriodString,
  getTimeString,
  MONTH,
  YEAR,
} from './dates';
import { findDateSuggestions } from './suggestions';
import { getTimelineCategories, getTimelineInfo, isDefaultEvent, isHomeEvent } from './timeline';

beforeEach(() => setCustomLocale('en'));

const HOUR = 3_600_000;

// Whole months are counted forward from the start, then the days left over: 28 February plus 8
// months is 28 October, which leaves 1 day to the 29th. From 29 February 2024, 12 months end on 28
// February 2025, a full year. By year both ends first fall back to 1 January, so 2024-12-29 to
// 2026-01-02 gives 2 years.
test.each([
  ['date', '2026-01-01', '2027-01-01', '1 year'],
  ['date', '2024-02-29', '2025-02-28', '1 year'],
  ['date', '2026-01-31', '2026-02-28', '1 month'],
  ['date', '2026-02-28', '2026-10-29', '8 months, 1 day'],
  ['date', '2026-03-01', '2026-03-31', '30 days'],
  ['date', '2024-05-06', '2026-07-15', '2 years, 2 months, 9 days'],
  ['date', '2024-05-06T23:59', '2024-05-08', '2 days'],
  ['date', '2024-03-30T12:00', '2024-04-01', '2 days'],
  ['date', '2024-05-06T22:00', '2024-05-06', 'Today'],
  ['year', '2024-12-29', '2026-01-02', '2 years'],
  ['year', '2024-05-06', '2024-12-06', 'Today'],
  ['month', '2024-05-06', '2026-07-15', '2 years, 2 months'],
  ['date', '2024-05-06', '2024-05-05', null],
])('the time left, to the %s, from %s to %s is %s', (precision, start, end, text) => {
  expect(getDurationStringBetweenDates(start, end, precision)).toBe(text);
});

test('dates are written in the language of the app, each to its own precision', () => {
  // A function, since the same dates are written again after the language changes.
  const written = () => [DATE, MONTH, YEAR].map((precision) => getTimeString('2024-05-06', precision));
  expect(written()).toEqual(['Mon 6 May 2024', 'May 2024', '2024']);
  expect(getTimePeriodString('2024-05-06', '2025-01-02', DATE, true)).toBe('6 May 2024 - 2 Jan 2025');
  expect(getTimePeriodString(null, null, DATE)).toBe('');
  expect(getTimePeriodString('2024-05-06', '2024-05-20', MONTH)).toBe('May 2024');
  setCustomLocale('sv');
  expect(written()).toEqual(['Mån 6 maj 2024', 'maj 2024', '2024']);
  // Only the start of the line gets a capital, so the second weekday stays "tis".
  expect(getTimePeriodString('2024-05-06', '2024-05-07', DATE)).toBe('Mån 6 maj 2024 - tis 7 maj 2024');
  expect(getLocaleCreatedTimeAgo(Date.now() - 3 * HOUR)).toBe('för 3 timmar sedan');
  // A time ahead of the clock is cut back to now, so it never reads as future.
  expect(getLocaleCreatedTimeAgo(Date.now() + HOUR)).toBe('för några sekunder sedan');
  expect(getDaysInMonth(1, 2024)).toBe(29);
});

describe('dates found in the text of a receipt', () => {
  const found = (text: string) => findDateSuggestions(text).map(({ title }) => title);

  // Impossible days drop out because `Date` rolls them over: 30 February becomes March and no
  // longer matches. "00950101" fails likewise, as `Date` takes year 95 for 1995.
  test.each([
    ['05-12-20', ['5 Dec 2020', '12 May 2020', '20 Dec 2005']],
    ['31.12.95', ['31 Dec 1995']],
    ['15/06/90', []],
    ['00950101', []],
    ['12/25/2020', ['25 Dec 2020']],
    ['25-04-08', ['8 Apr 2025', '25 Apr 2008']],
    ['08.04.25', ['8 Apr 2025', '25 Apr 2008', '4 Aug 2025']],
    ['1/5/2020', ['1 May 2020', '5 Jan 2020']],
    ['30.02.2021', []],
    ['Köpt 2021-03-04 kl 12:30', ['4 Mar 2021']],
    ['x2021-03-04', []],
    ['12 okt 2023', ['12 Oct 2023']],
    ['Datum: 4 mars 2025 kl 12:30', ['4 Mar 2025']],
    ['September 12th, 2024', ['12 Sep 2024']],
    ['12 juice 2024', []],
    ['Summa 129,00', []],
  ])('%s', (text, titles) => expect(found(text)).toEqual(titles));

  test('in the USA the month comes first', () => {
    const [likeliest] = findDateSuggestions('08/04/25', undefined, true);
    expect(likeliest?.title).toBe('4 Aug 2025');
  });

  test('today counts, tomorrow does not', () => {
    // One minute past midnight: a found date is midnight of its day, so today's is already past.
    const now = new Date(2024, 4, 6, 0, 1);
    expect(findDateSuggestions('2024-05-06', now)).toHaveLength(1);
    expect(findDateSuggestions('2024-05-07', now)).toEqual([]);
  });
});

test('what a timeline holds', () => {
  const now = new Date(2024, 4, 6, 12);
  const sections = [
    {
      title: '2024',
      hasMovedInPion: true,
      data: [{ startDate: '2024-05-06T23:00', eventTypes: ['utilities'] }],
    },
    { title: null, data: [{ type: 'ADD_TIMELINE_BUTTON' }, {}] },
    {
      title: '2023',
      data: [{ startDate: '2023-01-01', endDate: '2024-05-07', eventTypes: ['utilities', 'reminder'] }],
    },
  ];
  expect(getTimelineInfo(sections, now)).toEqual({
    hasBuiltInPion: false,
    hasMovedInPion: true,
    eventsAmount: 4,
    futureEventsAmount: 1,
  });
  // A kind found in two events is expected once.
  expect(getTimelineCategories(sections)).toEqual(['utilities', 'default', 'reminder']);
});

test('an event without a kind of its own is a default event', () => {
  expect([undefined, [], ['default'], ['default', 'reminder']].map(isDefaultEvent)).toEqual([
    true,
    true,
    true,
    false,
  ]);
  // One foreign kind is enough for false, and so is an empty list, for which a bare `every` would
  // give true.
  expect([[], ['movedIn', 'homeCreated'], ['movedIn', 'other']].map(isHomeEvent)).toEqual([
    false,
    true,
    false,
  ]);
});
