import { act, screen } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { openDialog } from '@/core/alerts/dialog';
import { uploadFile } from '@/core/request/multipart';
import { card } from '@/data/cards/actions';
import { getCardByIdJs } from '@/data/cards/selectors';
import { convertPion, updatePion } from '@/data/pions/actions';
import type { PDFFile, Pion } from '@/data/records';
import { choose, showItem } from '@/tools/jest/items';
import { press, redrawScreen } from '@/tools/jest/popups';
import { stateAfter } from '@/tools/jest/state';
import { PDFPion } from './PDFPion';

jest.mock('@/core/alerts/dialog');
jest.mock('@/core/request/multipart');
beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
});

const stored: PDFFile = { id: 'f', url: '/f.pdf', smallUrl: '/f.png', pages: 3 };
const picked: PDFFile = { id: '/f.pdf', url: '/f.pdf', pages: 0, uploading: true, fileIsPDF: true };
const manual = { type: 'pdf', documentName: 'Manual', payload: { file: 'f' }, file: stored } as const;

test.each<[string, unknown, PDFFile | null]>([
  ['arrives', { data: { pion: { id: 'p', type: 'pdf', card: 'c', file: stored } } }, stored],
  ['is refused', { errors: [{ message: 'No' }] }, null],
  ['fails', new Error('Offline'), null],
])('a picked document that %s takes its placeholder away', async (_, answer, file) => {
  const alert = jest.spyOn(Alert, 'alert');
  let report = (_sent: number, _total: number) => {};
  let end = () => {};
  jest.mocked(uploadFile).mockImplementation(({ onProgress = report }) => {
    report = onProgress;
    const ended = new Promise<void>((resolve) => {
      end = resolve;
    });
    const answered = ended.then(() => (answer instanceof Error ? Promise.reject(answer) : answer));
    return { answer: answered, cancel: () => {} } as ReturnType<typeof uploadFile>;
  });
  const pion: Pion = { id: 'p', type: 'pdf', card: 'c', order: 4, file: picked };
  const state = stateAfter(card.success({ card: { id: 'c', pions: [pion] } }));
  const { store, change } = showItem(PDFPion, pion, { state });
  act(() => report(37, 100));
  expect(screen.getByText('37%')).toBeVisible();

  // Drawn a second time, in a popup or after scrolling, it must not send the document again.
  redrawScreen(null);
  change({});
  expect(uploadFile).toHaveBeenCalledTimes(1);

  await act(async () => end());
  expect(getCardByIdJs(store.getState(), 'c')?.pions?.[0]).toMatchObject({ file, order: 4 });
  expect(alert).toHaveBeenCalledTimes(file ? 0 : 1);
});

test('a document is renamed, but its name is never cleared', () => {
  const { sent } = showItem(PDFPion, manual);
  for (const name of ['', 'How to']) {
    choose('Description');
    act(() => jest.mocked(openDialog).mock.lastCall?.[0].buttons[1]?.onPress?.(name));
  }
  expect(sent(updatePion.fetch({ id: '' })).map(({ pion }) => pion.payload)).toEqual([
    { documentName: 'How to' },
  ]);
  // Nor is the old one offered while that is being saved.
  choose('Description');
  expect(jest.mocked(openDialog).mock.lastCall?.[0].input).toBe('How to');
});

test('a document can become a receipt, unless that is cancelled meanwhile, and only once it has arrived', () => {
  const { sent, change } = showItem(PDFPion, { ...manual, payload: { conversionCancelledAt: 'noon' } });
  choose('Convert to receipt');
  const knownTexts = { conversionCancelledAt: ['noon'] };
  expect(sent(convertPion.fetch({ id: '' }))).toMatchObject([
    { pion: { id: 'p', type: 'receipt', knownTexts } },
  ]);

  change({ id: 'other', file: { ...picked, fileIsPDF: false } });
  press('Menu');
  expect(screen.queryByLabelText(/^(Convert|Share|Duplicate)/)).toBeNull();
});

test.each<[PDFFile['payload'], string | undefined, string]>([
  [{ scanned: true }, 'Manual', 'Scanned 3 Mar 2021'],
  [{}, 'Manual', 'Manual'],
])('a document with %j and the name %s is called "%s"', (payload, documentName, line) => {
  showItem(PDFPion, {
    ...manual,
    id: 'named',
    documentName,
    createdAt: '2021-03-03T12:00:00Z',
    file: { ...stored, payload },
  });
  expect(screen.getByText(line)).toBeVisible();
  expect(screen.getByText('3 pages')).toBeVisible();
});
