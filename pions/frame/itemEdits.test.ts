/*
 * Saves edits of an existing item against a fake server that knows only the names a row lists.
 * Real sending code runs above the mocked `outcomeOf`, so each row shows where the edit ends up:
 * in 'roof' itself, or in an item made anew as 'new'.
 */
import { legacy_createStore as createStore } from 'redux';
import { outcomeOf } from '@/core/request/outcome';
import { type AppStore, setStore } from '@/core/store/storeRef';
import { home } from '@/data/homes/actions';
import { HttpError } from '@/platform/connection/http';
import { stateAfter } from '@/tools/jest/state';
import { editsOf } from '@/ui/forms/edits';
import { itemSender } from './itemEdits';

jest.mock('@/core/request/outcome');

/** The server has only these items, folders and homes. */
function serverWith(...known: string[]) {
  jest.mocked(outcomeOf).mockImplementation(async ({ payload: { pion } }) => {
    // A request to make an item carries no id, so it counts as 'new' and passes only where the row
    // lists that name.
    const { id = 'new', cardId, home } = pion;
    // The home is looked at only when no folder is named. In the third row 'attic' fails with a
    // 404, while a request with just the home 'boat' passes.
    if ([id, cardId ?? home].some((name) => name && !known.includes(name))) throw new HttpError('gone', 404);
    return { createdPion: { id }, updatedPion: { id } };
  });
}

test.each([
  ['its new folder is gone', ['roof'], 'roof'],
  ['somebody has deleted it', ['new', 'attic'], 'new'],
  ['both are gone', ['new', 'boat'], 'new'],
  ['its home is gone', ['new', 'cabin'], 'new'],
])('what was written in an item is saved, though %s', async (_, known, savedIn) => {
  // The fourth row knows neither 'attic' nor 'boat', which leaves the stored home 'cabin' as the
  // place to go.
  setStore(createStore(() => stateAfter(home.set({ id: 'cabin' }))) as AppStore);
  serverWith(...known);
  const edits = editsOf<{ title: string; folder: string }>('roof');
  edits.change({ title: 'Tiles', folder: 'attic' }, { title: 'Roof', folder: '' });
  const send = itemSender({
    edits,
    payloadOf: ({ title }) => ({ title }),
    placeOf: ({ folder }) => ({ cardId: folder }),
    whole: () => ({ type: 'timeline', cardId: 'attic', home: 'boat', payload: { title: 'Tiles' } }),
  });
  await edits.save(send);
  expect([edits.id, edits.isUnsaved]).toEqual([savedIn, false]);
});
