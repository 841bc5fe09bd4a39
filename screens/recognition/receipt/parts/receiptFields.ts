import { changedFields } from '@/core/changes';
import { RECEIPT_FIELD_NAMES } from '@/core/constants/pions';
import { toPlain } from '@/core/immutable';
import type { ReceiptPayload } from '@/data/pions/kinds';
import type { ImmutablePion } from '@/data/records';
import type { Change } from '@/ui/forms/edits';
import { findAmount, readAmount } from '@/ui/popups/amount/numberText';

const { vendor, purchased_at, amount, category, tagged, description, currency } = RECEIPT_FIELD_NAMES;

export const RECEIPT_FIELD_ORDER = [
  vendor,
  purchased_at,
  amount,
  category,
  tagged,
  description,
  currency,
] as const;
export type ReceiptFieldName = (typeof RECEIPT_FIELD_ORDER)[number];

/** What can be read off nearly every receipt. The first of these that is empty is the next to be filled. */
const RECEIPT_SCAN_FIELDS = [vendor, purchased_at, amount] as const;
/** Those that take a tapped word. */
const RECEIPT_TAPPABLE_FIELDS = [...RECEIPT_SCAN_FIELDS, description] as const;
/** Those that are typed, and collect one tapped word after the other. */
const RECEIPT_TEXT_FIELDS = [vendor, description] as const;

export type TappableField = (typeof RECEIPT_TAPPABLE_FIELDS)[number];
export type TextField = (typeof RECEIPT_TEXT_FIELDS)[number];

export const isTappable = (name: string): name is TappableField =>
  RECEIPT_TAPPABLE_FIELDS.some((field) => field === name);
export const isTextField = (name?: string | null): name is TextField =>
  RECEIPT_TEXT_FIELDS.some((field) => field === name);
export const isScanField = (name: string) => RECEIPT_SCAN_FIELDS.some((field) => field === name);

/** As they stand in the rows. The folder is none of them: a receipt changes it by moving there. */
export type ReceiptValues = {
  vendor: string;
  /** An ISO 8601 text. */
  purchased_at: string;
  /** A number as it is written on the receipt, until it is saved. */
  amount: string;
  expenseTypes: readonly string[];
  description: string;
  currency: string;
};

const textOf = (value?: string | number | null) => String(value ?? '');

export function getValuesFromPayload(pion?: ImmutablePion | null): ReceiptValues {
  const payload = (toPlain(pion?.get('payload')) ?? {}) as Partial<ReceiptPayload>;
  return {
    vendor: textOf(payload.vendor),
    purchased_at: textOf(payload.purchased_at),
    amount: textOf(payload.amount),
    expenseTypes: payload.expenseTypes ?? [],
    description: textOf(payload.description),
    currency: textOf(payload.currency),
  };
}

export const getFirstEmptyField = (values: ReceiptValues) =>
  RECEIPT_SCAN_FIELDS.find((name) => !values[name]) ?? null;

/** A text that collects words, with the next one and room for another. */
export const withWord = (text: string, word: string) => `${text.trim()} ${word} `.trimStart();

/** The currency is told only by a sign that is no other's: "$" and "kr" belong to several. */
export function withAmount(word: string): Partial<ReceiptValues> {
  if (word.includes('€')) return { amount: word, currency: 'EUR' };
  if (word.includes('£')) return { amount: word, currency: 'GBP' };
  return { amount: word };
}

const AS_SAVED: { [Name in keyof ReceiptValues]: (value: ReceiptValues[Name]) => ReceiptPayload[Name] } = {
  vendor: (text) => text.trim() || null,
  purchased_at: (text) => text.trim() || null,
  amount: (text) => {
    const number = readAmount(findAmount(text));
    return number && Math.round(number * 100) / 100;
  },
  expenseTypes: (types) => [...types],
  description: (text) => text.trim() || null,
  currency: (code) => code || null,
};

const payloadOf = (values: Partial<ReceiptValues>) =>
  Object.fromEntries(
    Object.entries(values).map(([name, value]) => [
      name,
      AS_SAVED[name as keyof ReceiptValues](value as never),
    ]),
  ) as Partial<ReceiptPayload>;

type Fields = Omit<Change<ReceiptValues>, 'key'>;

/** An edit as it is saved. Null if that is what the receipt said before: a blank may have come behind the same text. */
export function asSaved({ values, replaces }: Fields): Record<keyof Fields, Partial<ReceiptPayload>> | null {
  const before = payloadOf(replaces);
  const changes = changedFields(before, payloadOf(values));
  // An amount of 0 counts as none.
  if (!changes.amount && !before.amount) delete changes.amount;
  return Object.keys(changes).length ? { values: changes, replaces: before } : null;
}
