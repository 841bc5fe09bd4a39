/*
 * Runs the caption sender against a store that has the photo in one folder, while the sender was
 * made from a copy that names another. The request is caught at the client, so the test can read
 * what would go out, and then the one action that reaches the store.
 */
import { EMPTY } from 'rxjs';
import { toImmutable } from '@/core/immutable';
import { client } from '@/core/request/client';
import { cache, card } from '@/data/cards/actions';
import type { Card, Pion } from '@/data/records';
import { startEpics } from '@/tools/jest/epics';
import { photoCaptions } from './photoCaptions';

test('a caption names what it replaces, and the joined answer shows where the photo lies by then', async () => {
  const photo = { id: 'p', type: 'photo', card: 'attic', photos: [{ id: 'f' }] } as Pion;
  const attic = { id: 'attic', home: 'h', title: 'Attic', pions: [photo] } as unknown as Card;
  const app = startEpics(() => EMPTY, {}, [card.success({ card: attic })]);
  const file = { id: 'f', caption: 'Tap by Bo', description: 'By Bo' };
  const mutate = jest.spyOn(client, 'mutate').mockResolvedValue({ data: { file } });

  // The copy says cellar and the store says attic, so the folder in the action below can only have
  // come from the store.
  const captions = photoCaptions(toImmutable<Pion>({ ...photo, card: 'cellar' }), {
    key: 'Photo',
    name: 'Photo',
  });
  // An emptied text and a missing one both go out as null.
  await captions.send('f', { key: 'k', values: { caption: '' }, replaces: { caption: undefined } });
  expect(mutate.mock.lastCall?.[0]).toMatchObject({
    variables: { id: 'f', caption: null, replaces: { caption: null } },
    context: { headers: { 'Idempotency-Key': 'k' } },
  });
  const shown = { cardId: 'attic', pionId: 'p', fileId: 'f', caption: 'Tap by Bo', description: 'By Bo' };
  expect(app.actions).toEqual([cache.updateFileCaption(shown)]);
});
