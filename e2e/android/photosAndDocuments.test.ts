import { makePdf, makePhoto } from '../sampleFiles';
import { attachFile, makeFolder, makeItem } from '../seed';
import { emit, eventually, gone, press, see, startSignedIn, type } from './phone';

const PHOTOS = 'query ($id: ID) { pion(id: $id) { ... on PhotoPion { photos { caption width } } } }';
const keyboard = (height: number) => ({
  endCoordinates: { height, width: 390, screenX: 0, screenY: 844 - height },
});

const windowOf = (width: number, height: number) => {
  const size = { width, height, scale: 2, fontScale: 1 };
  return { window: size, screen: size };
};

test('photos are captioned, turned and deleted, and a document is read', async () => {
  let album = '';
  const { server, anna } = await startSignedIn({
    seed: async ({ server, anna, home }) => {
      const card = await makeFolder(server, anna, home, 'Dishwasher');
      album = await makeItem(server, anna, { home, card, type: 'photo', payload: { title: 'The tap' } });
      for (const _ of ['first', 'second']) await attachFile(server, anna, album, await makePhoto());
      const pdf = await makeItem(server, anna, { home, card, type: 'pdf', payload: { title: 'Manual' } });
      await attachFile(server, anna, pdf, await makePdf());
    },
  });
  const photos = async () => (await server.ask(PHOTOS, { id: album }, anna.token)).pion.photos;

  await press('Folders', { role: 'tab' });
  await press('Dishwasher');
  await press('Photo 1', { index: -1 });
  await emit('keyboardDidShow', keyboard(300));
  await see('Cancel');
  await type('Add caption', 'Under the sink');
  await see('Done');
  await emit('keyboardDidHide', keyboard(0));
  await eventually(async () => expect((await photos())[0].caption).toBe('Under the sink'));

  await emit('didUpdateDimensions', windowOf(844, 390));
  await gone('Back');
  await emit('didUpdateDimensions', windowOf(390, 844));
  await press('Menu');
  await press(/^Rotate/);
  await eventually(async () => expect((await photos())[0].width).toBe(40));
  await press('Menu');
  await press('Delete');
  await eventually(async () => expect(await photos()).toHaveLength(1));
  await press('Back');

  await press('Document', { role: 'button' });
  await gone('IMAGES');
  await see('Document');
  await press('Menu');
  await press('Delete');
  await see('Are you sure want to\npermanently delete this?');
  await press('Delete');
  await see('IMAGES');
  await gone('DOCUMENT');
});
