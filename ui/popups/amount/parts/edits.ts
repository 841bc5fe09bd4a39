import { DOT_DELIMETER, formatInput, type NumberFormat } from '../numberText';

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

/** The raw text after an edit that turned the display text `shown` into `text`. */
export function readEdit(text: string, shown: string, format: NumberFormat) {
  const edited = withTypedSeparator(text, shown, format.decimalSeparator);
  return formatInput(withoutPrefix(withoutSuffix(edited, shown, format.suffix), format.prefix), format);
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
