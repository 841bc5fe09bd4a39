import { DOT_DELIMETER, findAmount, formatInput, type NumberFormat, withSignOf } from '../numberText';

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
 * new follows the number or replaces it. A single character is a key: a comma and a point are both the decimal separator then.
 * Only pasted text may group thousands. `unit` holds how much of the unit has been typed so far: its digits are none of the number.
 */
export function readEdit(text: string, shown: string, format: NumberFormat, unit: { typed: string }) {
  const numberOf = (whole: string) =>
    withoutPrefix(withoutSuffix(whole, shown, format.suffix), format.prefix).trim();
  const [edited, before] = [numberOf(text), numberOf(shown)];
  if (before.startsWith(edited)) return withSignOf(edited, formatInput(edited, format));

  const kept = edited.startsWith(before) ? before : '';
  const added = edited.slice(kept.length).trim();
  unit.typed += added;
  if (!format.suffix?.startsWith(unit.typed)) unit.typed = '';
  if (unit.typed) return formatInput(kept, format);
  if (format.signed && /^[-–−]$/.test(added)) return `-${formatInput(kept, format)}`;
  const { decimalSeparator = DOT_DELIMETER } = format;
  const found = /^[.,]$/.test(added) ? added : findAmount(added);
  const number = formatInput(kept, format) + found.replace(/[.,]/, decimalSeparator);
  return withSignOf(kept || (format.signed ? found : ''), formatInput(number, format));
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
