/**
 * What the sheet of a type plate holds, and how it changes. Words that are tapped go into the active field; then the
 * first empty one is next. A value that the server has detected is only a proposal: it never replaces another, and it
 * gives way when the folder's product turns out to have one.
 */
import type { ProductFieldName, ProductFields } from '../../brand/fieldNames';
import { PRODUCT_FIELDS, textsOf } from '../../brand/productFields';
import { buildFields, editFields, type Fields, refreshFields } from '../../fields';

export type Detected = Partial<Record<'brand' | 'model', string>>;

export type SheetState = {
  fields: Fields<ProductFields>;
  /** Those that still hold what was detected. */
  detected: Detected;
  /** Takes the next tapped word. */
  active: ProductFieldName | null;
  typing: { name: ProductFieldName; text: string; isChanged: boolean } | null;
  isRecognizeMode: boolean;
};

export const getFirstEmptyField = (values: ProductFields) =>
  PRODUCT_FIELDS.find((name) => !values[name]) ?? null;

const put = (state: SheetState, values: Partial<ProductFields>): SheetState => {
  const fields = editFields(state.fields, values);
  return { ...state, fields, active: getFirstEmptyField(fields.values) };
};

/** Writes what the person wants into a field. */
export function fill(state: SheetState, name: ProductFieldName, text: string): SheetState {
  const { [name as keyof Detected]: _, ...detected } = state.detected;
  return { ...put(state, { [name]: text }), detected };
}

/** Writes into empty fields only, and says which. */
export function fillDetected(state: SheetState, found: Detected) {
  const { values } = state.fields;
  const written = (['brand', 'model'] as const).filter((name) => found[name] && !values[name]);
  const news = Object.fromEntries(written.map((name) => [name, found[name]]));
  if (written.length === 0) return { state, written };
  return { state: { ...put(state, news), detected: { ...state.detected, ...news } }, written };
}

/** The folder's product is known only now, or has been changed by somebody else. */
export function followProduct(state: SheetState, stored: ProductFields): SheetState {
  const { fields, detected, active } = state;
  const proposed = Object.keys(detected) as (keyof Detected)[];
  const before = Object.fromEntries(proposed.map((name) => [name, fields.builtFrom[name]]));
  const followed = refreshFields(editFields(fields, before), stored);
  const next = fillDetected({ ...state, fields: followed, detected: {} }, detected).state;
  const isStillEmpty = active && !next.fields.values[active];
  return { ...next, active: isStillEmpty || !active ? active : getFirstEmptyField(next.fields.values) };
}

/** What was detected before the screen opened fills the fields only while the folder has no product. */
export function openSheet(
  product: ProductFields | null,
  found: Detected,
  { draft, isRecognizeMode }: { draft?: Partial<ProductFields>; isRecognizeMode: boolean },
): SheetState {
  const fields = buildFields(product ?? textsOf(), draft);
  const state = { fields, detected: {}, typing: null, isRecognizeMode };
  return fillDetected({ ...state, active: getFirstEmptyField(fields.values) }, product ? {} : found).state;
}
