/*
 * Checks the filter for tutorials that can be shown, on one complete tutorial and four that each
 * lack something.
 */
import { EMPTY_ARRAY } from '@/core/constants/empty';
import { stateAfter } from '@/tools/jest/state';
import { vorlaWorkTutorials } from './actions';
import { getVorlaWorkTutorials, getVorlaWorkTutorialsOnlyFilledData } from './selectors';

test('only complete tutorials of the server are offered, without their empty pages', () => {
  const page = { title: '', text: 'Look' };
  // The first page has neither title nor text and is removed; the second stays because it has a
  // text.
  const whole = { order: 2, name: 'search', title: 'Search', text: 'Find it', pages: [{ order: 1 }, page] };
  const tutorials = [
    whole,
    { ...whole, pages: [{ title: '' }] },
    { ...whole, pages: undefined },
    { ...whole, order: '2' as never },
    { ...whole, title: '' },
  ];
  const state = stateAfter(vorlaWorkTutorials.success({ tutorials }));
  expect(getVorlaWorkTutorials(state)).toHaveLength(5);
  expect(getVorlaWorkTutorialsOnlyFilledData(state)).toEqual([{ ...whole, pages: [page] }]);
  // toBe checks that the shared empty array itself is returned.
  expect(getVorlaWorkTutorialsOnlyFilledData(stateAfter())).toBe(EMPTY_ARRAY);
});
