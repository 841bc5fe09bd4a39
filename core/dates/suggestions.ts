import { formattedDateString, toDay } from './dates';
import { type DateValue, dayjs } from './dayjs';

/** The ways in which receipts write a date. */
const DATE_FORMATS: readonly string[] = [
  'YY/MM/DD',
  'YY-MM-DD',
  'YYMMDD',
  'YY.MM.DD',
  'YYYYMMDD',
  'YYYY.MM.DD',
  'YYYY-MM-DD',
  'YYYY/MM/DD',
  'MM/DD/YY',
  'M/D/YY',
  'M/D/YYYY',
  'MM-DD-YY',
  'MM.DD.YY',
  'MM.DD.YYYY',
  'DD/MM/YY',
  'DD/MM/YYYY',
  'D/M/YY',
  'D/M/YYYY',
  'D.M.YYYY',
  'D/M,YY',
  'DD.MM.YY',
  'D/M,YYYY',
  'DD-MM-YY',
  'DD-MM-YYYY',
  'D Month YYYY',
  'Month D YYYY',
  'DD.MM.YYYY',
];

/** A single letter stands for one or two digits. Around the name of a month much may stand: "12th March, 2025". */
const searchPattern = (format: string) => {
  const pattern = format.replace(/Month|([YMD])\1*|\W/g, (part) => {
    if (part === 'Month') return '([A-Za-z]{3,9})';
    if (part === ' ') return '(?:st|nd|rd|th)?[\\s.,-]*';
    if (/\W/.test(part)) return `\\${part}`;
    return part.length === 1 ? '(\\d{1,2})' : `(\\d{${part.length}})`;
  });
  return new RegExp(`\\b${pattern}\\b`);
};

export const DATE_FORMATS_REGEX: readonly { format: string; regex: RegExp }[] = DATE_FORMATS.map(
  (format) => ({ format, regex: searchPattern(format) }),
);

const beginningWith = (letter: string) => [
  ...DATE_FORMATS_REGEX.filter(({ format }) => format.startsWith(letter)),
  ...DATE_FORMATS_REGEX.filter(({ format }) => !format.startsWith(letter)),
];
const DAY_FIRST = beginningWith('D');
const MONTH_FIRST = beginningWith('M');

/** The first three letters of each month, in English and in Swedish where it differs. */
const MONTH_NAMES = 'jan feb mar apr may jun jul aug sep oct nov dec'.split(' ');
const SWEDISH_NAMES: Record<string, string> = { maj: 'may', okt: 'oct' };
const monthByName = (name: string) => {
  const start = name.slice(0, 3).toLowerCase();
  return MONTH_NAMES.indexOf(SWEDISH_NAMES[start] ?? start) + 1;
};

const fullYear = (digits: string) => {
  const year = Number(digits);
  if (digits.length > 2) return year;
  return year + (year > 68 ? 1900 : 2000);
};

/** Midnight of the day that was found in this format, if there is such a day. */
const dayOf = (found: RegExpExecArray, format: string) => {
  const parts = { Y: 0, M: 0, D: 0 };
  (format.match(/Month|Y+|M+|D+/g) ?? []).forEach((group, index) => {
    const value = found[index + 1] ?? '';
    if (group === 'Month') parts.M = monthByName(value);
    else parts[group[0] as 'Y' | 'M' | 'D'] = group[0] === 'Y' ? fullYear(value) : Number(value);
  });
  const date = new Date(parts.Y, parts.M - 1, parts.D);
  const exists =
    date.getFullYear() === parts.Y && date.getMonth() === parts.M - 1 && date.getDate() === parts.D;
  return exists ? dayjs(date) : undefined;
};

export type DateSuggestion = { date: string; matchedFormat: string; value: string; title: string };

/** Nothing in the home was bought before this year ended, so an older reading is a misreading. */
const OLDEST_YEAR = 1990;

const yearOf = ({ value }: DateSuggestion) => Number.parseInt(value, 10);

/**
 * Every date that a piece of recognised text may mean, the likeliest first: "05-12-20" has three readings. In the USA
 * that is the one that begins with the month.
 */
export const findDateSuggestions = (
  text: string,
  now: DateValue = Date.now(),
  isAmerican = false,
): DateSuggestion[] => {
  const suggestions: DateSuggestion[] = [];
  for (const { format, regex } of isAmerican ? MONTH_FIRST : DAY_FIRST) {
    const found = regex.exec(text);
    const date = found && dayOf(found, format);
    if (!date || date.year() <= OLDEST_YEAR || date.isAfter(now)) continue;
    const value = toDay(date);
    if (suggestions.some((known) => known.value === value)) continue;
    suggestions.push({ date: found[0], matchedFormat: format, value, title: formattedDateString(value) });
  }
  // Between hyphens the year may stand at either end, as in Sweden: then the newer one is the likelier.
  return text.includes('-') ? suggestions.sort((a, b) => yearOf(b) - yearOf(a)) : suggestions;
};
