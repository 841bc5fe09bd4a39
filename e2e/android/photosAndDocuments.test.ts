/*
 * Drives the app through the helpers of ./phone, on a server that a test seeds before its first
 * step. One test edits photos and deletes a document, and asks the server what became of them; the
 * other reads the props of a drawn picture to learn which file it loads. The steps depend on their
 * order, as one starts on the screen where the last one ended.
 */
import { makePdf, makePhoto } from '../sampleFiles';
import { attachFile, makeFolder, makeItem, storeFile } from '../seed';
import { emit, eventually, fire, gone, press, see, startSignedIn, type } from './phone';

const PHOTOS = 'query ($id: ID) { pion(id: $id) { ... on PhotoPion { photos { caption width } } } }';
/**
 * Places the keyboard at the bottom of a screen 844 high: a height of 300 gives a top edge at 544,
 * and 0 gives 844, which leaves nothing of it on the screen.
 */
const keyboard = (height: number) => ({
  endCoordinates: { height, width: 390, screenX: 0, screenY: 844 - height },
});

/**
 * Window and screen get the same size, so 844 by 390 is a phone on its side and 390 by 844 an
 * upright one.
 */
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
      // Two photos, so that one is left to count after the other is deleted.
      for (const _ of ['first', 'second']) await attachFile(server, anna, album, await makePhoto());
      const pdf = await makeItem(server, anna, { home, card, type: 'pdf', payload: { title: 'Manual' } });
      await attachFile(server, anna, pdf, await makePdf());
    },
  });
  // Asks the server anew on every call, which lets `eventually` repeat it until a change has
  // arrived. The seed must have set `album` first.
  const photos = async () => (await server.ask(PHOTOS, { id: album }, anna.token)).pion.photos;

  await press('Folders', { role: 'tab' });
  await press('Dishwasher');
  await press('Photo 1', { index: -1 });
  await emit('keyboardDidShow', keyboard(300));
  await see('Cancel');
  await type('Add caption', 'Under the sink');
  await see('Done');
  // Done is looked for but not pressed: the caption has to be stored once the keyboard is hidden.
  await emit('keyboardDidHide', keyboard(0));
  await eventually(async () => expect((await photos())[0].caption).toBe('Under the sink'));

  // On its side the photo is shown without Back. The phone is turned upright again before the menu
  // is used.
  await emit('didUpdateDimensions', windowOf(844, 390));
  await gone('Back');
  await emit('didUpdateDimensions', windowOf(390, 844));
  await press('Menu');
  await press(/^Rotate/);
  // The width is read from the server, so a picture turned just on the screen would not pass.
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
  // The first Delete leads to this question, and the second one answers it.
  await see('Are you sure want to\npermanently delete this?');
  await press('Delete');
  // The other group is back, while that of the document is gone with its one item.
  await see('IMAGES');
  await gone('DOCUMENT');
});

const ADD_TO_HOME =
  'mutation ($home: ID!, $image: ID) { addToHomeImages(home: $home, image: $image) { id } }';

/** Which size of the picture is loaded, and whether in all its detail. */
async function loaded(name: string, role?: string) {
  // Matches the end of the component's name, whatever stands before it, and takes the first
  // picture inside the element.
  const [image] = (await see(name, { role })).findAll(({ type }) => String(type).endsWith('ExpoImage'));
  // A missing `allowDownscaling` counts as true, so it takes an explicit false to be "in detail".
  // Without a picture `source` is undefined, and the next line throws and fails the test.
  const { source, allowDownscaling = true } = image?.props ?? {};
  return [source[0].uri.split('/').pop(), allowDownscaling ? 'as drawn' : 'in detail'];
}

test('a picture is loaded in all its detail where it can be zoomed, and only there', async () => {
  await startSignedIn({
    seed: async ({ server, anna, home }) => {
      const photo = await makePhoto('teal', 3000);
      // The same photo serves as a picture of the home, a photo and a receipt, so differences in
      // what is loaded come from the screens and not from the file.
      const image = await storeFile(server, anna, photo);
      await server.ask(ADD_TO_HOME, { home, image }, anna.token);
      const card = await makeFolder(server, anna, home, 'Dishwasher');
      for (const type of ['photo', 'receipt'])
        await attachFile(
          server,
          anna,
          await makeItem(server, anna, { home, card, type, payload: {} }),
          photo,
        );
    },
  });
  // Climbs from the picture to the nearest element around it that listens to scrolling, or to the
  // root if there is none.
  let pages = await see('Photo 1');
  while (!pages.props.onScroll && pages.parent) pages = pages.parent;
  // 390 is the width of the upright window, so this scrolls one window to the right, to the second
  // picture.
  await fire(pages, 'scroll', { nativeEvent: { contentOffset: { x: 390, y: 0 } } });
  expect(await loaded('Photo 2')).toEqual(['large.jpg', 'as drawn']);
  await press('Photo 2', { role: 'button' });
  expect(await loaded('Photo 2', 'img')).toEqual(['large.jpg', 'in detail']);
  await press('Back');

  await press('Folders', { role: 'tab' });
  await press('Dishwasher');
  // In a folder the smaller file is enough; opening the same photo has to load the large one.
  expect(await loaded('Photo 1')).toEqual(['medium.jpg', 'as drawn']);
  await press('Photo 1', { index: -1 });
  expect(await loaded('Photo 1', 'img')).toEqual(['large.jpg', 'in detail']);
  await press('Back');
  await press('Receipt', { role: 'button' });
  expect(await loaded('Receipt', 'img')).toEqual(['large.jpg', 'in detail']);
});
