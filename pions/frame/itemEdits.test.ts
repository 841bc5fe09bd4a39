import { legacy_createStore as createStore } from 'redux';
import { type AppStore, setStore } from '@/core/store/storeRef';
import { changePion } from '@/data/pions/changePion';
import { makePion } from '@/data/pions/makePion';
import type { Pion } from '@/data/records';
import { HttpError } from '@/platform/connection/http';
import { stateAfter } from '@/tools/jest/state';
import { editsOf } from '@/ui/forms/edits';
import { itemSender } from './itemEdits';

jest.mock('@/data/pions/changePion');
jest.mock('@/data/pions/makePion');

/** The server has only these items and folders. */
function serverWith(...known: string[]) {
  const answer = async (id: string, { cardId }: { cardId?: string | null }) => {
    if (known.includes(id) && (!cardId || known.includes(cardId))) return { id } as Pion;
    throw new HttpError('gone', 404);
  };
  jest.mocked(changePion).mockImplementation((edit) => answer(edit.id, edit));
  jest.mocked(makePion).mockImplementation((item) => answer('new', item));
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
