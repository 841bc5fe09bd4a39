/*
 * Checks the pure rules of the sheet without drawing anything: which field is active, where
 * detected values may go, and how far the sheet has to rise. The product's values and the sheet's
 * state are passed separately, as a shown value is worked out from both.
 */
import type { ProductFields } from '../../brand/fieldNames';
import { fillDetected, filled, getActiveField, initialSheet, valuesShown } from './sheetState';
import { riseFor } from './snapPoints';

const EMPTY: ProductFields = { brand: '', model: '', productInfo: '', serial: '' };
/**
 * Leaves out the product by default, so that `found` is kept; with `hasProduct` true it is
 * dropped.
 */
const open = (found = {}, hasProduct = false) => initialSheet(hasProduct, found, true);

test('the first empty field from the top is next, also above the one just written', () => {
  const chosen = { ...open(), chosen: 'model' } as const;
  expect(getActiveField(chosen, EMPTY)).toBe('model');
  const written = { ...EMPTY, model: 'W1' };
  // Writing clears `chosen`, so the search starts from the top again and finds the brand, which is
  // above the model.
  expect(getActiveField(filled(chosen, 'model'), written)).toBe('brand');
  // Somebody else has filled it.
  expect(getActiveField(chosen, { ...written, brand: 'Asko' })).toBe('productInfo');
  // The chosen model already has a value, so the search takes over and finds nothing empty.
  expect(getActiveField(chosen, { brand: 'a', model: 'b', productInfo: 'c', serial: 'd' })).toBeNull();
});

test('what is detected fills empty fields only, and gives way to what the product turns out to say', () => {
  const asko = { ...EMPTY, brand: 'Asko' };
  const { state, written } = fillDetected(open(), asko, { brand: 'ASKO', model: 'W1' });
  expect([written, valuesShown(asko, state)]).toEqual([['model'], { ...asko, model: 'W1' }]);
  // The proposal W1 is still in the state, but the product's own value hides it.
  expect(valuesShown({ ...asko, model: 'W2' }, state).model).toBe('W2');
  // The person has emptied it.
  expect(valuesShown(asko, filled(state, 'model')).model).toBe('');
  expect(valuesShown(asko, open({ model: 'W1' }, true)).model).toBe('');
});

test('the sheet rises for the active field, and never sinks', () => {
  const closed = 1;
  expect((['brand', 'model', 'productInfo', 'serial'] as const).map((name) => riseFor(name, closed))).toEqual(
    [null, 2, 3, 4],
  );
  // With four fields the heights are 160, 210, 260 and 310. The model needs a position of 1 - 210
  // / 310, about 0.32, so at 0.3 it is already in view; the serial needs 0, so at 0.1 the sheet
  // still has to rise.
  expect([riseFor('model', 0.3), riseFor('serial', 0.1), riseFor(null, closed)]).toEqual([null, 4, null]);
});
