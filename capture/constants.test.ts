/*
 * Tests the limit of `areRectanglesEqual` from both sides: drifts of 20 + 19.5 = 39.5 pass, 20 +
 * 20 = 40 do not, and a missing outline never does.
 */
import { areRectanglesEqual } from './constants';

const origin = { x: 0, y: 0 };
const still = { topLeft: origin, topRight: origin, bottomLeft: origin, bottomRight: origin };

test.each([
  [{ ...still, topLeft: { x: 20, y: 0 }, bottomRight: { x: 0, y: -19.5 } }, true],
  [{ ...still, topLeft: { x: 20, y: 0 }, bottomRight: { x: 0, y: -20 } }, false],
  [null, false],
])('an outline has stayed still while its corners drift less than 40 in all (%#)', (outline, equal) => {
  expect(areRectanglesEqual(still, outline)).toBe(equal);
});
