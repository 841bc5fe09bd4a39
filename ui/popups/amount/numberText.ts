import { isEnglish } from '@/core/i18n/translate';

/**
 * A number is text in three forms. Raw, as it is typed: "1234,5". For display: "1 234,5 m2". Normalised, as it is
 * reported: "1234.5". Decimals are cut, never rounded.
 */
export const DOT_DELIMETER = '.';
export const COMMA_DELIMETER = ',';
export const EMPTY_DELIMETER = ' ';
export const DEFAULT_PRECISION = 2;

export type NumberFormat = {
  decimalSeparator?: string;
  thousandSeparator?: string;
  /** How many decimals. With 0 none can be typed, but those of a stored number are all shown. */
  precision?: number;
  prefix?: string;
  suffix?: string;
};

export const getDecimalSeparator = () => (isEnglish() ? DOT_DELIMETER : COMMA_DELIMETER);
export const getThousandSeparator = () => (isEnglish() ? COMMA_DELIMETER : EMPTY_DELIMETER);

export const escapeRegExp = (text: string) => text.replace(/[-[\]/{}()*+?.\\^$|]/g, '\\$&');

export const limitToScale = (digits: string, scale: number) => digits.slice(0, scale);

/** Leading zeros and a sign stay as they are. */
export const applyThousandSeparator = (text: string, separator: string) =>
  text.replace(/[1-9].*/, (number) => number.replace(/\d(?=(\d{3})+(?!\d))/g, (digit) => digit + separator));

export function splitDecimal(text: string, separator = DOT_DELIMETER) {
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
  return (beforeDecimal.replace(/^0+/, '') || '0') + (afterDecimal && `.${afterDecimal}`);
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

/** What is left of any text as raw text: its digits, and its first decimal separator. */
export function formatInput(
  text: string,
  { decimalSeparator = DOT_DELIMETER, precision = DEFAULT_PRECISION }: NumberFormat = {},
) {
  const allowed = decimalSeparator && precision ? `\\d|${escapeRegExp(decimalSeparator)}` : '\\d';
  const kept = text.match(new RegExp(allowed, 'g'))?.join('') ?? '';
  if (!decimalSeparator || !kept.includes(decimalSeparator)) return kept;
  const [whole, ...decimals] = kept.split(decimalSeparator);
  return whole + decimalSeparator + limitToScale(decimals.join(''), precision);
}

/**
 * An amount as somebody else wrote it, such as on a receipt, without the marks that group its thousands. Of a comma
 * and a point the last is the decimal separator; a mark that stands alone is left as it is.
 */
function withoutGrouping(text: string) {
  if (text.includes(DOT_DELIMETER) && text.includes(COMMA_DELIMETER))
    return text.replace(/[.,](?=.*[.,])/g, '');
  return text.replace(/([.,]\d{3}){2,}(?!\d)/, (groups) => groups.replace(/[.,]/g, ''));
}

export const withDecimalSeparator = (amount: string, separator: string) =>
  withoutGrouping(amount).replace(/[.,]/, separator);

/** The number that a text begins with, if it does: "1.234,50 kr" is 1234.5. */
export const readAmount = (text: string): number | null => {
  const number = Number.parseFloat(withDecimalSeparator(text, DOT_DELIMETER));
  return Number.isNaN(number) ? null : number;
};

/** An amount with the decimal separator of the language. */
export const getInputInitialValue = <Text extends string | null | undefined>(value: Text) =>
  value ? withDecimalSeparator(value, getDecimalSeparator()) : value;
