/*
 * Checks how receipt fields go from text to saved values, and what the date and amount popups
 * suggest and hand back. Most cases start from a stored payload that is read into form values by
 * the code under test, so both directions are exercised together. The popups are never drawn:
 * their options are built and the callbacks called directly.
 */
import { toImmutable } from '@/core/immutable';
import type { DetectedWord, ImmutablePion } from '@/data/records';
import type { AmountOptions, DatePickerOptions } from '@/ui/popups/types';
import { amountPicker, datePicker, findTappedDate, getDatesSuggestions } from './pickers';
import {
  asSaved,
  getFirstEmptyField,
  getValuesFromPayload,
  type ReceiptValues,
  withAmount,
  withWord,
} from './receiptFields';

/**
 * Fields left out of the payload come back as an empty text or an empty list, so each case names
 * only what matters to it.
 */
const stored = (payload: object) =>
  getValuesFromPayload(toImmutable({ payload }) as unknown as ImmutablePion);

// Each row holds a name, the stored payload, the edited values and the expected changes, where
// undefined means that nothing is to be saved. Amounts are rounded to two decimals: "12,345.678"
// is read as 12345.678 and becomes 12345.68. A 0 is dropped if there was no amount before, but
// kept if it replaces 5.
test.each<[string, object, Partial<ReceiptValues>, object | undefined]>([
  ['an amount as a receipt writes it', {}, { amount: '1.234,50 kr' }, { amount: 1234.5 }],
  ['one with its currency before it', {}, { amount: 'SEK249,00' }, { amount: 249 }],
  ['one of thousands, without decimals', {}, { amount: '1,234' }, { amount: 1234 }],
  ['one of thousands, with a blank', {}, { amount: '*9 184,00' }, { amount: 9184 }],
  ['a refund', {}, { amount: '-$1,234.50' }, { amount: -1234.5 }],
  ['a refund with its sign behind', {}, { amount: '50,00-' }, { amount: -50 }],
  ['a price with a dash for no decimals', {}, { amount: '249:-' }, { amount: 249 }],
  ['a word with a point before the number', {}, { amount: 'Kr.12' }, { amount: 12 }],
  ['one with the marks of the other language', {}, { amount: '12,345.678' }, { amount: 12345.68 }],
  ['a word without a number', { amount: 5 }, { amount: 'Total' }, { amount: null }],
  ['an amount of 0 where there was none', {}, { amount: '0' }, undefined],
  ['an amount of 0 in place of another', { amount: 5 }, { amount: '0' }, { amount: 0 }],
  ['the same amount, written out', { amount: 12.5 }, { amount: '12.50' }, undefined],
  ['a tapped amount in euros', {}, withAmount('€61.90'), { amount: 61.9, currency: 'EUR' }],
  ['one in pounds', {}, withAmount('£12.50'), { amount: 12.5, currency: 'GBP' }],
  ['one in some dollars', { currency: 'EUR' }, withAmount('$5.00'), { amount: 5 }],
  ['tapped words', {}, { vendor: withWord(withWord('', 'Corner'), 'Shop') }, { vendor: 'Corner Shop' }],
  ['a blank behind the same text', { vendor: 'Shop' }, { vendor: 'Shop ' }, undefined],
  [
    'cleared fields',
    { vendor: 'Shop', expenseTypes: ['other'] },
    stored({}),
    { vendor: null, expenseTypes: [] },
  ],
])('%s', (_, payload, values, changes) => {
  expect(asSaved({ values, replaces: stored(payload) })?.values).toEqual(changes);
});

test('the next word goes to the first of store, date and amount that is empty', () => {
  const next = (payload: object) => getFirstEmptyField(stored(payload));
  // The description is filled, yet it is not among the fields that are looked through, so the
  // store comes first.
  expect(next({ description: 'A pan' })).toBe('vendor');
  expect(next({ vendor: 'Shop', amount: 5 })).toBe('purchased_at');
  expect(next({ vendor: 'Shop', amount: 5, purchased_at: '2024-05-06' })).toBeNull();
});

test('a date that stands on the receipt twice is offered once, after today, also where it is three words', () => {
  // The first three words form a date only when joined. The last word is the same day in one
  // piece, so its value is already known and it is dropped.
  const detectedWords = ['6', 'May', '2024', 'Total', '2024-05-06'].map(
    (DetectedText) => ({ DetectedText }) as DetectedWord,
  );
  expect(getDatesSuggestions({ detectedWords }).map(({ title }) => title)).toEqual(['Today', '6 May 2024']);
  // Without a page there are no words to search, and today alone remains.
  expect(getDatesSuggestions(null)).toHaveLength(1);
});

test('a press on any word of a date opens the picker on it', () => {
  const detectedWords = ['Datum:2024-04-05', '6', 'May', '2024', 'Total'].map(
    (DetectedText) => ({ DetectedText }) as DetectedWord,
  );
  const dates = getDatesSuggestions({ detectedWords });
  const tapped = detectedWords.map(({ DetectedText }) => findTappedDate(dates, DetectedText));
  // Matching works both ways: the first word contains its date, while "6" and "May" are contained
  // in theirs. "2024" occurs in both dates, so the earlier one in the list wins. Today has an
  // empty `date` and can never match.
  expect(tapped).toEqual(['2024-04-05', '2024-05-06', '2024-05-06', '2024-04-05', undefined]);
});

test('an untouched popup leaves what others have corrected since, and an amount is saved with its currency', () => {
  const shown = stored({ purchased_at: '2024-05-05', amount: 1399, currency: 'SEK' });
  const change = jest.fn();
  const date = datePicker(shown, [], change) as DatePickerOptions;
  const sum = amountPicker(shown, change) as AmountOptions;
  date.onPressSecondButton?.('2024-05-05');
  sum.onClose?.('1399', 'SEK');
  // Both callbacks still report, but with no fields, so nothing older is written over a newer
  // correction.
  expect(change.mock.calls).toEqual([[{}], [{}]]);
  sum.onClose?.('1390', 'SEK');
  // Only the amount differs, yet the currency is passed along with it.
  expect(change).toHaveBeenLastCalledWith({ amount: '1390', currency: 'SEK' });
});
