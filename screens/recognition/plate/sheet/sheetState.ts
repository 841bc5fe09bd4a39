/**
 * What the sheet of a type plate holds, and how it changes. Words that are tapped go into the active field; then the
 * first empty one is next. A value that the server has detected is only a proposal: it never replaces another, and it
 * gives way when the folder's product turns out to have one.
 */
import { PRODUCT_FIELDS, type ProductFieldName, type ProductFields } from '../../brand/fieldNames';

export type Detected = Partial<Record<'brand' | 'model', string>>;

export type SheetState = {
  detected: Detected;
  /** Takes the next tapped word. Null if none does, and left out for the first empty field. */
  chosen?: ProductFieldName | null;
  /** `wasComplete` says whether brand and model were known before. */
  typing: { name: ProductFieldName; isChanged: boolean; wasComplete: boolean } | null;
  isRecognizeMode: boolean;
};

/** Those of the detected values that have a place among these. */
export const proposed = (values: ProductFields, detected: Detected): Detected =>
  Object.fromEntries(
    Object.entries(detected).filter(([name, text]) => text && !values[name as keyof Detected]),
  );

/** What the fields show. */
export const valuesShown = (product: ProductFields, { detected }: SheetState): ProductFields => ({
  ...product,
  ...proposed(product, detected),
});

export function getActiveField({ chosen }: SheetState, values: ProductFields): ProductFieldName | null {
  const isOpen = chosen === null || (chosen && !values[chosen]);
  return isOpen ? chosen : (PRODUCT_FIELDS.find((name) => !values[name]) ?? null);
}

/** The person has written into a field. */
export function filled(state: SheetState, name: ProductFieldName): SheetState {
  const { [name as keyof Detected]: _, ...detected } = state.detected;
  return { ...state, detected, chosen: undefined };
}

/** Writes into empty fields only, and says which. One that is being typed is not counted as empty. */
export function fillDetected(state: SheetState, values: ProductFields, found: Detected) {
  const { [state.typing?.name as keyof Detected]: _, ...news } = proposed(values, found);
  const written = Object.keys(news) as (keyof Detected)[];
  if (written.length === 0) return { state, written };
  return { state: { ...state, detected: { ...state.detected, ...news }, chosen: undefined }, written };
}

/** What was detected before the screen opened fills the fields only while the folder has no product. */
export const initialSheet = (hasProduct: boolean, found: Detected, isRecognizeMode: boolean): SheetState => ({
  detected: hasProduct ? {} : found,
  typing: null,
  isRecognizeMode,
});
