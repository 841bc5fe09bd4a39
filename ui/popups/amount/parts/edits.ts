/**
 * The raw text after an edit, under a pattern such as "[0].[00]": so many digits, a separator, so many digits. The
 * separator comes by itself with the first digit that is too many before it; a comma and a point both stand for it.
 */
export function readMaskedEdit(text: string, mask: string, prefix = '') {
  const [, wholeSlots = '', separator = '', decimalSlots = ''] =
    mask.match(/^\[(0+)\](?:(.)\[(0+)\])?$/) ?? [];
  const typed = text.replace(prefix, '').replace(/[^\d.,]/g, '');
  const whole = typed.replace(/\D.*/, '').slice(0, wholeSlots.length);
  const rest = typed.slice(whole.length);
  return rest ? (whole || '0') + separator + rest.replace(/\D/g, '').slice(0, decimalSlots.length) : whole;
}
