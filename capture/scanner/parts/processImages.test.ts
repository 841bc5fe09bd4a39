import { NavigationService } from '@/core/navigation/NavigationService';
import { setStore } from '@/core/store/storeRef';
import { cache } from '@/data/cards/actions';
import { stateAfter } from '@/tools/jest/state';
import {
  convertToPDFAndAssociate as convert,
  createPDFPionAndAssociate as fill,
} from '../../documents/createPDFPion';
import { createPionByType, uploadAndAssociate } from '../../pages/withDirectCreateAndUploadPion';
import { createCardMutation } from '../../upload/createCardMutation';
import type { ScanRequest } from '../directDocumentScanner';
import { asUpload, processImages } from './processImages';

jest.mock('../../documents/createPDFPion', () => ({
  convertToPDFAndAssociate: jest.fn(),
  createPDFPionAndAssociate: jest.fn(),
}));
jest.mock('../../pages/withDirectCreateAndUploadPion', () => ({
  createPionByType: jest.fn(),
  keepScan: jest.fn(),
  uploadAndAssociate: jest.fn(),
}));
jest.mock('../../upload/createCardMutation', () => ({ createCardMutation: jest.fn() }));

const file = (name: string, mime: string) => ({ path: `file:///${name}`, name, mime });
const [FRONT, BACK] = [file('front.jpg', 'image/jpeg'), file('back.jpg', 'image/jpeg')];
const [BILL, WARRANTY] = [file('bill.pdf', 'application/pdf'), file('warranty.pdf', 'application/pdf')];
const URIS = [{ ...FRONT, url: FRONT.path }];
const PION = { new: 'pion' } as never;

const FROM_FILES = { homeId: 'villa', title: 'Oven', fromFilesScreen: true, fromStartScreen: true };
const opened = jest.spyOn(NavigationService, 'dispatch').mockImplementation(() => {});
const screenOpened = () => opened.mock.lastCall?.[0]?.payload;

beforeEach(() => {
  jest.clearAllMocks();
  jest.mocked(createPionByType).mockResolvedValue(PION);
  const createdCard = { id: 'kitchen', title: 'Kitchen', home: 'villa', tags: [] };
  const state = stateAfter(cache.addCard({ createdCard, criteria: null }));
  setStore({ getState: () => state, dispatch: jest.fn() } as never);
});

test('in a folder, receipts and type plates go to the screens that make their items', async () => {
  await processImages([FRONT], { type: 'receipt', cardId: 'shed' });
  expect(screenOpened()).toMatchObject({
    name: 'Receipt',
    params: { type: 'receipt', uris: URIS, cardId: 'shed', pionId: null },
  });
  await processImages([FRONT], { type: 'typePlate', cardId: 'shed' });
  expect(screenOpened()).toEqual({
    name: 'CaptureContentScreen',
    params: { type: 'typePlate', uris: URIS, cardId: 'shed', pionId: null },
  });
  expect(createPionByType).not.toHaveBeenCalled();
});

test.each([
  ['Kitchen', 'kitchen', 0],
  ['kitchen', 'made', 1],
  [null, null, 0],
])(
  'the folder "%s" takes a receipt of the files tab, which finds its way back',
  async (cardTitle, cardId, made) => {
    jest.mocked(createCardMutation).mockResolvedValue({ data: { card: { id: 'made' } } } as never);
    await processImages([FRONT], { ...FROM_FILES, type: 'receipt', cardTitle });
    expect(createCardMutation).toHaveBeenCalledTimes(made);
    const { title: pionTitle, ...origin } = FROM_FILES;
    const params = { ...origin, pionTitle, type: 'receipt', uris: URIS, cardId, pion: null };
    expect(screenOpened()).toEqual({ name: 'Receipt', params });
  },
);

test('a type plate of the files tab is filled in the background, or on its screen if no item could be made', async () => {
  const request: ScanRequest = { ...FROM_FILES, type: 'typePlate', cardTitle: 'Kitchen' };
  await processImages([FRONT], request);
  const filled = { uris: URIS, pion: PION, type: 'typePlate', creationId: expect.any(String) };
  expect(uploadAndAssociate).toHaveBeenCalledWith(filled);
  expect(opened).not.toHaveBeenCalled();

  jest.mocked(createPionByType).mockResolvedValue(null);
  await processImages([FRONT], request);
  expect(screenOpened()).toMatchObject({
    name: 'CaptureContentScreen',
    params: { uris: URIS, cardId: 'kitchen' },
  });
});

test.each([
  ['pages become one', [FRONT, BACK], [2], []],
  ['files stay apart from the pages', [BILL, FRONT, WARRANTY], [1], [BILL, WARRANTY]],
])('documents: %s', async (_, files, joined, single) => {
  await processImages(files, { ...FROM_FILES, type: 'pdf' });
  const target = { cardId: null, homeId: 'villa', title: 'Oven' };
  expect(jest.mocked(convert).mock.calls).toMatchObject(
    joined.map((length) => [{ ...target, pdfFiles: { length } }]),
  );
  expect(jest.mocked(fill).mock.calls).toMatchObject(single.map((pdf) => [{ ...target, pdf }]));
});

test('what is still in the scanner would go to the folder as what it is scanned for', () => {
  const request = { homeId: 'villa', title: 'Oven', cardTitle: 'Kitchen' };
  const target = { cardId: 'kitchen', homeId: 'villa', title: 'Oven' };
  const [pdf, receipt] = (['pdf', 'receipt'] as const).map((type) => asUpload([FRONT], { ...request, type }));
  expect(pdf).toEqual({ kind: 'pages', work: { ...target, pdfFiles: [FRONT] } });
  expect(receipt).toEqual({ kind: 'scan', work: { ...target, type: 'receipt', uris: [FRONT] } });
});
