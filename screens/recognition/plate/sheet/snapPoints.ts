import { PRODUCT_FIELDS, type ProductFieldName } from '../../brand/fieldNames';

const heightWith = (fields: number) => 110 + 50 * fields;
const HIGHEST = heightWith(PRODUCT_FIELDS.length);

/** Heights at which the sheet shows the switch, and one more field each time. */
export const SNAP_POINTS = [0, ...PRODUCT_FIELDS.map((_, index) => heightWith(index + 1))];

/**
 * Where the sheet must rise to show a field, or null if it is high enough. `position` is 0 when it is fully open and 1
 * when it is closed. It never lowers itself.
 */
export function riseFor(field: ProductFieldName | null, position: number): number | null {
  const order = field ? PRODUCT_FIELDS.indexOf(field) : 0;
  if (order === 0) return null;
  const index = order + 1;
  const needed = 1 - heightWith(index) / HIGHEST;
  return needed < position ? index : null;
}
