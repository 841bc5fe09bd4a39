import { legacy_createStore as createStore } from 'redux';
import { outcomeOf } from '@/core/request/outcome';
import { type AppStore, setStore } from '@/core/store/storeRef';
import { HttpError } from '@/platform/connection/http';
import { stateAfter } from '@/tools/jest/state';
import { editsOf } from '@/ui/forms/edits';
import { itemSender } from './itemEdits';

jest.mock('@/core/request/outcome');

/** The server has only these items and folders. */
function serverWith(...known: string[]) {
  jest.mocked(outcomeOf).mockImplementation(async ({ payload: { pion } }) => {
    const { id = 'new', cardId } = pion;
    if (!known.includes(id) || (cardId && !known.includes(cardId))) throw new HttpError('gone', 404);
    return { createdPion: { id }, updatedPion: { id } };
  });
}

test.each([
  ['its new folder is gone', ['roof'], 'roof'],
  ['somebody has deleted it', ['new', 'attic'], 'new'],
  ['both are gone', ['new'], 'new'],
])('what was written in an item is saved, though %s', async (_, known, savedIn) => {
  setStore(createStore(() => stateAfter()) as AppStore);
  serverWith(...known);
  const edits = editsOf<{ title: string; folder: string }>('roof');
  edits.change({ title: 'Tiles', folder: 'attic' }, { title: 'Roof', folder: '' });
  const send = itemSender({
    edits,
    payloadOf: ({ title }) => ({ title }),
    placeOf: ({ folder }) => ({ cardId: folder }),
    whole: () => ({ type: 'timeline', cardId: 'attic', payload: { title: 'Tiles' } }),
  });
  await edits.save(send);
  expect([edits.id, edits.isUnsaved]).toEqual([savedIn, false]);
});
