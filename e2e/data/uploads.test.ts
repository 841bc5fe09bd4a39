import sharp from 'sharp';
import { requestAction } from '@/core/actions/toolkit';
import type { DialogButton } from '@/core/alerts/dialog';
import { toImmutable } from '@/core/immutable';
import { DEAUTHENTICATE } from '@/core/session/actions';
import { userId } from '@/core/session/selectors';
import { card, createCard, updateCardTitle } from '@/data/cards/actions';
import { getCardById, showAllFoldersTab } from '@/data/cards/selectors';
import { UPDATE_USER_IMAGE } from '@/data/general/actions';
import { home } from '@/data/homes/actions';
import { ADD_HOME_IMAGE, UPDATE_HOME_IMAGE } from '@/data/homes/actionTypes';
import { getHomesJs } from '@/data/homes/selectors';
import { cardlessPions, cardlessPionsCache } from '@/data/information/actions';
import { getHomeCardlessPions } from '@/data/information/selectors';
import { deletePion, updatePion } from '@/data/pions/actions';
import {
  getCreatedPion,
  getPionCreated,
  getRecognizedBrand,
  getRecognizedImage,
  isJustCreatedById,
} from '@/data/pions/selectors';
import { getRecentlyOpenedItems } from '@/data/quickStart/selectors';
import type { Card, ImmutablePion, Pion } from '@/data/records';
import { PASSWORD, Person } from './parts/household';
import type { Cut } from './parts/line';
import { eventually, serverForFile } from './parts/phone';

const mockShown = jest.fn();
let mockButtons: DialogButton[] = [];
jest.mock('@/core/alerts/showAlert', () => {
  const showAlert = (_: string, message: string, buttons: DialogButton[] = []) => {
    mockShown(message);
    mockButtons = buttons;
  };
  return { showAlert, askUntilAnswered: showAlert };
});
jest.mock('@/ui/overlays/actionOverlays/actionOverlays', () => ({
  showLoadingOverlay: () => ({ hide: () => {} }),
  hideOverlay: ({ success }: { success: boolean }) => mockShown(success ? 'tick' : 'no tick'),
}));
const shown = () => mockShown.mock.calls.flat();
afterEach(() => mockShown.mockClear());

const UPLOAD_FAILED = 'Something went wrong while uploading your files';
const PDF =
  '%PDF-1.4\n1 0 obj<</Type/Catalog/Pages 2 0 R>>endobj\n2 0 obj<</Type/Pages/Kids[3 0 R]/Count 1>>endobj\n3 0 obj<</Type/Page/Parent 2 0 R/MediaBox[0 0 9 9]>>endobj\ntrailer<</Root 1 0 R>>';

const FILM = Buffer.from('\0\0\0\x10ftypisom\0\0\0\0');

const server = serverForFile();

const writing = (text: string) =>
  sharp(
    Buffer.from(
      `<svg xmlns="http://www.w3.org/2000/svg" width="900" height="300"><rect width="900" height="300" fill="white"/><text x="60" y="180" font-size="90" font-family="sans-serif">${text}</text></svg>`,
    ),
  )
    .png()
    .toBuffer();

const photos = (...names: string[]) =>
  names.map((name) => ({ path: `/${name}/red.png`, name: `${name}.png` }));

/** Anna with an open folder, and the operations of the phone that was started last: hers. */
async function annaInTheShed() {
  const anna = await Person.signedIn(server(), 'Anna');
  const pages =
    require('@/capture/pages/withDirectCreateAndUploadPion') as typeof import('@/capture/pages/withDirectCreateAndUploadPion');
  const app = {
    ...(require('@/capture/upload/upload') as typeof import('@/capture/upload/upload')),
    ...(require('@/capture/upload/createCardMutation') as typeof import('@/capture/upload/createCardMutation')),
    ...(require('@/capture/upload/createPionMutation') as typeof import('@/capture/upload/createPionMutation')),
    ...(require('@/capture/upload/captureUploadAssociatePion') as typeof import('@/capture/upload/captureUploadAssociatePion')),
    ...(require('@/capture/documents/createPDFPion') as typeof import('@/capture/documents/createPDFPion')),
    ...(require('@/capture/links/createUrl') as typeof import('@/capture/links/createUrl')),
    ...(require('@/capture/video/createPionAndUpload') as typeof import('@/capture/video/createPionAndUpload')),
    ...(require('@/cards/actionTiles/uploadProductPhoto') as typeof import('@/cards/actionTiles/uploadProductPhoto')),
    ...(require('@/capture/upload/adds') as typeof import('@/capture/upload/adds')),
    ...(require('@/screens/search/move/copyPion') as typeof import('@/screens/search/move/copyPion')),
    createPionByType: pages.createPionByType,
    fillWithPages: pages.uploadAndAssociate,
    sendScan: pages.sendScan,
  };
  anna.files.set('manual.pdf', Buffer.from(PDF));
  anna.files.set('film.mp4', FILM);
  // With a single home nothing could go to the wrong one.
  await anna.makeHome('Cottage');
  const homeId = await anna.makeHome('Villa');
  await anna.does(createCard.fetch({ home: homeId, title: 'Shed', tags: [{ title: 'Room' }] }));
  const cardId = anna.folder('Shed').id;
  const reload = () => anna.does(card.fetch({ id: cardId }));
  const stored = (type: string) => anna.folder('Shed').pions.filter((pion) => pion.type === type);
  return { anna, app, homeId, cardId, reload, stored, inbox: () => getHomeCardlessPions(anna.state, homeId) };
}

/** Starts uploads, and does something while they stand at their middle. */
async function midway(anna: Person, start: () => Promise<unknown>, meanwhile: () => unknown) {
  const release = anna.line.holdUploads();
  const started = start();
  try {
    await eventually(() => expect(anna.flags).toContainEqual(expect.stringMatching(/"upload(ing)?"/)));
    await meanwhile();
  } finally {
    release(); // else the end of the test would wait for them for ever
  }
  await started;
  await anna.idle();
}

const press = (label: string) => mockButtons.find(({ text }) => text === label)?.onPress?.();

/** The line is back, and the last alert is answered. */
async function tryAgain(anna: Person) {
  anna.line.cut = null;
  press('Try again');
  await anna.idle();
}

const cutOff = (anna: Person, cut: Cut) => () => {
  anna.line.cut = cut;
};

test('photos make an album in a folder, and later ones line up behind them', async () => {
  const { anna, app, homeId, cardId, reload, stored } = await annaInTheShed();
  await app.uploadAssociate({ cardId, homeId, images: photos('a', 'b') });
  const pionId = stored('photo')[0]?.id;
  expect(isJustCreatedById(anna.state, pionId)).toBe(true);
  await anna.idle();

  await app.uploadAssociate({ cardId, pionId, images: photos('c', 'd') });
  expect(stored('photo')[0]?.photos?.slice(2)).toMatchObject([{ order: 2 }, { order: 3 }]);
  await anna.idle();
  const ids = stored('photo')[0]?.photos?.map(({ id }) => id);
  await reload();
  expect(stored('photo')).toMatchObject([{ photos: ids?.map((id) => ({ id })) }]);
  expect(getRecentlyOpenedItems(anna.state, homeId)?.[0]).toMatchObject({ id: pionId });
  expect([ids?.length, anna.flags, shown()]).toEqual([4, [], []]);
});

test('photos that do not reach a folder are told of once, and can be sent again', async () => {
  const { anna, app, cardId, reload, stored } = await annaInTheShed();
  await midway(
    anna,
    () => app.uploadAssociate({ cardId, images: photos('a', 'b', 'c') }),
    cutOff(anna, 'deaf'),
  );
  expect([stored('photo')[0]?.photos, shown()]).toEqual([[], [UPLOAD_FAILED]]);
  await tryAgain(anna);
  expect(stored('photo')[0]?.photos).toHaveLength(3);

  anna.line.cut = 'down';
  await app.uploadAssociate({ cardId, images: photos('d') });
  await tryAgain(anna);
  await reload();
  expect(stored('photo').map((pion) => pion.photos?.length)).toEqual([3, 1]);
  await app.uploadAssociate({ images: photos('nowhere') });
  expect(shown()).toEqual([UPLOAD_FAILED, UPLOAD_FAILED, UPLOAD_FAILED]);
});

test('photos without a folder make one album in the inbox of the home that they were taken for', async () => {
  const { anna, app, homeId, inbox } = await annaInTheShed();
  await anna.makeHome('Boat'); // and has it in view from now on
  await midway(
    anna,
    () => app.uploadAssociate({ homeId, images: photos('a', 'b', 'c') }),
    () => expect(inbox()).toMatchObject([{ type: 'photo', uploading: true }]),
  );
  expect(inbox()[0]?.photos?.map(({ name }) => name)).toEqual(['a.png', 'b.png', 'c.png']);
  expect(getRecentlyOpenedItems(anna.state, homeId)?.[0]).toMatchObject({ id: inbox()[0]?.id });
  expect([anna.flags, shown()]).toEqual([[], []]);
});

test.each([
  ['the server goes midway', photos('a', 'b'), 'deaf', UPLOAD_FAILED, 2],
  [
    'the server refuses one',
    [...photos('a'), { path: '/empty.png', name: 'empty.png' }],
    null,
    'This file cannot be read.',
    1,
  ],
] as const)('an album of the inbox stops waiting when %s', async (_, images, cut, told, arrived) => {
  const { anna, app, homeId, inbox } = await annaInTheShed();
  await midway(
    anna,
    () => app.uploadAssociate({ homeId, images }),
    () => cut && cutOff(anna, cut)(),
  );
  expect([anna.flags, shown()]).toEqual([[], [told]]);

  await tryAgain(anna);
  await anna.does(cardlessPions.fetch({ homeId }));
  expect(inbox().map((pion) => pion.photos?.length)).toEqual([arrived]);
});

test('stored files become an album, and the tick shows only then', async () => {
  const { anna, app, cardId, stored } = await annaInTheShed();
  const [first, second] = photos('a', 'b');
  const fileIds = (await app.upload([first, null, second], 'Roof')).map(({ id }) => id);
  await app.createPionAndAssociate({ cardId, fileIds });
  expect(stored('photo')).toMatchObject([{ photos: fileIds.map((id) => ({ id, caption: 'Roof' })) }]);

  await app.createPionAndAssociate({ cardId, fileIds: [] });
  anna.line.cut = 'down';
  await app.createPionAndAssociate({ cardId, fileIds });
  expect(shown()).toEqual(['tick', expect.stringContaining('linking'), 'no tick']);
  await expect(app.upload([first])).rejects.toThrow('could not be reached');
});

test('a document on its way waits on through a new title', async () => {
  const { anna, app, cardId, stored } = await annaInTheShed();
  await midway(
    anna,
    () => app.createPDFPionAndAssociate({ cardId, pdf: { path: '/manual.pdf' } }),
    async () => {
      const { id = '' } = stored('pdf')[0] ?? {};
      anna.dispatch(updatePion.fetch({ id, cardId, payload: { title: 'Mower' } }));
      await eventually(() => expect(stored('pdf')[0]?.title).toBe('Mower'));
      expect(stored('pdf')[0]?.file).toMatchObject({ uploading: true, url: '/manual.pdf' });
    },
  );
  expect([stored('pdf')[0]?.file?.pages, anna.flags]).toEqual([1, []]);
});

test('a new folder is stored with what follows from it; one that is not made gives null', async () => {
  const { anna, app, homeId: home } = await annaInTheShed();
  const made = await app.createCardMutation({ home, title: 'Kitchen', tags: [{ title: 'Room' }] });
  expect(anna.folder('Kitchen').id).toBe(made?.data.card.id);
  expect(anna.state.getIn(['general', 'sliders', 'kitchenSlider', 'id'])).toBe(made?.data.card.id);
  expect(showAllFoldersTab(anna.state, home)).toBe(false);
  await app.createCardMutation({ home, title: 'Loose' });
  expect(showAllFoldersTab(anna.state, home)).toBe(true);

  expect(await app.createCardMutation({ home: 'gone', title: 'Attic' })).toBeNull();
  anna.line.cut = 'down';
  expect([await app.createCardMutation({ home, title: 'Attic' }), anna.folder('Attic')]).toEqual([
    null,
    undefined,
  ]);
});

type Shed = Awaited<ReturnType<typeof annaInTheShed>>;
type Place = { cardId?: string };
type Filled = Place & { pion?: ImmutablePion | null };

/** The roads of a file into an item of its own: what the item is then, and how the road starts. */
const roads = [
  [
    'a receipt',
    { type: 'receipt', files: { length: 1 } },
    async ({ app }: Shed, { pion, ...place }: Filled) => {
      const receipt = pion ?? (await app.createPionByType({ ...place, type: 'receipt' }));
      if (receipt) await app.fillWithPages({ pion: receipt, type: 'receipt', uris: photos('a') });
    },
  ],
  [
    'a picked document',
    { type: 'pdf', file: { name: 'manual.pdf', pages: 1 } },
    ({ app }: Shed, target: Filled) =>
      app.createPDFPionAndAssociate({ ...target, pdf: { path: '/manual.pdf', name: 'manual.pdf' } }),
  ],
  [
    'a document of pages',
    { type: 'pdf', title: 'Letter', file: { pages: 2 } },
    ({ app }: Shed, target: Filled) =>
      app.convertToPDFAndAssociate({ ...target, title: 'Letter', pdfFiles: photos('a', 'b') }),
  ],
  [
    'a film',
    { type: 'youtube', file: { url: expect.stringMatching(/mp4$/) } },
    ({ app }: Shed, { pion: _, ...place }: Filled) => app.createPionAndUpload({ uri: '/film.mp4' }, place),
  ],
] as const;

describe.each(['a folder', 'the inbox'])('in %s', (name) => {
  async function annaThere() {
    const shed = await annaInTheShed();
    const { anna, cardId, homeId, inbox, reload } = shed;
    if (name === 'the inbox')
      return { shed, place: {}, items: inbox, refresh: () => anna.does(cardlessPions.fetch({ homeId })) };
    return { shed, place: { cardId }, items: () => anna.folder('Shed').pions, refresh: reload };
  }

  test.each(roads)('%s arrives', async (_, arrived, start) => {
    const { shed, place, items, refresh } = await annaThere();
    await start(shed, place);
    await shed.anna.idle();
    expect([shed.anna.flags, shown()]).toEqual([[], []]);
    await refresh();
    expect(items()).toMatchObject([arrived]);
  });

  test.each(roads.slice(0, 3))('%s whose answer is lost can be sent again', async (_, arrived, start) => {
    const { shed, place, items, refresh } = await annaThere();
    const pion = await shed.app.createPionByType({ ...place, type: arrived.type });
    shed.anna.line.cut = 'deaf';
    await start(shed, { ...place, pion });
    expect([shed.anna.flags, shown()]).toEqual([[], [UPLOAD_FAILED]]);
    expect(items()).toMatchObject([{ id: pion?.get('id') }]);
    await tryAgain(shed.anna);
    await refresh();
    expect(items()).toMatchObject([arrived]);
  });
});

test.each(roads)('%s that cannot be made is told of', async (name, arrived, start) => {
  const shed = await annaInTheShed();
  const { anna, cardId, reload } = shed;
  anna.line.cut = 'down';
  await start(shed, { cardId });
  expect(shown()).toEqual([expect.stringMatching(/^(We experienced|Something went wrong)/)]);
  expect(anna.folder('Shed').pions).toEqual([]);

  await tryAgain(anna);
  await reload();
  // The screen of a receipt offers that itself.
  expect(anna.folder('Shed').pions).toMatchObject(name === 'a receipt' ? [] : [arrived]);
});

test('what is meant for a folder that is still to be made goes there, though neither could be made at first', async () => {
  const { anna, app, homeId, inbox } = await annaInTheShed();
  const place = { homeId, cardTitle: 'Insurance' };
  const receipt = { ...place, type: 'receipt', uris: photos('a'), creationId: 'scan' } as const;
  anna.line.cut = 'down';
  await app.createPDFPionAndAssociate({ ...place, pdf: { path: '/manual.pdf', name: 'manual.pdf' } });
  await tryAgain(anna);
  anna.line.cut = 'down';
  await app.sendScan(receipt);
  anna.line.cut = null;
  // What was typed in it arrives first.
  await app.createPionByType({ homeId, type: 'receipt', creationId: receipt.creationId });
  expect(inbox()).toHaveLength(1);
  await tryAgain(anna);
  await anna.does(card.fetch({ id: anna.folder('Insurance').id }));
  const types = anna
    .folder('Insurance')
    .pions.map(({ type, files, file }) => [type, files?.length ?? file?.pages]);
  expect(types.sort()).toEqual([
    ['pdf', 1],
    ['receipt', 1],
  ]);
  expect(inbox()).toEqual([]);

  // The attempts that failed have left no folder for the next start.
  await anna.does(updateCardTitle.fetch({ cardId: anna.folder('Insurance').id, title: 'Policies' }));
  await anna.stop();
  await anna.start();
  await anna.app.beginSession();
  const { cards } = await anna.ask(`{ cards(homeId: "${homeId}") { items { title } } }`);
  const titles = cards.items.map(({ title }: Card) => title);
  expect([titles.includes('Policies'), titles.includes('Insurance')]).toEqual([true, false]);
});

test('a folder waits for its document from the first step to the last', async () => {
  const { app, cardId, stored } = await annaInTheShed();
  void app.convertToPDFAndAssociate({ cardId, pdfFiles: photos('a') });
  await app.addsEnded(cardId);
  expect(stored('pdf')).toMatchObject([{ file: { pages: 1 } }]);
});

test('an item is made and copied once, however many answers are lost', async () => {
  const { anna, app, cardId, reload, stored } = await annaInTheShed();
  const make = () => app.createPionByType({ cardId, type: 'receipt', creationId: 'scan' });
  anna.line.cut = 'deaf';
  expect(await make()).toBeNull();
  anna.line.cut = null;
  const made = await make();
  await reload();
  expect(stored('receipt')).toMatchObject([{ id: made?.get('id') }]);

  const copy = () => app.copyPion({ cardId, pionIds: stored('receipt').map(({ id }) => id) });
  anna.line.cut = 'deaf';
  expect(await copy()).toBeNull();
  anna.line.cut = null;
  const copies = await copy();
  await reload();
  expect(stored('receipt')).toMatchObject([{ id: made?.get('id') }, { id: copies?.[0]?.id }]);

  anna.line.cut = 'away';
  expect(await copy()).toBeNull();
  await restart(anna);
  await reload();
  expect(stored('receipt')).toHaveLength(2);
});

test('a receipt keeps each page once, and the words that the server has read', async () => {
  const { anna, app, cardId, stored } = await annaInTheShed();
  anna.files.set('total.png', await writing('TOTALT 208,90'));
  const pion = (await app.createPionByType({ cardId, type: 'receipt' })) as ImmutablePion;
  const uris = [{ path: '/total.png' }, ...photos('a', 'b')];
  await app.fillWithPages({ pion, type: 'receipt', uris });
  const [receipt] = stored('receipt');
  expect([receipt?.files?.length, receipt?.pages?.length]).toEqual([3, 3]);
  const words = getRecognizedImage(anna.state, receipt?.pages?.[0]?.remoteKey)?.get('detectedWords');
  expect(words?.map((word) => word?.get('DetectedText')).join(' ')).toBe('TOTALT 208,90');
});

test('a type plate is read, and its fields are asked for', async () => {
  const { anna, app, inbox } = await annaInTheShed();
  anna.files.set('plate.png', await writing('BOSCH SMS46'));
  const pion = (await app.createPionByType({ type: 'typePlate' })) as ImmutablePion;
  await app.fillWithPages({ pion, type: 'typePlate', uris: [{ path: '/plate.png' }] });
  await anna.idle();
  expect(getRecognizedBrand(anna.state, inbox()[0]?.photo?.remoteKey)).toBe('Bosch');
});

const album = [
  'an album',
  { type: 'photo', photos: { length: 1 } },
  ({ app }: Shed, place: Place) => app.uploadAssociate({ ...place, images: photos('a') }),
] as const;

const scan = [
  'a scan',
  { type: 'receipt', files: { length: 2 } },
  ({ app }: Shed, place: Place) =>
    app.sendScan({ ...place, type: 'receipt', uris: photos('a', 'b'), creationId: 'scan' }),
] as const;

const productPhoto = [
  'the photo of a product',
  { type: 'photo', photos: { length: 1 } },
  ({ app }: Shed, { cardId }: Place) =>
    app.uploadProductPhoto({ cardId: cardId as string, image: { path: '/a/red.png', name: 'a.png' } }),
] as const;

/** The app is ended, and opened again with what it had stored. The line is back. `meanwhile` the uploads are on their way. */
async function restart(anna: Person, meanwhile?: () => unknown, cut: Cut | null = null) {
  await anna.idle();
  await anna.stop();
  anna.line.cut = cut;
  await anna.start();
  await anna.app.beginSession();
  const release = meanwhile && anna.line.holdUploads();
  await (require('@/capture/finishUploads') as typeof import('@/capture/finishUploads')).finishUploads();
  await meanwhile?.();
  release?.();
  await anna.idle();
}

describe.each([...roads.slice(1), album, scan, productPhoto])(
  '%s outlasts the end of the app',
  (_, arrived, start) => {
    test.each(['down', 'deaf'] as const)('while the line is %s, and arrives once', async (cut) => {
      const shed = await annaInTheShed();
      const { anna, cardId, reload, stored } = shed;
      anna.line.cut = cut;
      await start(shed, { cardId });
      await restart(anna);
      await reload();
      expect(stored(arrived.type)).toMatchObject([arrived]);
      expect(JSON.parse(anna.disk.get('vorla.uploads') ?? '')).toEqual([]);
    });

    test('unless it was given up', async () => {
      const shed = await annaInTheShed();
      const { anna, cardId, reload, stored } = shed;
      anna.line.cut = 'down';
      await start(shed, { cardId });
      await anna.idle();
      press('Discard');
      await restart(anna);
      await reload();
      expect(stored(arrived.type)).toEqual([]);
    });
  },
);

test.each([...roads.slice(1), album, scan])(
  '%s is not made before the device has its files',
  async (_, arrived, start) => {
    const shed = await annaInTheShed();
    const { anna, app, cardId, reload, stored } = shed;
    const device =
      require('@/platform/persistence/uploads') as typeof import('@/platform/persistence/uploads');
    let finishWriting = () => {};
    const written = new Promise<void>((resolve) => {
      finishWriting = resolve;
    });
    jest.spyOn(device, 'writeUpload').mockReturnValueOnce(written);
    void start(shed, { cardId });
    await reload();
    expect(stored(arrived.type)).toEqual([]);
    finishWriting();
    await app.addsEnded(cardId);
    await anna.idle();
    expect(stored(arrived.type)).toMatchObject([arrived]);
  },
);

test('a product that the person deletes while its photo of an ended app is on its way does not come back', async () => {
  const { anna, app, cardId, reload, stored } = await annaInTheShed();
  const { keepPicture } =
    require('@/capture/upload/sendPicture') as typeof import('@/capture/upload/sendPicture');
  const id = (await app.createPionByType({ cardId, type: 'brand' }))?.get('id') ?? '';
  const [image = { path: '' }] = photos('a');
  const payload = { file: 'photo' };
  keepPicture({
    image,
    creationId: 'photo',
    edit: { id, payload },
    item: { cardId, type: 'brand', payload },
  });
  await restart(anna, async () => {
    await eventually(() => expect(anna.line.running).toBe(1));
    anna.dispatch(deletePion.fetch({ id, cardId }));
    await eventually(() => expect(anna.line.running).toBe(1));
  });
  await reload();
  expect(stored('brand')).toEqual([]);
});

test('a photo that could not become a receipt does not become one at the next start', async () => {
  const { anna, app, cardId, reload, stored } = await annaInTheShed();
  const { convertToReceipt } =
    require('@/screens/pion-screens/photo/parts/album') as typeof import('@/screens/pion-screens/photo/parts/album');
  await app.uploadAssociate({ cardId, images: photos('a', 'b') });
  await anna.idle();
  const [album] = stored('photo');
  anna.line.fateOf = (name) => ({ there: 0, back: 0, lost: name === 'CreatePion' ? 'request' : undefined });
  await convertToReceipt(toImmutable(album as Pion), album?.photos?.[0]?.id ?? '');
  anna.line.fateOf = () => ({ there: 0, back: 0 });
  await restart(anna);
  await reload();
  expect(stored('receipt')).toEqual([]);
});

test('a receipt of the inbox is put into a folder by the key of its scan, and its pages follow', async () => {
  const { anna, app, cardId, stored } = await annaInTheShed();
  const { movePion } = require('@/cards/inbox/movePion') as typeof import('@/cards/inbox/movePion');
  const scanned = { type: 'receipt', creationId: 'LocalID-scan' } as const;
  const pion = (await app.createPionByType(scanned)) as ImmutablePion;
  await midway(
    anna,
    () => app.fillWithPages({ ...scanned, pion, uris: photos('a') }),
    () => movePion({ cardId, pionIds: [scanned.creationId] }),
  );
  expect(stored('receipt')).toMatchObject([{ pages: { length: 1 } }]);
});

describe('a picture of a home or of a person outlasts the end of the app', () => {
  const PICTURES =
    'query ($id: ID!) { home(id: $id) { image { id name } images { id name } users { image { id name } } } }';
  const CHOOSE = `mutation ($id: ID!, $cover: ID, $user: ID!, $portrait: ID) {
    updateHome(id: $id, image: $cover) { id }
    updateUser(id: $user, image: $portrait) { id }
  }`;

  async function annaAtTheVilla() {
    const { anna, app, homeId: id } = await annaInTheShed();
    const user = userId(anna.state) ?? '';
    const gallery =
      require('@/capture/homeImages/galleryUploads') as typeof import('@/capture/homeImages/galleryUploads');
    return {
      anna,
      addPicture: () => gallery.addGalleryImages(id, photos('a')),
      /** As the home's cover, and as hers. */
      choosePicture(name = 'a') {
        const covers =
          require('@/capture/homeImages/withHomeImage') as typeof import('@/capture/homeImages/withHomeImage');
        const portraits = require('@/capture/withUserImage') as typeof import('@/capture/withUserImage');
        const images = photos(name);
        void covers.updateHomeImage({ id, images });
        void portraits.uploadUserImage({ id: user, images });
      },
      /** The same on another device. Gives what is to be chosen there, and what chooses it. */
      async prepareOthers() {
        const [cover, portrait] = (await app.upload(photos('b', 'c'))).map((file) => file.id);
        return { cover, portrait, choose: () => anna.ask(CHOOSE, { id, cover, user, portrait }) };
      },
      async stored() {
        const { image, images, users } = (await anna.ask(PICTURES, { id })).home;
        const idOf = (picture: { id: string } | null) => picture?.id;
        return { cover: idOf(image), behind: images.map(idOf), portrait: idOf(users[0].image) };
      },
      async names() {
        const { image, images, users } = (await anna.ask(PICTURES, { id })).home;
        return [image?.name, images.map(({ name }: { name: string }) => name), users[0].image?.name];
      },
    };
  }

  test.each(['down', 'deaf'] as const)('while the line is %s, and arrives once', async (cut) => {
    const { anna, addPicture, choosePicture, stored } = await annaAtTheVilla();
    anna.line.cut = cut;
    addPicture();
    choosePicture();
    await restart(anna);
    const id = expect.any(String);
    expect(await stored()).toEqual({ cover: id, behind: [id], portrait: id });
    expect(JSON.parse(anna.disk.get('vorla.uploads') ?? '')).toEqual([]);
  });

  test.each([
    ['never left the device', { there: 0, back: 0, lost: 'request' }],
    ['arrived without an answer', { there: 0, back: 0, lost: 'answer' }],
  ] as const)('unless another was chosen after it, also where it %s', async (_, fate) => {
    const { anna, choosePicture, names } = await annaAtTheVilla();
    anna.line.fateOf = (name) => (/^Update(Home|User)Image/.test(name) ? fate : { there: 0, back: 0 });
    choosePicture('first');
    await anna.idle();
    anna.line.cut = 'down';
    choosePicture('second');
    await restart(anna, undefined, 'down');
    choosePicture('third');
    anna.line.fateOf = () => ({ there: 0, back: 0 });
    await restart(anna);
    expect(await names()).toEqual(['third.png', expect.arrayContaining(['second.png']), 'third.png']);
  });

  test('and waits for none that the end of a session has cut off', async () => {
    const { anna, addPicture, choosePicture, names } = await annaAtTheVilla();
    const saves = [ADD_HOME_IMAGE.FETCH, UPDATE_HOME_IMAGE.FETCH, UPDATE_USER_IMAGE.FETCH];
    anna.line.fateOf = (name) =>
      /Image/.test(name) ? { there: 300, back: 0, lost: 'request' } : { there: 0, back: 0 };
    addPicture();
    choosePicture();
    await eventually(() =>
      expect(saves.filter((save) => anna.actions.some(({ type }) => type === save))).toEqual(saves),
    );
    await anna.does(requestAction(DEAUTHENTICATE)());
    anna.line.fateOf = () => ({ there: 0, back: 0 });
    await anna.app.login({ email: anna.email, password: PASSWORD });
    await (require('@/capture/finishUploads') as typeof import('@/capture/finishUploads')).finishUploads();
    await anna.idle();
    expect(await names()).toEqual(['a.png', ['a.png'], 'a.png']);
  });

  test('and takes the place of none that was chosen since', async () => {
    const { anna, choosePicture, prepareOthers, stored } = await annaAtTheVilla();
    const { cover, portrait, choose } = await prepareOthers();
    anna.line.cut = 'down';
    choosePicture();
    await anna.idle();
    await choose();
    await restart(anna);
    expect(await stored()).toEqual({ cover, behind: [expect.any(String)], portrait });
  });
});

test.each([...roads.slice(1), album])(
  '%s that is on its way as its sender signs out arrives once they are back, and the next person hears nothing of it',
  async (_, arrived, start) => {
    const bo = await Person.signedIn(server(), 'Bo');
    const shed = await annaInTheShed();
    const { anna, cardId } = shed;
    const { finishUploads } = require('@/capture/finishUploads') as typeof import('@/capture/finishUploads');
    const signIn = async (email: string) => {
      await anna.does(requestAction(DEAUTHENTICATE)());
      await anna.app.login({ email, password: PASSWORD });
      await finishUploads();
    };
    await midway(
      anna,
      () => start(shed, { cardId }),
      () => signIn(bo.email),
    );
    expect(shown()).toEqual([]);
    await signIn(anna.email);
    await anna.idle();
    await anna.does(card.fetch({ id: cardId }));
    expect(getCardById(anna.state, cardId)?.get('pions')?.toJS()).toMatchObject([arrived]);
  },
);

test.each([...roads.slice(1), album])(
  '%s whose folder somebody deletes before the app is opened again goes to the home',
  async (_, arrived, start) => {
    const shed = await annaInTheShed();
    const { anna, homeId, cardId, inbox } = shed;
    await midway(
      anna,
      () => start(shed, { cardId }),
      async () => {
        await anna.ask('mutation ($id: ID) { deleteCard(id: $id) { id } }', { id: cardId });
        anna.line.cut = 'deaf';
      },
    );
    await restart(anna);
    await anna.does(cardlessPions.fetch({ homeId }));
    expect(inbox()).toMatchObject([arrived]);
  },
);

test.each([...roads.slice(1), album])(
  '%s that is moved and named meanwhile arrives in its new folder, and keeps its name',
  async (_, arrived, start) => {
    const shed = await annaInTheShed();
    const { anna, homeId, cardId, stored } = shed;
    await anna.does(createCard.fetch({ home: homeId, title: 'Attic' }));
    const attic = anna.folder('Attic').id;
    const name = { [arrived.type === 'youtube' ? 'urlTitle' : 'title']: 'Typed' };
    await midway(
      anna,
      () => start(shed, { cardId }),
      async () => {
        const { id = '' } = stored(arrived.type)[0] ?? {};
        anna.dispatch(updatePion.fetch({ id, cardId: attic, payload: name }));
        await eventually(() => expect(anna.folder('Attic').pions).toHaveLength(1));
      },
    );
    const moved = { ...arrived, ...name };
    expect([stored(arrived.type), anna.folder('Attic').pions]).toMatchObject([[], [moved]]);
    await anna.does(card.fetch({ id: attic }));
    expect(anna.folder('Attic').pions).toMatchObject([moved]);
    expect([anna.flags, shown()]).toEqual([[], []]);
  },
);

test.each([...roads.slice(1), album])(
  '%s whose folder somebody deletes meanwhile goes to the home',
  async (_, arrived, start) => {
    const shed = await annaInTheShed();
    const { anna, homeId, cardId, inbox } = shed;
    await midway(
      anna,
      () => start(shed, { cardId }),
      () => anna.ask('mutation ($id: ID) { deleteCard(id: $id) { id } }', { id: cardId }),
    );
    await anna.does(cardlessPions.fetch({ homeId }));
    expect(inbox()).toMatchObject([arrived]);
    expect([anna.flags, shown()]).toEqual([[], []]);
  },
);

test('a page that cannot be read is named once, though the others are sent to another document', async () => {
  const { anna, app, cardId } = await annaInTheShed();
  anna.files.set('torn.png', Buffer.from('torn'));
  const pdfFiles = [...photos('a'), { path: '/torn.png', name: 'torn.png' }];
  await midway(
    anna,
    () => app.convertToPDFAndAssociate({ cardId, pdfFiles }),
    () => anna.ask('mutation ($id: ID) { deleteCard(id: $id) { id } }', { id: cardId }),
  );
  expect(shown()).toEqual(['This file cannot be read.']);
});

test('what is meant for a folder that somebody has deleted goes to the home', async () => {
  const shed = await annaInTheShed();
  const { anna, cardId, inbox } = shed;
  const [, receipt, start] = roads[0];
  await anna.ask('mutation ($id: ID) { deleteCard(id: $id) { id } }', { id: cardId });
  await start(shed, { cardId });
  expect(inbox()).toMatchObject([receipt]);
  expect(shown()).toEqual([]);
});

test('photos whose album somebody deletes share another one; those that the person deletes are gone', async () => {
  const { anna, app, cardId, reload, stored } = await annaInTheShed();
  const upload = (meanwhile: (id: string) => unknown) =>
    midway(
      anna,
      () => app.uploadAssociate({ cardId, images: photos('a', 'b', 'c', 'd') }),
      () => meanwhile(stored('photo').at(-1)?.id ?? ''),
    );
  await upload((id) => anna.ask('mutation ($id: ID) { deletePion(id: $id) { id } }', { id }));
  await reload();
  await upload((id) => {
    anna.dispatch(deletePion.fetch({ id, cardId }));
    return eventually(() => expect(stored('photo')).toHaveLength(1));
  });
  await reload();
  expect(stored('photo')).toMatchObject([{ photos: { length: 4 } }]);
  expect(shown()).toEqual([]);
});

test('what is tried again after its folder is gone stays in its home, though another is in view', async () => {
  const { anna, app, homeId, cardId, inbox } = await annaInTheShed();
  anna.line.cut = 'down';
  await app.uploadAssociate({ cardId, images: photos('a') });
  anna.line.cut = null;
  await anna.ask('mutation ($id: ID) { deleteCard(id: $id) { id } }', { id: cardId });
  await anna.does(card.fetch({ id: cardId }));
  const other = getHomesJs(anna.state).find(({ id }) => id !== homeId);
  await anna.does(home.set({ id: other?.id ?? '' }));
  await tryAgain(anna);
  await anna.does(cardlessPions.fetch({ homeId }));
  expect(inbox()).toMatchObject([{ type: 'photo' }]);
});

test('what was on its way to a home that is lost goes to the one that comes into view', async () => {
  const { anna, app, homeId, cardId } = await annaInTheShed();
  await midway(
    anna,
    () => app.uploadAssociate({ cardId, images: photos('a') }),
    () => anna.ask('mutation ($id: ID) { deleteHome(id: $id) { id } }', { id: homeId }),
  );
  await anna.does(cardlessPions.fetch({ homeId: anna.homeId }));
  expect(getHomeCardlessPions(anna.state, anna.homeId)).toMatchObject([{ photos: { length: 1 } }]);
  expect([anna.homes, shown()]).toEqual([['Cottage'], []]);
});

test.each([
  [
    'pages',
    ({ app }: Shed, pion: ImmutablePion) => app.captureUploadAssociatePDF({ pion, files: photos('a') }),
  ],
  [
    'new files',
    ({ app }: Shed, pion: ImmutablePion) =>
      app.uploadAssociatePDF({ pion, pdfs: [{ path: '/manual.pdf', mime: 'application/pdf' }] }),
  ],
  [
    'a stored file',
    async ({ app }: Shed, pion: ImmutablePion) => {
      const [pdf] = await app.upload([{ path: '/manual.pdf', mime: 'application/pdf' }]);
      await app.associatePDF({ pion, pdf: pdf ?? {} });
    },
  ],
])('a document that is there is filled with %s, and keeps its title', async (_, fill) => {
  const shed = await annaInTheShed();
  const { anna, app, cardId, stored } = shed;
  const empty = await app.createPionByType({ cardId, type: 'pdf', title: 'Letter' });
  await fill(shed, empty as ImmutablePion);
  await anna.idle();
  expect(stored('pdf')).toMatchObject([{ title: 'Letter', file: { pages: 1 } }]);
  expect([anna.flags, shown()]).toEqual([[], []]);
});

test('an item of the inbox that is deleted while its files are on their way does not come back', async () => {
  const { anna, app, homeId, inbox } = await annaInTheShed();
  const start = () => app.createPDFPionAndAssociate({ pdf: { path: '/manual.pdf' } });
  await midway(anna, start, () =>
    anna.dispatch(cardlessPionsCache.deletePion({ id: inbox()[0]?.id ?? '', homeId })),
  );
  expect(inbox()).toEqual([]);
});

test('a film that is too long leaves nothing behind', async () => {
  const { anna, app, cardId, stored } = await annaInTheShed();
  await app.createPionAndUpload({ uri: '/film.mp4', duration: 180_001 }, { cardId });
  await anna.idle();
  expect([stored('youtube'), shown()]).toEqual([[], [expect.stringContaining('too long')]]);
});

test.each([
  ['lost on its way', 'deaf'],
  ['not put into its item', 'down'],
] as const)('a film for the inbox that is %s is told of, and can be sent again', async (_, cut) => {
  const { anna, app, homeId, inbox } = await annaInTheShed();
  await midway(anna, () => app.createPionAndUpload({ uri: '/film.mp4' }, {}), cutOff(anna, cut));
  expect(inbox()).toMatchObject([{ type: 'youtube' }]);
  expect([anna.flags, shown()]).toEqual([[], [UPLOAD_FAILED]]);
  await tryAgain(anna);
  await anna.does(cardlessPions.fetch({ homeId }));
  expect(inbox()).toMatchObject([{ type: 'youtube', file: { url: expect.stringMatching(/mp4$/) } }]);
});

test('a link becomes an item, and the store forgets who asked', async () => {
  const { anna, app, cardId, stored } = await annaInTheShed();
  await app.createUrl({ cardId, type: 'url', url: 'two words' });
  await app.createVideoPion({ cardId, videoSource: 'youtube' });
  expect([stored('url')[0]?.url, stored('youtube')[0]?.payload?.videoSource]).toEqual([
    'two words',
    'youtube',
  ]);
  expect([getPionCreated(anna.state), getCreatedPion(anna.state)]).toEqual([false, null]);

  anna.line.cut = 'deaf';
  void app.createUrl({ cardId, type: 'url', url: 'lost.example' });
  await eventually(() => expect(shown()).toHaveLength(1));
  await tryAgain(anna);
  expect(stored('url').map(({ url }) => url)).toEqual(['two words', 'lost.example']);
});
