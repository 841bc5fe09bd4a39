import { formattedDateString, toDay } from './dates';
import { type DateValue, dayjs } from './dayjs';

/** A day, a short month name and a year, as in "12 okt 2023". */
const WITH_MONTH_NAME = 'DD Month YYYY';

/** The ways in which receipts write a date, in the order in which they are tried. */
export const DATE_FORMATS: readonly string[] = [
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
  'D/M,YY',
  'DD.MM.YY',
  'D/M,YYYY',
  'DD-MM-YY',
  'DD-MM-YYYY',
  WITH_MONTH_NAME,
  'DD.MM.YYYY',
];

/** Turns a format into a pattern: each group of letters by `digits`, all else as it stands. */
const toPattern = (format: string, digits: (group: string) => string) =>
  format.replace(/Month|([YMD])\1*|\W/g, (part) => {
    if (part === 'Month') return '([A-Za-zÅÄÖåäö]{2,5})';
    return /\w/.test(part) ? digits(part) : `\\${part}`;
  });

const searchPattern = (format: string) =>
  new RegExp(`\\b${toPattern(format, (group) => `\\d{${group.length}}`)}\\b`);

export const DATE_FORMATS_REGEX: readonly { format: string; regex: RegExp }[] = DATE_FORMATS.map(
  (format) => ({ format, regex: searchPattern(format) }),
);

/** When the whole text is the date, a single letter also stands for two digits. */
const WHOLE_DATE = new Map(
  DATE_FORMATS.map((format) => {
    const pattern = toPattern(format, (group) =>
      group.length === 1 ? '(\\d{1,2})' : `(\\d{${group.length}})`,
    );
    return [format, new RegExp(`^${pattern}$`)] as const;
  }),
);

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

/** Midnight of the day that the text names in this format, if there is such a day. */
const readStrictly = (text: string, format: string) => {
  const found = WHOLE_DATE.get(format)?.exec(text);
  if (!found) return undefined;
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

/** Every date that a piece of recognised text may mean: "05-12-20" has three readings. */
export const findDateSuggestions = (text: string, now: DateValue = Date.now()): DateSuggestion[] => {
  const suggestions: DateSuggestion[] = [];
  for (const { format, regex } of DATE_FORMATS_REGEX) {
    const candidate = (text.length > format.length && regex.exec(text)?.[0]) || text;
    const date = readStrictly(candidate, format);
    if (!date || date.year() <= OLDEST_YEAR || date.isAfter(now)) continue;
    const value = toDay(date);
    if (suggestions.some((known) => known.value === value)) continue;
    suggestions.push({ date: candidate, matchedFormat: format, value, title: formattedDateString(value) });
  }
  return suggestions;
};
