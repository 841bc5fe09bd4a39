/*
 * Checks where pictures and PDF files go once the scanner is done with them: to a screen, to an
 * upload in the background, or into documents. What makes items and uploads is mocked, and the
 * navigation's `dispatch` is silenced, so a test calls `processImages` and then reads what was
 * dispatched or passed to the mocks. The last test compares what `asUpload` returns.
 */
import { NavigationService } from '@/core/navigation/NavigationService';
import {
  convertToPDFAndAssociate as convert,
  createPDFPionAndAssociate as fill,
} from '../../documents/createPDFPion';
import { createPionByType, uploadAndAssociate } from '../../pages/withDirectCreateAndUploadPion';
import type { ScanRequest } from '../directDocumentScanner';
import { asUpload, processImages } from './processImages';

// Jest lifts these calls above the imports, so `processImages` already gets the mocks when it is
// loaded.
jest.mock('../../documents/createPDFPion', () => ({
  convertToPDFAndAssociate: jest.fn(),
  createPDFPionAndAssociate: jest.fn(),
}));
jest.mock('../../pages/withDirectCreateAndUploadPion', () => ({
  createPionByType: jest.fn(),
  keepScan: jest.fn(),
  uploadAndAssociate: jest.fn(),
}));

const file = (name: string, mime: string) => ({ path: `file:///${name}`, name, mime });
const [FRONT, BACK] = [file('front.jpg', 'image/jpeg'), file('back.jpg', 'image/jpeg')];
const [BILL, WARRANTY] = [file('bill.pdf', 'application/pdf'), file('warranty.pdf', 'application/pdf')];
/**
 * `processImages` repeats the path of each file as `url` and keeps its other fields.
 */
const URIS = [{ ...FRONT, url: FRONT.path }];
const PION = { new: 'pion' } as never;

const FROM_FILES = { homeId: 'villa', title: 'Oven', fromFilesScreen: true, fromStartScreen: true };
const opened = jest.spyOn(NavigationService, 'dispatch').mockImplementation(() => {});
/**
 * A push carries the screen's name and params as its payload. Before the first dispatch of a test
 * this is undefined.
 */
const screenOpened = () => opened.mock.lastCall?.[0]?.payload;

beforeEach(() => {
  // This forgets calls but keeps implementations: `dispatch` stays silent, but an item set to null
  // by one test would stay null in the next without the line below.
  jest.clearAllMocks();
  jest.mocked(createPionByType).mockResolvedValue(PION);
});

test('in a folder, receipts and type plates go to the screens that make their items', async () => {
  await processImages([FRONT], { type: 'receipt', cardId: 'shed' }, 'scan');
  expect(screenOpened()).toMatchObject({
    name: 'Receipt',
    params: { type: 'receipt', uris: URIS, cardId: 'shed', pionId: null, editsId: 'scan' },
  });
  await processImages([FRONT], { type: 'typePlate', cardId: 'shed' }, 'scan');
  // `toEqual` passes over keys that are undefined, here `homeId` and `cardTitle`, which this
  // request does not have.
  expect(screenOpened()).toEqual({
    name: 'CaptureContentScreen',
    params: { type: 'typePlate', uris: URIS, cardId: 'shed', pionId: null, unsent: { creationId: 'scan' } },
  });
  expect(createPionByType).not.toHaveBeenCalled();
});

test('a receipt of the files tab names its folder, and finds its way back', async () => {
  await processImages([FRONT], { ...FROM_FILES, type: 'receipt', cardTitle: 'Kitchen' }, 'scan');
  // The receipt screen gets the title as `pionTitle`; the home and both origin flags keep their
  // names.
  const { title: pionTitle, ...origin } = FROM_FILES;
  const given = { type: 'receipt', uris: URIS, cardTitle: 'Kitchen', pion: null, editsId: 'scan' };
  const params = { ...origin, pionTitle, ...given };
  expect(screenOpened()).toEqual({ name: 'Receipt', params });
});

test('a type plate of the files tab is filled in the background, or on its screen if no item could be made', async () => {
  const request: ScanRequest = { ...FROM_FILES, type: 'typePlate', cardTitle: 'Kitchen' };
  await processImages([FRONT], request, 'scan');
  const filled = { uris: URIS, pion: PION, type: 'typePlate', creationId: 'scan' };
  expect(uploadAndAssociate).toHaveBeenCalledWith(filled);
  expect(opened).not.toHaveBeenCalled();

  // Without an item there is nothing to upload to, so the same request now opens the screen.
  jest.mocked(createPionByType).mockResolvedValue(null);
  await processImages([FRONT], request, 'scan');
  expect(screenOpened()).toMatchObject({
    name: 'CaptureContentScreen',
    params: { uris: URIS, homeId: 'villa', cardTitle: 'Kitchen' },
  });
});

// After the files come the page count of each joined PDF, then the PDFs sent singly. In the second
// row only FRONT is a page, so one PDF of length 1 is made, and BILL and WARRANTY follow in their
// order.
test.each([
  ['pages become one', [FRONT, BACK], [2], []],
  ['files stay apart from the pages', [BILL, FRONT, WARRANTY], [1], [BILL, WARRANTY]],
])('documents: %s', async (_, files, joined, single) => {
  await processImages(files, { ...FROM_FILES, type: 'pdf' }, 'scan');
  const target = { homeId: 'villa', title: 'Oven' };
  expect(jest.mocked(convert).mock.calls).toMatchObject(
    joined.map((length) => [{ ...target, pdfFiles: { length }, creationId: 'scan' }]),
  );
  // The lists must be equally long, so an empty one also proves that nothing was called.
  expect(jest.mocked(fill).mock.calls).toMatchObject(single.map((pdf) => [{ ...target, pdf }]));
});

test('what is still in the scanner would go to the folder as what it is scanned for', () => {
  const target = { homeId: 'villa', title: 'Oven', cardTitle: 'Kitchen' };
  const [pdf, receipt] = (['pdf', 'receipt'] as const).map((type) => asUpload([FRONT], { ...target, type }));
  expect(pdf).toEqual({ kind: 'pages', work: { ...target, pdfFiles: [FRONT] } });
  expect(receipt).toEqual({ kind: 'scan', work: { ...target, type: 'receipt', uris: [FRONT] } });
});
