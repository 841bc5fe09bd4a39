import type { ProductFields } from '../../brand/fieldNames';
import { editsOf } from '../../fields';
import { fill, fillDetected, followProduct, openSheet } from './sheetState';
import { riseFor } from './snapPoints';

const EMPTY: ProductFields = { brand: '', model: '', productInfo: '', serial: '' };
const open = (product: Partial<ProductFields> | null = null, found = {}) =>
  openSheet(product && { ...EMPTY, ...product }, found, { isRecognizeMode: true });

test('the first empty field from the top is next, also above the one just written', () => {
  const written = fill({ ...open(), active: 'model' }, 'model', 'W1');
  expect(written.active).toBe('brand');
  expect(fill(written, 'brand', 'Asko').active).toBe('productInfo');
  expect(open({ brand: 'a', model: 'b', productInfo: 'c', serial: 'd' }).active).toBeNull();
});

test('what is detected fills empty fields only, and counts as an edit of the product', () => {
  const { state, written } = fillDetected(open({ brand: 'Asko' }), { brand: 'ASKO', model: 'W1' });
  expect(open({ brand: 'Asko' }, { model: 'W1' }).fields.values.model).toBe('');
  expect([written, state.fields.values.brand, editsOf(state.fields)]).toEqual([
    ['model'],
    'Asko',
    { model: 'W1' },
  ]);
});

test('a product that is known only later wins over what was detected, not over what was typed', () => {
  const typed = fill(open(null, { brand: 'Bosch', model: 'W1' }), 'serial', '55A7');
  const { fields, active } = followProduct(typed, { ...EMPTY, brand: 'Asko', serial: '1' });
  expect(fields.values).toEqual({ ...EMPTY, brand: 'Asko', model: 'W1', serial: '55A7' });
  expect(editsOf(fields)).toEqual({ model: 'W1', serial: '55A7' });
  expect(active).toBe('productInfo');
});

test('the sheet rises for the active field, and never sinks', () => {
  const closed = 1;
  expect((['brand', 'model', 'productInfo', 'serial'] as const).map((name) => riseFor(name, closed))).toEqual(
    [null, 2, 3, 4],
  );
  expect([riseFor('model', 0.3), riseFor('serial', 0.1), riseFor(null, closed)]).toEqual([null, 4, null]);
});
