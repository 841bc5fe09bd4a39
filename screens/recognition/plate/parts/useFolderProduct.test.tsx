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

const ASKO = { id: 'p', type: 'brand', card: 'c', brand: 'Asko' } as Pion;

/** The folder "c" with these products. */
function start(pions: Pion[], answers: object) {
  const app = startEpics(pionsEpic, { ...answers }, [folder.success({ card: { id: 'c', pions } as Card })]);
  return () =>
    app.requests.map(({ name, variables }) => {
      const { plate, ...payload } = (variables?.payload ?? {}) as Payload;
      expect(name !== 'CreatePion' || String(plate).startsWith('plate')).toBe(true);
      return [name, variables?.id, payload];
    });
}

/** The plate is opened, in a folder or in none. */
function open(cardId?: string, read: Detected = {}, isScan = false, plateId = 'plate') {
  let known = read;
  const { result, ...form } = renderHook(
    (id?: string) => useFolderProduct({ cardId: id, plateId, read: known, isScan, openAgain: () => {} }),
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
      form.rerender(cardId);
    },
    type: (texts: Partial<ProductForm>) => act(() => result.current.change(texts)),
    save: () => act(async () => void result.current.save()),
  };
}

test('a plate that is opened again shows what is still being saved, and the product is made once', async () => {
  const [made, changed] = [new Subject(), new Subject()];
  const sent = start([], { CreatePion: made, UpdatePion: changed });
  const first = open('c');
  first.type({ brand: 'Asko', serial: '7711' });
  await first.save();
  first.unmount();

  const again = open('c');
  expect(again.shown()).toMatchObject({ brand: 'Asko', serial: '7711' });
  again.type({ serial: '7712' });
  await again.save();
  await act(async () => made.next({ pion: { ...ASKO, serial: '7711' } }));
  await act(async () => changed.next({ pion: { ...ASKO, serial: '7712' } }));
  expect(sent()).toEqual([
    ['CreatePion', undefined, { brand: 'Asko', serial: '7711' }],
    ['UpdatePion', expect.stringContaining('LocalID'), { serial: '7712' }],
  ]);
  expect(again.shown()).toMatchObject({ brand: 'Asko', serial: '7712' });
});

test('a product that is deleted while somebody writes in it is made anew as it was', async () => {
  const gone = new HttpError('gone', 404);
  const sent = start([MADE], { UpdatePion: gone, FetchPion: gone, CreatePion: { pion: ASKO } });
  const plate = open('c');
  plate.type({ serial: '7711' });
  act(() => void getStore().dispatch(cache.deleteCardPion({ id: 'p', cardId: 'c' })));
  await plate.save();
  expect(sent().at(-1)).toEqual(['CreatePion', undefined, { brand: 'Asko', serial: '7711' }]);
});

test('what is typed goes to the product that showed, whatever others add meanwhile', async () => {
  const WHOLE = { ...ASKO, model: 'W1' };
  const sent = start([WHOLE], { UpdatePion: { pion: WHOLE } });
  const plate = open('c');
  plate.type({ serial: '7711' });
  const pions = [WHOLE, { ...ASKO, id: 'q', brand: 'Miele' }];
  act(() => void getStore().dispatch(folder.success({ card: { id: 'c', pions } as Card })));
  expect(plate.shown().brand).toBe('Asko');
  await plate.save();
  expect(sent()).toEqual([['UpdatePion', 'p', { serial: '7711' }]]);
});

test('what is typed once the plate has been moved goes to the product of that folder', async () => {
  const sent = start([ASKO], { UpdatePion: { pion: ASKO } });
  const plate = open();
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

const BOSCH = { ...ASKO, id: 'q', brand: 'BOSCH', model: 'SMV 46KX' };
const READ = { brand: 'Bosch', model: 'SMV46KX' };
const OVEN = { ...BOSCH, model: 'HBG635' };
const MADE = { ...ASKO, payload: { plate: 'plate' } };
const OTHER_PLATE = { id: 'other', type: 'typePlate', card: 'c' } as Pion;
const OF_OTHER = { ...BOSCH, model: '', serial: '1', payload: { plate: 'other' } };

test.each([
  ['one that says the same', [ASKO, BOSCH], true, 'BOSCH', ['UpdatePion', 'q']],
  ['another if all say something else', [ASKO], true, '', ['CreatePion', undefined]],
  ['another if it has only the brand of one', [OVEN], true, '', ['CreatePion', undefined]],
  ['another if several say the same', [BOSCH, { ...BOSCH, id: 'r' }], true, '', ['CreatePion', undefined]],
  ['another if that is of another plate', [OF_OTHER, OTHER_PLATE], true, '', ['CreatePion', undefined]],
  // The person may have corrected what was read.
  ['the one that was made from it', [BOSCH, MADE], false, 'Asko', ['UpdatePion', 'p']],
  ['another if the only one has another model', [OVEN], false, '', ['CreatePion', undefined]],
])('a plate tells of the product that is read on it: %s', async (_, products, isScan, brand, request) => {
  const sent = start(products, { CreatePion: { pion: BOSCH }, UpdatePion: { pion: BOSCH } });
  const plate = open('c', READ, isScan);
  expect(plate.shown().brand).toBe(brand);
  plate.type({ serial: '7711' });
  await plate.save();
  expect(sent()).toEqual([[...request, { serial: '7711' }]]);
});

test.each([
  ['names another', READ, '', ['CreatePion', undefined]],
  ['tells nothing', {}, 'Asko', ['UpdatePion', 'p']],
])(
  'what is typed before a scanned plate is read goes to the first product unless it %s',
  async (_, read, brand, request) => {
    const sent = start([ASKO], {
      CreatePion: { pion: BOSCH },
      UpdatePion: { pion: ASKO },
    });
    const plate = open('c', {}, true);
    expect(plate.shown().brand).toBe(''); // or another product would be corrected by what stands on this plate
    const typed = { model: 'SMV46KX', serial: '2' };
    plate.type(typed);
    expect(plate.shown()).toMatchObject({ brand: 'Asko', ...typed });
    plate.read(read);
    expect(plate.shown()).toMatchObject({ brand, ...typed });
    await plate.save();
    expect(sent()).toEqual([[...request, typed]]);
  },
);

test.each([
  ['is a further product right after a scan', BOSCH, true, { serial: '2' }, { serial: '2' }],
  ['corrects the only product of a folder', BOSCH, false, { serial: '2' }, null],
  ['corrects its brand too', BOSCH, false, { brand: 'Miele' }, null],
  [
    'is a further one there too if it is another brand and model',
    BOSCH,
    false,
    { brand: 'Miele', model: 'S5' },
    { brand: 'Miele', model: 'S5' },
  ],
  ['corrects the product that was made from the plate', MADE, false, { brand: 'Miele' }, null],
])('what is typed over a text of a product %s', async (_, product, isScan, typed, made) => {
  const sent = start([{ ...product, serial: '1' }], {
    CreatePion: { pion: { ...BOSCH, id: 'r' } },
    UpdatePion: { pion: product },
  });
  const plate = open('c', isScan ? READ : {}, isScan);
  plate.type({ productInfo: 'left', photo: { found: { url: '/photo.jpg' } as ProductPhotoRecord } });
  for (const [name, text] of Object.entries(typed)) for (const now of ['', text]) plate.type({ [name]: now });
  expect(plate.shown()).toMatchObject(typed);
  await plate.save();
  const all = { ...(made ?? typed), productInfo: 'left', file: '/photo.jpg' };
  expect(sent()).toEqual([made ? ['CreatePion', undefined, all] : ['UpdatePion', product.id, all]]);
});

test.each([
  ['the product that showed', { brand: 'Miele', model: 'SMV46KX' }, ['UpdatePion', 'q']],
  ['another if that has another model', { brand: 'Miele', model: 'S5' }, ['CreatePion', undefined]],
])('a brand that is corrected before the plate is read goes to %s', async (_, read, request) => {
  const sent = start([BOSCH], { CreatePion: { pion: ASKO }, UpdatePion: { pion: BOSCH } });
  const plate = open('c');
  plate.type({ brand: 'Miele' });
  plate.read(read);
  await plate.save();
  expect(sent()).toEqual([[...request, { brand: 'Miele' }]]);
});

test('a product that a plate has completed is corrected by that from then on', async () => {
  const answer = ({ payload }: { payload: Payload }) => ({ pion: { ...ASKO, ...payload, payload } });
  const sent = start([ASKO, BOSCH], { UpdatePion: answer });
  for (const model of ['W1', 'W12', 'W123']) {
    const plate = open('c', { brand: 'Asko' }, model === 'W1');
    plate.type({ model });
    await plate.save();
    plate.unmount();
  }
  expect(sent()).toEqual(['W1', 'W12', 'W123'].map((model) => ['UpdatePion', 'p', { model }]));
});

test('a plate that is scanned while the product of another is being saved does not write in that', async () => {
  const sent = start([], { CreatePion: new Subject() });
  for (const read of [READ, { brand: 'Miele' }]) {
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
  const app = startEpics(pionsEpic, { UpdatePion: { pion: RED } }, [
    folder.success({ card: { id: 'c', pions: [RED] } as Card }),
  ]);
  const plate = open('c');
  plate.type({ productInfo: 'Red, left' });
  const pions = [{ ...RED, productInfo: 'Red, key in drawer' }];
  act(() => void getStore().dispatch(folder.success({ card: { id: 'c', pions } as Card })));
  await plate.save();
  expect(app.requests[0]?.variables?.replaces).toMatchObject({ productInfo: 'Red' });
});

test.each([
  ['scanned', [ASKO], true, 'UpdatePion'],
  ['opened again', [], false, 'CreatePion'],
])('a plate that is %s leaves alone what another is still writing', async (how, products, isScan, first) => {
  const sent = start(products, { UpdatePion: new Subject(), CreatePion: new Subject() });
  for (const model of ['W1', 'D9']) {
    const plate = open('c', {}, isScan, `plate ${how} ${model}`);
    expect(plate.shown().model).toBe('');
    plate.type({ model });
    await plate.save();
    plate.unmount();
  }
  expect(sent().map(([name, , payload]) => [name, payload])).toEqual([
    [first, { model: 'W1' }],
    ['CreatePion', { model: 'D9' }],
  ]);
});
