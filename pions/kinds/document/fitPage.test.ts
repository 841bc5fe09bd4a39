/*
 * Checks that the longer side fills the square and the other shrinks with it.
 */
import { fitPage } from './fitPage';

test('a page keeps its shape', () => {
  const { height: side } = fitPage(128);
  expect(fitPage(128, { width: 2000, height: 1000 })).toEqual({ width: side, height: side / 2 });
  expect(fitPage(128, { width: 1000, height: 2000 })).toEqual({ width: side / 2, height: side });
});
