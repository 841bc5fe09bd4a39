import { isEnglish } from '@/core/i18n/translate';

/**
 * A number is text in three forms. Raw, as it is typed: "1234,5". For display: "1 234,5 m2". Normalised, as it is
 * reported: "1234.5". Decimals are cut, never rounded.
 */
export const DOT_DELIMETER = '.';
export const COMMA_DELIMETER = ',';
const EMPTY_DELIMETER = ' ';
export const DEFAULT_PRECISION = 2;

export type NumberFormat = {
  decimalSeparator?: string;
  thousandSeparator?: string;
  /** How many decimals. With 0 none are read, but those of a stored number are all shown. */
  precision?: number;
  prefix?: string;
  suffix?: string;
  /** Whether a minus can be typed. That of a stored number stays in any case. */
  signed?: boolean;
};

export const getDecimalSeparator = () => (isEnglish() ? DOT_DELIMETER : COMMA_DELIMETER);
export const getThousandSeparator = () => (isEnglish() ? COMMA_DELIMETER : EMPTY_DELIMETER);

/** As the language writes a number: `formatNumber('1234.5', getLanguageFormat())`. */
export const getLanguageFormat = (): NumberFormat => ({
  decimalSeparator: getDecimalSeparator(),
  thousandSeparator: getThousandSeparator(),
});

const limitToScale = (digits: string, scale: number) => digits.slice(0, scale);

/** Leading zeros and a sign stay as they are. */
const applyThousandSeparator = (text: string, separator: string) =>
  text.replace(/[1-9].*/, (number) => number.replace(/\d(?=(\d{3})+(?!\d))/g, (digit) => digit + separator));

function splitDecimal(text: string, separator = DOT_DELIMETER) {
  const [beforeDecimal = '', afterDecimal = ''] = text.split(separator);
  return { beforeDecimal, afterDecimal };
}

/** Raw text, normalised. An empty text stays empty. */
export function fixLeadingZero<Text extends string | null | undefined>(
  text: Text,
  separator = DOT_DELIMETER,
) {
  if (!text) return text;
  const { beforeDecimal, afterDecimal } = splitDecimal(text, separator);
  return (beforeDecimal.replace(/^(-?)0+(?=\d)/, '$1') || '0') + (afterDecimal && `.${afterDecimal}`);
}

/** Raw text, or a stored number's, for display. */
export function formatNumber(
  text: string,
  {
    decimalSeparator = DOT_DELIMETER,
    thousandSeparator,
    precision = DEFAULT_PRECISION,
    prefix,
    suffix,
  }: NumberFormat = {},
) {
  const { beforeDecimal, afterDecimal } = splitDecimal(text);
  const whole = thousandSeparator ? applyThousandSeparator(beforeDecimal, thousandSeparator) : beforeDecimal;
  const decimals = precision ? limitToScale(afterDecimal, precision) : afterDecimal;
  const number = text.includes(DOT_DELIMETER) ? whole + decimalSeparator + decimals : whole;
  return [prefix, number, suffix].filter(Boolean).join(' ');
}

/** A comma or a point before exactly three digits groups thousands: "1,234", "12,34,567.00", but not "0,125". */
const withoutGrouping = (number: string) =>
  number.replace(/^[1-9]\d*([.,])(\d{2,3}\1)*\d{3}(?!\d)/, (whole) => whole.replace(/[.,]/g, ''));

/**
 * The first number in a text that somebody else wrote, with a point: "-1234.50" in "SEK -1.234,50". Empty without one.
 * Where the writer's own `decimalSeparator` is known, it groups nothing if it stands alone: "85.255" is no 85255.
 */
export function findAmount(text: string, decimalSeparator?: string): string {
  const plain = text.replace(/(\d)[\s'’](?=\d{3}(?!\d))/g, '$1').replace(/(\d):(?=\d\d(?!\d))/, '$1,');
  // The point of "kr.12" belongs to the word, that of "$.50" to the number.
  const [, minus, number] = plain.match(/([-–−])?[\s\p{Sc}]*(?:\p{L}[.,])?([.,]?\d+(?:[.,]\d+)*)/u) ?? [];
  if (!number) return '';
  const isRefund = minus || /[.,]\d\d[-–−](?!\d)/.test(plain);
  const isGrouped = number.replace(/\d/g, '') !== decimalSeparator;
  return (isRefund ? '-' : '') + (isGrouped ? withoutGrouping(number) : number).replace(',', DOT_DELIMETER);
}

/** What somebody has typed or pasted, as raw text. A minus counts only before the number. */
export function formatInput(
  text: string,
  { decimalSeparator = DOT_DELIMETER, precision = DEFAULT_PRECISION, signed }: NumberFormat = {},
) {
  const plain = text.replace(/\s/g, '');
  const minus = signed && /^\D*[-–−][^\p{L}\d]*(\d|$)/u.test(plain) ? '-' : '';
  const [whole = '', ...decimals] = findAmount(plain, decimalSeparator).replace('-', '').split(/[.,]/);
  const isOpen = /^\P{L}*[.,]$/u.test(plain);
  const fraction = limitToScale(decimals.join(''), precision);
  return minus + whole + (precision && (fraction || isOpen) ? decimalSeparator + fraction : '');
}

/** Raw text or a stored number's, as a number. */
export const readAmount = (text: string): number | null => {
  const number = Number.parseFloat(text.replace(',', DOT_DELIMETER));
  return Number.isNaN(number) ? null : number;
};

/** A stored number's text, with the decimal separator of the language. */
export const getInputInitialValue = <Text extends string | null | undefined>(value: Text) =>
  value ? value.replace(/[.,]/, getDecimalSeparator()) : value;
