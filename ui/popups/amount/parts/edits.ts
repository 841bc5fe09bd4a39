import {
  DOT_DELIMETER,
  escapeRegExp,
  formatInput,
  type NumberFormat,
  withDecimalSeparator,
} from '../numberText';

const withoutPrefix = (text: string, prefix = '') =>
  text.startsWith(prefix) ? text.slice(prefix.length) : text;

/** The unit may hold digits, as "m2" does. None of them gets into the number, whatever the edit did to the unit. */
function withoutSuffix(text: string, shown: string, suffix = '') {
  if (text.endsWith(suffix)) return text.slice(0, text.length - suffix.length);

  const number = shown.slice(0, -` ${suffix}`.length);
  const rest = text.slice(number.length);
  const onlyUnitChanged =
    number && text.startsWith(number) && (rest.startsWith(' ') || suffix.endsWith(rest));
  return onlyUnitChanged ? number : (text.split(suffix.charAt(0))[0] ?? '');
}

/** Nobody types the grouping: a comma or a point that is the one new character is the decimal separator. */
function withTypedSeparator(text: string, shown: string, separator = DOT_DELIMETER) {
  if (/^[.,]$/.test(text)) return separator;
  const at = text.split('').findIndex((character, index) => character !== shown[index]);
  const isTyped = /[.,]/.test(text.charAt(at)) && text.slice(at + 1) === shown.slice(at);
  return isTyped ? text.slice(0, at) + separator + text.slice(at + 1) : text;
}

/** Such as "1,234" where a comma groups: copied from a field like this one, it is no decimal number. */
function hasOwnGrouping(text: string, { decimalSeparator = DOT_DELIMETER, thousandSeparator }: NumberFormat) {
  if (!thousandSeparator) return false;
  const [group, decimal] = [thousandSeparator, decimalSeparator].map(escapeRegExp);
  return new RegExp(`^\\D*[1-9]\\d{0,2}(${group}\\d{3})+(${decimal}|[^\\d.,]*$)`).test(text);
}

/**
 * What is pasted was written by somebody else's rules. The caret is held at the end, so it either follows the number
 * from `before` or replaces it.
 */
function withPastedSeparator(text: string, before: string, format: NumberFormat) {
  if (before.startsWith(text) || hasOwnGrouping(text, format)) return text;
  const kept = text.startsWith(before) ? before : '';
  // Without the words around it: the point of "kr." is no separator.
  const pasted = text.slice(kept.length).match(/[.,]?\d(.*\d)?/)?.[0];
  return pasted ? kept + withDecimalSeparator(pasted, format.decimalSeparator ?? DOT_DELIMETER) : text;
}

/** The raw text after an edit that turned the display text `shown` into `text`. */
export function readEdit(text: string, shown: string, format: NumberFormat) {
  const numberOf = (whole: string) =>
    withoutPrefix(withoutSuffix(whole, shown, format.suffix), format.prefix).trim();
  const edited = numberOf(withTypedSeparator(text, shown, format.decimalSeparator));
  return formatInput(withPastedSeparator(edited, numberOf(shown), format), format);
}

/**
 * The raw text after an edit, under a pattern such as "[0].[00]": so many digits, a separator, so many digits. The
 * separator comes by itself with the first digit that is too many before it; a comma and a point both stand for it.
 */
export function readMaskedEdit(text: string, mask: string, prefix?: string) {
  const [, wholeSlots = '', separator = '', decimalSlots = ''] =
    mask.match(/^\[(0+)\](?:(.)\[(0+)\])?$/) ?? [];
  const typed = withoutPrefix(text, prefix).replace(/[^\d.,]/g, '');
  const whole = typed.replace(/\D.*/, '').slice(0, wholeSlots.length);
  const rest = typed.slice(whole.length);
  return rest ? (whole || '0') + separator + rest.replace(/\D/g, '').slice(0, decimalSlots.length) : whole;
}
