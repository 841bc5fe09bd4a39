/*
 * These tests settle which product of a folder a plate writes to, and when it makes a new one. A
 * test fills the store with a folder, opens the hook as the plate screen would, types and saves,
 * and then compares the requests that were sent. The store and the epics are the real ones, while
 * the answers are given by the test. What matters throughout is the pair of request name and id:
 * UpdatePion with an id is a correction, CreatePion without one a new product.
 */
import { act, renderHook } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { Subject } from 'rxjs';
import { getStore } from '@/core/store/storeRef';
import { cache, card as folder } from '@/data/cards/actions';
import { pionsEpic } from '@/data/pions/epics';
import type { Card, Payload, Pion } from '@/data/records';
import { HttpError } from '@/platform/connection/http';
import { startEpics } from '@/tools/jest/epics';
import type { ProductPhotoRecord } from '../../brand/fetchBMPhotos';
import type { ProductForm } from '../../brand/productForm';
import type { Detected } from '../sheet/sheetState';
import { useFolderProduct } from './useFolderProduct';

/**
 * The other products are spread from this one, so they share its folder and type unless they say
 * otherwise.
 */
const ASKO = { id: 'p', type: 'brand', card: 'c', brand: 'Asko' } as Pion;

/** The folder "c" with these products. */
function start(pions: Pion[], answers: object) {
  // The folder is put in the store before anything is drawn. The returned function reads the
  // requests when it is called, so call it after the last save.
  const app = startEpics(pionsEpic, { ...answers }, [folder.success({ card: { id: 'c', pions } as Card })]);
  return () =>
    app.requests.map(({ name, variables }) => {
      // The plate's key is taken out of the payload to keep the expected values short. For a new
      // product it is checked here instead, so a plateId used in these tests has to start with
      // "plate".
      const { plate, ...payload } = (variables?.payload ?? {}) as Payload;
      expect(name !== 'CreatePion' || String(plate).startsWith('plate')).toBe(true);
      return [name, variables?.id, payload];
    });
}

/** The plate is opened, in a folder or in none. */
function open(cardId?: string, read: Detected = {}, isScan = false, plateId = 'plate', isRead = true) {
  // The hook reads these two variables at each drawing. To change them is not enough: read also
  // draws again, and it does so with the folder that open was given, not with one from a later
  // rerender.
  let known = read;
  let hasRead = isRead;
  const { result, ...form } = renderHook(
    (id?: string) =>
      useFolderProduct({ cardId: id, plateId, read: known, isRead: hasRead, isScan, openAgain: () => {} }),
    {
      initialProps: cardId,
      wrapper: ({ children }) => <Provider store={getStore()}>{children}</Provider>,
    },
  );
  return {
    ...form,
    shown: () => result.current.values,
    read: (texts: Detected) => {
      known = texts;
      hasRead = true;
      form.rerender(cardId);
    },
    type: (texts: Partial<ProductForm>) => act(() => result.current.change(texts)),
    // The promise of the save is deliberately not awaited. With an answer that is held back,
    // waiting for it would block the test.
    save: () => act(async () => void result.current.save()),
  };
}

test('a plate that is opened again shows what is still being saved, and the product is made once', async () => {
  // Subjects hold the answers back until next is called, so both saves happen while the creation
  // is still under way.
  const [made, changed] = [new Subject(), new Subject()];
  const sent = start([], { CreatePion: made, UpdatePion: changed });
  const first = open('c');
  first.type({ brand: 'Asko', serial: '7711' });
  await first.save();
  first.unmount();

  // The first hook is gone and the server has not answered, so these texts can come only from what
  // is still being saved.
  const again = open('c');
  expect(again.shown()).toMatchObject({ brand: 'Asko', serial: '7711' });
  again.type({ serial: '7712' });
  await again.save();
  await act(async () => made.next({ pion: { ...ASKO, serial: '7711' } }));
  await act(async () => changed.next({ pion: { ...ASKO, serial: '7712' } }));
  // The second save changes the product under its local id instead of creating another, and
  // carries just the serial, the one text that differs.
  expect(sent()).toEqual([
    ['CreatePion', undefined, { brand: 'Asko', serial: '7711' }],
    ['UpdatePion', expect.stringContaining('LocalID'), { serial: '7712' }],
  ]);
  expect(again.shown()).toMatchObject({ brand: 'Asko', serial: '7712' });
});

test('a product that is deleted while somebody writes in it is made anew as it was', async () => {
  const gone = new HttpError('gone', 404);
  // Changing and fetching both answer 404, so making it anew is the way left. MADE is declared
  // further down, which works because the test body runs after the whole module has been read.
  const sent = start([MADE], { UpdatePion: gone, FetchPion: gone, CreatePion: { pion: ASKO } });
  const plate = open('c');
  plate.type({ serial: '7711' });
  act(() => void getStore().dispatch(cache.deleteCardPion({ id: 'p', cardId: 'c' })));
  await plate.save();
  // Failed requests may come before it, so the last one is compared. The brand was not typed: it
  // comes from the product as it was, joined with the new serial.
  expect(sent().at(-1)).toEqual(['CreatePion', undefined, { brand: 'Asko', serial: '7711' }]);
});

test('what is typed goes to the product that showed, whatever others add meanwhile', async () => {
  const WHOLE = { ...ASKO, model: 'W1' };
  const sent = start([WHOLE], { UpdatePion: { pion: WHOLE } });
  const plate = open('c');
  plate.type({ serial: '7711' });
  // The second product arrives after typing began. With two in the folder the choice would no
  // longer be plain, yet the plate has to stay with the one it showed.
  const pions = [WHOLE, { ...ASKO, id: 'q', brand: 'Miele' }];
  act(() => void getStore().dispatch(folder.success({ card: { id: 'c', pions } as Card })));
  expect(plate.shown().brand).toBe('Asko');
  await plate.save();
  expect(sent()).toEqual([['UpdatePion', 'p', { serial: '7711' }]]);
});

test('what is typed once the plate has been moved goes to the product of that folder', async () => {
  const sent = start([ASKO], { UpdatePion: { pion: ASKO } });
  const plate = open();
  // The plate gets its folder by being drawn again, as when it is moved while the screen is open.
  // Nothing was typed before, so it simply shows the product it finds.
  plate.rerender('c');
  expect(plate.shown().brand).toBe('Asko');
  plate.type({ serial: '7711' });
  await plate.save();
  expect(sent()).toEqual([['UpdatePion', 'p', { serial: '7711' }]]);
});

test.each([
  ['goes to the product of that folder', { serial: '7711' }, 'Asko', ['UpdatePion', 'p']],
  [
    'is another product if that one says something else',
    { brand: 'Bosch' },
    'Bosch',
    ['CreatePion', undefined],
  ],
])('what was typed before the plate lay in a folder %s', async (_, typed, brand, request) => {
  // A serial alone does not contradict the Asko product, so it is added to that. The brand Bosch
  // does, so it becomes a product of its own and Asko stays as it was.
  const sent = start([ASKO], {
    CreatePion: { pion: { ...ASKO, id: 'q', ...typed } },
    UpdatePion: { pion: ASKO },
  });
  const plate = open();
  plate.type(typed);
  plate.rerender('c');
  expect(plate.shown().brand).toBe(brand);
  await plate.save();
  expect(sent()).toEqual([[...request, typed]]);
  expect(plate.shown().brand).toBe(brand);
});

/**
 * Brand and model differ from READ in capitals and in a space. They still have to count as the
 * same product.
 */
const BOSCH = { ...ASKO, id: 'q', brand: 'BOSCH', model: 'SMV 46KX' };
const READ = { brand: 'Bosch', model: 'SMV46KX' };
/**
 * The key equals the default plateId of open, so this product was made from the plate under test.
 * OF_OTHER carries the key of a different plate.
 */
const MADE = { ...ASKO, payload: { plate: 'plate' } };
const OF_OTHER = { ...BOSCH, payload: { plate: 'other' } };

/** The change of this product, or a new one. */
const request = (id?: string) => [id ? 'UpdatePion' : 'CreatePion', id];

// The columns are the products of the folder, the texts read from the plate, whether it was just
// scanned, and the id of the product expected. Without an id a new product is expected.
test.each([
  ['nothing', [], READ, true, undefined],
  ['the same with a remark', [ASKO, { ...BOSCH, productInfo: 'red' }], READ, true, 'q'],
  ['a longer model', [{ ...BOSCH, model: 'SMV46KX01E' }], READ, true, 'q'],
  ['only its brand', [{ ...BOSCH, model: '' }], READ, true, 'q'],
  ['the same from another photo', [OF_OTHER], READ, true, 'q'],
  ['another', [ASKO, { ...BOSCH, model: 'HBG635' }], READ, true, undefined],
  ['several, and nothing could be read', [ASKO, BOSCH], {}, true, undefined],
  ['one of another plate, still to be read', [{ ...OF_OTHER, brand: '', model: '' }], READ, true, undefined],
  // The person may have corrected what was read.
  ['the one that was made from it', [BOSCH, MADE], READ, false, 'p'],
  ['another, and it is opened again', [ASKO], READ, false, undefined],
])('the product of a plate where the folder has %s', async (_, products, read, isScan, id) => {
  const sent = start(products, { CreatePion: { pion: BOSCH }, UpdatePion: { pion: BOSCH } });
  const plate = open('c', read, isScan);
  // Where no product is expected the brand has to be empty, even if one was read: the texts of the
  // plate help to choose but are not filled in.
  expect(plate.shown().brand).toBe(products.find((one) => one.id === id)?.brand ?? '');
  plate.type({ serial: '7711' });
  await plate.save();
  // Likewise the serial is all that is sent. Neither the brand nor the model that was read goes
  // along unasked.
  expect(sent()).toEqual([[...request(id), { serial: '7711' }]]);
});

test.each([
  ['corrects the product of which a scan tells', BOSCH, READ, true, { brand: 'Miele', serial: '2' }, 'q'],
  ['corrects the only product if nothing could be read', BOSCH, {}, true, { serial: '2' }, 'q'],
  ['corrects what a plate shows that is opened again', BOSCH, {}, false, { brand: 'Miele' }, 'q'],
  ['corrects what was made from the plate', MADE, READ, false, { brand: 'Miele' }, 'p'],
])('what is typed over a text %s', async (_, product, read, isScan, typed, id) => {
  // The product already has a serial, so typing "2" replaces a text rather than filling a gap.
  const sent = start([{ ...product, serial: '1' }], {
    CreatePion: { pion: { ...BOSCH, id: 'r' } },
    UpdatePion: { pion: product },
  });
  const plate = open('c', read, isScan);
  plate.type({ productInfo: 'left', photo: { found: { url: '/photo.jpg' } as ProductPhotoRecord } });
  // Each field is emptied before the new text comes, as when a person clears it first. The empty
  // moment in between must not make the plate change to another product.
  for (const [name, text] of Object.entries(typed)) for (const now of ['', text]) plate.type({ [name]: now });
  expect(plate.shown()).toMatchObject(typed);
  await plate.save();
  // A photo that was found is sent as its address under file, together with the texts.
  expect(sent()).toEqual([[...request(id), { ...typed, productInfo: 'left', file: '/photo.jpg' }]]);
});

test.each([
  ['of which that tells', READ],
  ['of its own if that tells nothing', {}],
])('what is typed before a scanned plate is read goes to the product %s', async (_, read) => {
  const other = { ...ASKO, serial: '1' };
  // Two products that differ in their id alone, so nothing typed could tell which is meant.
  const sent = start([other, { ...other, id: 'r' }], { CreatePion: { pion: BOSCH } });
  const plate = open('c', {}, true, 'plate', false);
  // Which of several it is, is not guessed until then.
  expect(plate.shown()).toMatchObject({ brand: '' });
  plate.type({ serial: '2' });
  plate.read(read);
  // The reading must not take the typed serial away. READ names a Bosch, which neither product is,
  // and an empty reading cannot decide between two, so both cases end in a new product.
  expect(plate.shown()).toMatchObject({ brand: '', serial: '2' });
  await plate.save();
  expect(sent()).toEqual([[...request(), { serial: '2' }]]);
});

test.each([
  ['leaves the only product alone if that tells of another', READ, undefined],
  ['corrects the only product if that tells nothing', {}, 'p'],
])('what is typed in a plate that is opened again before it is read %s', async (_, read, id) => {
  const sent = start([{ ...ASKO, serial: '1' }], { CreatePion: { pion: BOSCH }, UpdatePion: { pion: ASKO } });
  const plate = open('c', {}, false, 'plate', false);
  plate.type({ serial: '2' });
  // Unlike a fresh scan, a plate that is opened again shows the folder's only product before it
  // has been read.
  expect(plate.shown()).toMatchObject({ brand: 'Asko', serial: '2' });
  plate.read(read);
  await plate.save();
  // If the reading then names a Bosch, the serial goes to a new product and Asko is left alone. If
  // it tells nothing, the product that showed is corrected.
  expect(sent()).toEqual([[...request(id), { serial: '2' }]]);
});

test('a product that a plate has completed stays its product, whatever is typed there', async () => {
  let pion = ASKO;
  // Plays the server: each answer builds on the one before and keeps the payloads joined, so a
  // plate's key that was sent once stays with the product for the next opening.
  const answer = ({ payload }: { payload: Payload }) => {
    pion = { ...pion, ...payload, payload: { ...pion.payload, ...payload } } as Pion;
    return { pion };
  };
  const sent = start([BOSCH, ASKO], { UpdatePion: answer });
  const all = [{ model: 'W1' }, { brand: 'Miele' }, { serial: '2' }];
  for (const typed of all) {
    // The first round alone is a scan, the others open the plate again. After the second the
    // product is a Miele while the plate still reads Asko, so the third cannot find it by its
    // brand.
    const plate = open('c', { brand: 'Asko' }, typed === all[0]);
    plate.type(typed);
    await plate.save();
    plate.unmount();
  }
  expect(sent()).toEqual(all.map((typed) => ['UpdatePion', 'p', typed]));
});

test('a plate that is scanned while the product of another is being saved does not write in that', async () => {
  // This creation is not answered during the test, so the product of the first plate is still
  // being saved when the second is opened.
  const sent = start([], { CreatePion: new Subject() });
  for (const read of [READ, { brand: 'Miele' }]) {
    // The two rounds have plate ids of their own. With the same id the second would be taken for
    // the first one opened again, and would show its texts.
    const plate = open('c', read, true, `plate of ${read.brand}`);
    expect(plate.shown().brand).toBe('');
    plate.type(read);
    await plate.save();
    plate.unmount();
  }
  expect(sent()).toEqual([
    ['CreatePion', undefined, READ],
    ['CreatePion', undefined, { brand: 'Miele' }],
  ]);
});

test('what is typed is joined with what somebody else has written in the product meanwhile', async () => {
  const RED = { ...ASKO, productInfo: 'Red' } as Pion;
  // The epics are started directly, because the list that start returns leaves out what the change
  // replaces.
  const app = startEpics(pionsEpic, { UpdatePion: { pion: RED } }, [
    folder.success({ card: { id: 'c', pions: [RED] } as Card }),
  ]);
  const plate = open('c');
  plate.type({ productInfo: 'Red, left' });
  const pions = [{ ...RED, productInfo: 'Red, key in drawer' }];
  // Somebody else's text arrives between typing and saving.
  act(() => void getStore().dispatch(folder.success({ card: { id: 'c', pions } as Card })));
  await plate.save();
  // The text that stood there when typing began is sent along, not the newer one. With "Red" as
  // the common ground, both additions can be told from it.
  expect(app.requests[0]?.variables?.replaces).toMatchObject({ productInfo: 'Red' });
});

test.each([
  ['scanned', [ASKO], true, 'UpdatePion'],
  ['opened again', [], false, 'CreatePion'],
])('a plate that is %s leaves alone what another is still writing', async (how, products, isScan, first) => {
  const sent = start(products, { UpdatePion: new Subject(), CreatePion: new Subject() });
  for (const model of ['W1', 'D9']) {
    // The name of the case is part of the plate's id, so what one case has left unsaved does not
    // turn up in the other.
    const plate = open('c', {}, isScan, `plate ${how} ${model}`);
    // For the second plate this means that the W1 still being written by the first must not show.
    expect(plate.shown().model).toBe('');
    plate.type({ model });
    await plate.save();
    plate.unmount();
  }
  // The id is dropped, since the kind of request is what counts. The scan first completes the only
  // product in the folder. The second plate makes its own in both cases, because that product is
  // now taken by the other.
  expect(sent().map(([name, , payload]) => [name, payload])).toEqual([
    [first, { model: 'W1' }],
    ['CreatePion', { model: 'D9' }],
  ]);
});
