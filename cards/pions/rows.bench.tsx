/*
 * Measures how many rows are drawn when a large folder opens, and how many when one item changes,
 * by spying on a hook that items call as they draw.
 */
import { act, screen } from '@testing-library/react-native';
import { cache } from '@/data/cards/actions';
import * as conversion from '@/pions/frame/parts/useConversion';
import { report } from '@/tools/bench/measure';
import { anItem, layOutFirstRow, renderFolder } from '@/tools/jest/folder';
import { wait } from '@/tools/jest/popups';

test('a folder of 500 items', () => {
  // Every drawing of an item calls this hook.
  const draws = jest.spyOn(conversion, 'useConversion').mock;
  // Counts distinct ids, so an item drawn several times counts once. `start` is a position in the
  // call log, which leaves out earlier draws.
  const drawnSince = (start: number) => new Set(draws.calls.slice(start).map(([pion]) => pion.get('id')));

  const notes = Array.from({ length: 500 }, (_, order) => anItem(`Note ${order}`, order));
  const store = renderFolder(notes);
  layOutFirstRow();
  report('opening a folder of 500 items draws', drawnSince(0).size, 50, 'rows');

  // Marks the end of the opening draws, so that the second count holds only what the update
  // causes.
  const before = draws.calls.length;
  act(() => {
    store.dispatch(cache.updateCardPion({ updatedPion: { ...anItem('Note 2', 2), title: 'Changed' } }));
  });
  wait(1000);
  expect(screen.getByText('Changed')).toBeVisible();
  report('changing one of them draws', drawnSince(before).size, 1, 'rows');
}, 60_000);
