import type { RowProps } from '../types';

/** A row's value as it is shown. The state of a switch has no text. */
export const valueText = (value: RowProps['value']) =>
  typeof value === 'boolean' ? '' : String(value ?? '');

/** What stands at the right in place of a missing value. */
export const placeholderText = ({ noValueText, placeholder = '' }: RowProps) =>
  valueText(noValueText) || placeholder;

/** All that the row says, for a screen reader. Some placeholders repeat the title. */
export const spokenText = (row: RowProps) =>
  [...new Set([row.title, row.subtitle, row.counter, valueText(row.value) || placeholderText(row)])]
    .filter(Boolean)
    .join(', ');
