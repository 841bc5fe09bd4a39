import { toImmutable } from '@/core/immutable';
import { client } from '@/core/request/client';
import { cache } from '@/data/cards/actions';
import type { Pion } from '@/data/records';
import { photoCaptions } from './photoCaptions';

test('a caption leaves the description to whoever has written it since, and shows theirs', async () => {
  const file = { id: 'f', caption: null, description: 'By Bo' };
  const mutate = jest.spyOn(client, 'mutate').mockResolvedValue({ data: { file } });
  const enter = jest.fn();
  const pion = toImmutable<Pion>({ id: 'p', type: 'photo', card: 'a' });
  await photoCaptions(pion, { key: 'Photo', name: 'Photo' }).send({ refId: 'f', caption: '' }, enter);
  expect(mutate.mock.lastCall?.[0].variables).toEqual({ id: 'f', caption: null });
  const shown = { cardId: 'a', pionId: 'p', fileId: 'f', caption: '', description: 'By Bo' };
  expect(enter).toHaveBeenCalledWith(cache.updateFileCaption(shown));
});
