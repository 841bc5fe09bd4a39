import { isEnglish, t } from '@/core/i18n/translate';
import { type DateValue, dayjs } from './dayjs';

/** How exactly a date is known. */
export const DATE = 'date';
export const MONTH = 'month';
export const YEAR = 'year';
export const DATE_PICKER_TYPES = [DATE, MONTH, YEAR] as const;
export type DatePrecision = (typeof DATE_PICKER_TYPES)[number];

/** The unit in which dates of this precision are compared and counted. */
export const unitOf = (precision?: string | null) =>
  precision === DATE ? 'day' : precision === MONTH ? 'month' : 'year';

const VORLA_SHORT_DATE = 'D MMM YYYY';

/** A stored date, or the present where none is given. */
export const readDate = (date?: DateValue) => dayjs(date ?? undefined);

/**
 * A day that somebody has chosen, as it is stored: without an hour or a time zone, so that it is the same day for
 * everybody and everywhere.
 */
export const toDay = (date?: DateValue): string => readDate(date).format('YYYY-MM-DD');

/** The day, month or year in which the date lies, by its precision. Whatever compares or counts dates begins here. */
const startOf = (date: DateValue, precision?: string | null) => readDate(date).startOf(unitOf(precision));

const DAY_LENGTH = 24 * 3_600_000;

/** As in UTC, since a day on which the clocks are changed is shorter or longer. Task lists ask for thousands. */
const dayNumber = (date: DateValue) => {
  const day = readDate(date);
  return Date.UTC(day.year(), day.month(), day.date()) / DAY_LENGTH;
};

/** Midnights between now and then: 1 is tomorrow, -1 yesterday, whatever the time of day. */
export const daysUntil = (date: DateValue, now?: DateValue): number => dayNumber(date) - dayNumber(now);

/** The language is set for this one text; dates elsewhere keep the app's own. */
const inAppLanguage = (date: DateValue) => readDate(date).locale(isEnglish() ? 'en-gb' : 'sv');

const isPlural = (count: number) => count > 1;

export const isBefore = (a: DateValue, b: DateValue, precision?: string | null) =>
  startOf(a, precision).isBefore(startOf(b, precision));

const countOf = (count: number, unit: 'year' | 'month' | 'day') =>
  `${count} ${t(`pion.placeholders.timeline.durations.${unit}${isPlural(count) ? 's' : ''}`)}`;

/** From 31 January the first month ends with February. The library counts back from the end, and then finds one less. */
const wholeMonths = (start: dayjs.Dayjs, end: dayjs.Dayjs) => {
  const months = 12 * (end.year() - start.year()) + end.month() - start.month();
  return start.add(months, 'month').isAfter(end, 'day') ? months - 1 : months;
};

/** "1 year, 2 months, 3 days"; "Today" within the same day, month or year; null once that has passed. */
export const getDurationStringBetweenDates = (
  start: DateValue,
  end: DateValue,
  precision?: string | null,
): string | null => {
  if (!start || !end || isBefore(end, start, precision)) return null;
  const [from, to] = [startOf(start, precision), startOf(end, precision)];
  const allMonths = wholeMonths(from, to);
  const days = daysUntil(to, from.add(allMonths, 'month'));
  const years = Math.floor(allMonths / 12);
  const months = allMonths % 12;

  const parts: string[] = [];
  if (years) parts.push(countOf(years, 'year'));
  if (months && (precision === DATE || precision === MONTH)) parts.push(countOf(months, 'month'));
  if (days && precision === DATE) parts.push(countOf(days, 'day'));
  return parts.join(', ') || t('tasks.expireToday');
};

const FORMATS: Record<string, { long: string; short: string }> = {
  [DATE]: { long: 'ddd D MMM YYYY', short: VORLA_SHORT_DATE },
  [MONTH]: { long: 'MMMM YYYY', short: 'MMM YYYY' },
};

/** Swedish writes its days and months in lower case. */
const beginLine = (text: string) => text.charAt(0).toUpperCase() + text.slice(1);

export const getLocalizedDateString = (date: DateValue, pattern: string = VORLA_SHORT_DATE): string =>
  beginLine(inAppLanguage(date).format(pattern));

/** "2019 - 2020"; one date where there is no other, or both read the same. */
export const getTimePeriodString = (
  start: DateValue,
  end: DateValue,
  precision?: string | null,
  short = false,
): string => {
  const pattern = FORMATS[precision ?? '']?.[short ? 'short' : 'long'] ?? 'YYYY';
  const dates = [start, end].filter(Boolean).map((date) => inAppLanguage(date).format(pattern));
  const text = [...new Set(dates)].join(' - ');
  return precision === DATE ? beginLine(text) : text;
};

export const getTimeString = (date: DateValue, precision?: string | null, short = false): string =>
  getTimePeriodString(date ?? Date.now(), null, precision, short);

export const formattedDateString = (date: DateValue, format: string = VORLA_SHORT_DATE): string =>
  readDate(date).format(format);

/** "2 days ago". The clock that told the time may run ahead of this device's, and still it is past. */
export const getLocaleCreatedTimeAgo = (date: DateValue): string =>
  inAppLanguage(Math.min(readDate(date).valueOf(), Date.now())).fromNow();

/** Months count from 0, as the date wheels do. */
export const getDaysInMonth = (month: number, year: number): number => new Date(year, month + 1, 0).getDate();
