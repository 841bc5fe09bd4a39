import { DATE, toDay } from '@/core/dates/dates';
import { findDateSuggestions } from '@/core/dates/suggestions';
import { t } from '@/core/i18n/translate';
import { isEqual } from '@/core/immutable';
import type { RecognizedImageType } from '@/data/records';
import { categoryPicker } from '@/pions/event/categories';
import { type PopupOptions, PopupType } from '@/ui/popups/types';
import type { ReceiptValues } from './receiptFields';

type Change = (changes: Partial<ReceiptValues>) => void;

/** Today, and every date that can be read on the first page, each once. A date may take three words: "12 March 2025". */
export function getDatesSuggestions(page?: RecognizedImageType | null, isAmerican = false) {
  const words = page?.detectedWords?.map(({ DetectedText }) => DetectedText) ?? [];
  const found = words.flatMap((word, place) =>
    [word, words.slice(place, place + 3).join(' ')].flatMap((text) =>
      findDateSuggestions(text, undefined, isAmerican),
    ),
  );
  const known = new Set<string>();
  const today = { date: '', value: toDay(), title: t('pion.placeholders.timeline.today') };
  return [today, ...found].filter(({ value }) => !known.has(value) && known.add(value));
}
export type DateSuggestions = ReturnType<typeof getDatesSuggestions>;

/** The day of the date that the word belongs to, or that belongs to the word. */
export const findTappedDate = (dates: DateSuggestions, word?: string) =>
  dates.find(({ date }) => date && word && (date.includes(word) || word.includes(date)))?.value;

/** What a popup showed and got back unchanged, somebody else may have corrected since: that stays. */
const ifChanged = <Fields extends Partial<ReceiptValues>>(shown: Fields, now: Fields) =>
  isEqual(shown, now) ? {} : now;

export const datePicker = (
  { purchased_at }: ReceiptValues,
  suggestions: DateSuggestions,
  change: Change,
  tapped?: string,
): PopupOptions => ({
  type: PopupType.DATE_PICKER,
  value: tapped ?? purchased_at,
  timeGranularity: DATE,
  suggestions,
  onPressFirstButton: () => change({ purchased_at: '' }),
  onPressSecondButton: (date) => change(ifChanged({ purchased_at }, { purchased_at: String(date) })),
  hasHapticFeedback: false,
});

/** An amount says nothing without its currency, so either is saved with the other. */
export const amountPicker = (
  { amount, currency }: ReceiptValues,
  change: Change,
  homeId?: string | null,
): PopupOptions => ({
  type: PopupType.AMOUNT,
  value: amount,
  currency,
  homeId,
  onClose: (entered, code) =>
    change(ifChanged({ amount, currency }, { amount: entered, currency: entered ? (code ?? '') : '' })),
  hasHapticFeedback: false,
});

/** Each press takes effect at once. */
export const receiptCategoryPicker = (
  { expenseTypes }: ReceiptValues,
  onItemPressed: (id: string) => void,
): PopupOptions => categoryPicker({ selected: expenseTypes, onItemPressed, hasHapticFeedback: false });
