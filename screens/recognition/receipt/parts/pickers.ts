import { changedFields } from '@/core/changes';
import { DATE } from '@/core/dates/dates';
import { type DateValue, dayjs } from '@/core/dates/dayjs';
import { findDateSuggestions } from '@/core/dates/suggestions';
import { t } from '@/core/i18n/translate';
import type { RecognizedImageType } from '@/data/records';
import { categoryPicker } from '@/pions/event/categories';
import { type PopupOptions, PopupType } from '@/ui/popups/types';
import type { ReceiptValues } from './receiptFields';

type Change = (changes: Partial<ReceiptValues>) => void;

/** Without a date it is now. */
const asText = (date?: DateValue) =>
  typeof date === 'string' ? date : dayjs(date ?? undefined).toISOString();

/** Today, and every date that can be read on the first page, each once. */
export function getDatesSuggestions(page?: RecognizedImageType | null) {
  const found = page?.detectedWords?.flatMap(({ DetectedText }) => findDateSuggestions(DetectedText)) ?? [];
  const known = new Set<number>();
  return [{ value: asText(), title: t('pion.placeholders.timeline.today') }, ...found].filter(({ value }) => {
    const instant = dayjs(value).valueOf();
    return !known.has(instant) && known.add(instant);
  });
}
export type DateSuggestions = ReturnType<typeof getDatesSuggestions>;

export const datePicker = (
  { purchased_at: value }: ReceiptValues,
  suggestions: DateSuggestions,
  change: Change,
): PopupOptions => ({
  type: PopupType.DATE_PICKER,
  value: value || asText(),
  timeGranularity: DATE,
  suggestions,
  onPressFirstButton: () => change({ purchased_at: '' }),
  onPressSecondButton: (date) => change({ purchased_at: asText(date) }),
  hasHapticFeedback: false,
});

export const amountPicker = ({ amount, currency }: ReceiptValues, change: Change): PopupOptions => ({
  type: PopupType.AMOUNT,
  value: amount,
  currency,
  // What was left as it is may have been changed by somebody else since.
  onClose: (entered, code) =>
    change(changedFields({ amount, currency }, { amount: entered, currency: entered ? (code ?? '') : '' })),
  hasHapticFeedback: false,
});

/** Each press takes effect at once. */
export const receiptCategoryPicker = (
  { expenseTypes }: ReceiptValues,
  onItemPressed: (id: string) => void,
): PopupOptions => categoryPicker({ selected: expenseTypes, onItemPressed, hasHapticFeedback: false });
