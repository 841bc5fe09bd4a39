import {
  DOT_DELIMETER,
  findAmount,
  formatInput,
  type NumberFormat,
  withoutGrouping,
  withSignOf,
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

/**
 * The raw text after an edit that turned the display text `shown` into `text`. The caret is held at the end, so what is
 * new follows the number or replaces it. Until its third digit a typed comma is the decimal separator, and so is a point.
 */
export function readEdit(text: string, shown: string, format: NumberFormat, isSeparatorTyped = false) {
  const numberOf = (whole: string) =>
    withoutPrefix(withoutSuffix(whole, shown, format.suffix), format.prefix).trim();
  const [edited, before] = [numberOf(text), numberOf(shown)];
  const withSign = (raw: string) => withSignOf(before.startsWith('-') ? edited : '', raw);
  if (before.startsWith(edited)) return withSign(formatInput(edited, format));

  const kept = edited.startsWith(before) ? before : '';
  const added = edited.slice(kept.length).trim();
  const { decimalSeparator = DOT_DELIMETER } = format;
  const next =
    formatInput(kept, format) +
    (/^[.,]$/.test(added) ? decimalSeparator : findAmount(added).replace(DOT_DELIMETER, decimalSeparator));
  return withSign(formatInput(kept && isSeparatorTyped ? withoutGrouping(next) : next, format));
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
