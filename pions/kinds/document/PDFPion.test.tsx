/*
 * Follows a document through its states: being uploaded, renamed, converted to a receipt and named
 * on screen. The dialog is a mock, so the tests read its last arguments and press its buttons
 * themselves. What was saved or converted is read from the actions sent.
 */
import { act, screen } from '@testing-library/react-native';
import { progressOf } from '@/capture/upload/progress';
import { openDialog } from '@/core/alerts/dialog';
import { convertPion, updatePion } from '@/data/pions/actions';
import type { PDFFile } from '@/data/records';
import { choose, showItem } from '@/tools/jest/items';
import { press } from '@/tools/jest/popups';
import { PDFPion } from './PDFPion';

jest.mock('@/core/alerts/dialog');
beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
});

const stored: PDFFile = { id: 'f', url: '/f.pdf', smallUrl: '/f.png', pages: 3 };
/**
 * Still on its way: `uploading` is set and the pages are not counted yet.
 */
const picked: PDFFile = { id: '/f.pdf', url: '/f.pdf', pages: 0, uploading: true, fileIsPDF: true };
const manual = { type: 'pdf', documentName: 'Manual', payload: { file: 'f' }, file: stored } as const;

test('a picked document shows how far it has come', () => {
  showItem(PDFPion, { id: 'p', type: 'pdf', file: picked });
  // Progress is reported under the item's id, so 'p' must match the item shown; 37 of 100 gives
  // '37%'.
  act(() => progressOf('p')(37, 100));
  expect(screen.getByText('37%')).toBeVisible();
});

test('a document is renamed, but its name is never cleared', () => {
  const { sent } = showItem(PDFPion, manual);
  for (const name of ['', 'How to']) {
    choose('Description');
    // Button 1 is the one that submits; it gets the text as if it had been typed.
    act(() => jest.mocked(openDialog).mock.lastCall?.[0].buttons[1]?.onPress?.(name));
  }
  // Two names were submitted and one was saved: the empty one sent no action.
  expect(sent(updatePion.fetch({ id: '' })).map(({ pion }) => pion.payload)).toEqual([
    { documentName: 'How to' },
  ]);
  // Nor is the old one offered while that is being saved.
  choose('Description');
  expect(jest.mocked(openDialog).mock.lastCall?.[0].input).toBe('How to');
});

test('a document can become a receipt, unless that is cancelled meanwhile, and only once it has arrived', () => {
  const { sent, change } = showItem(PDFPion, {
    ...manual,
    id: 'manual',
    payload: { conversionCancelledAt: 'noon' },
  });
  choose('Convert to receipt');
  // The moment of the last cancelling, as a list of the values this device knew when it asked.
  const knownTexts = { conversionCancelledAt: ['noon'] };
  expect(sent(convertPion.fetch({ id: '' }))).toMatchObject([
    { pion: { id: 'manual', type: 'receipt', knownTexts, payload: { description: 'Manual' } } },
  ]);

  // The same view now gets an item whose file is still uploading, and its menu must have lost
  // these entries.
  change({ id: 'other', file: { ...picked, fileIsPDF: false } });
  press('Menu');
  expect(screen.queryByLabelText(/^(Convert|Share|Duplicate)/)).toBeNull();
});

// The first row has a name as well, yet the scan date is shown in its place.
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
