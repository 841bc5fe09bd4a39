import { createCard } from '@/data/cards/actions';
import { getCardById } from '@/data/cards/selectors';
import { createPion, updatePion } from '@/data/pions/actions';
import type { ImmutablePion } from '@/data/records';
import { Person } from './parts/household';
import { eventually, serverForFile } from './parts/phone';

const server = serverForFile();

test('an edit leaves what others wrote in an item, put it and made it; an address outlasts its link', async () => {
  const anna = await Person.signedIn(server(), 'Anna');
  const bo = await Person.signedIn(server(), 'Bo');
  // Of Bo's device, which was started last.
  const { savePion }: typeof import('@/pions/frame/savePion') = require('@/pions/frame/savePion');
  const home = await anna.makeHome('Villa');
  for (const title of ['Boat', 'Drill']) await anna.does(createCard.fetch({ home, title }));
  const [boat, drill] = [anna.folder('Boat').id, anna.folder('Drill').id];
  const payload = { title: 'Paint', files: [await anna.stores('red.png')] };
  await anna.does(createPion.fetch({ cardId: boat, type: 'photo', payload }));
  await anna.takeIn(bo);
  await anna.looksAround();
  const shown = getCardById(bo.state, boat)?.getIn(['pions', 0]) as ImmutablePion;

  const id = shown.get('id');
  await anna.does(updatePion.fetch({ id, type: 'receipt', cardId: drill, payload: { vendor: 'Farrow' } }));
  // The second goes on from the first, which has not arrived yet.
  void savePion(shown, { title: 'Varnish' });
  await savePion(shown, { title: 'Varnish, matt' });
  const renamed = { type: 'receipt', title: 'Varnish, matt', vendor: 'Farrow', files: [{}] };
  await eventually(() => {
    for (const { folders } of [anna, bo]) expect(folders).toEqual(['Boat', 'Drill: Varnish, matt']);
    expect(anna.folder('Drill').pions).toMatchObject([renamed]);
  });

  // A link is no more than its address, also for an app that is ended before that has arrived.
  for (const [url, isEnded] of [
    ['paint.example', false],
    ['oil.example', true],
  ] as const) {
    await anna.does(createPion.fetch({ cardId: boat, type: 'url', payload: {} }));
    await eventually(() => expect(bo.folder('Boat').pions.at(-1)).toMatchObject({ type: 'url', url: null }));
    const link = getCardById(bo.state, boat)?.get('pions')?.last() as ImmutablePion;
    if (isEnded) bo.line.cut = 'down';
    const saving = savePion(link, { url });
    await anna.ask('mutation ($id: ID) { deletePion(id: $id) { id } }', { id: link.get('id') });
    bo.line.restore();
    if (isEnded) {
      await bo.stop();
      await bo.start();
      await bo.app.beginSession();
    } else await saving;
    await eventually(() => expect(anna.folder('Boat').pions.at(-1)).toMatchObject({ url }));
  }
});
