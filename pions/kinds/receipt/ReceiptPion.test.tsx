/*
 * Checks which files a receipt shares and how, and what it draws as its payload, pages and files
 * change. Sharing is mocked, so its arguments can be compared.
 */
import { act, screen } from '@testing-library/react-native';
import { choose, showItem } from '@/tools/jest/items';
import { press } from '@/tools/jest/popups';
import { shareFiles } from '@/ui/device/share';
import { ReceiptPion } from './ReceiptPion';

jest.mock('@/ui/device/share');
beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
});

const pages = [
  { id: '1', url: '/1.png' },
  { id: '2', url: '/2.png' },
];
const picture = { id: 'i', url: '/i.png' };
const bill = { id: 'b', url: '/b.pdf' };

// A single document takes the title of the item, even beside a photo, while two are numbered.
// Photos carry only their url. The first two cases also have other pages, which shows that files
// are shared and not pages.
test.each([
  [
    'a document beside a photo',
    [bill, picture],
    [{ url: '/b.pdf', type: 'pdf', name: 'Oven' }, { url: '/i.png' }],
  ],
  [
    'two documents',
    [bill, { ...bill, url: '/c.pdf' }],
    [
      { url: '/b.pdf', type: 'pdf', name: 'Document 1' },
      { url: '/c.pdf', type: 'pdf', name: 'Document 2' },
    ],
  ],
  ['photos', pages, [{ url: '/1.png' }, { url: '/2.png' }]],
])('all files of a receipt are shared as what they are: %s', (_, files, shared) => {
  showItem(ReceiptPion, { type: 'receipt', files, pages });
  choose('Share');
  expect(jest.mocked(shareFiles).mock.calls).toEqual([[shared]]);
});

test('a receipt shows what is known of it, and opens once it has pages', () => {
  const navigate = jest.fn();
  const payload = { vendor: 'Shop', amount: 0, currency: 'SEK' };
  const { change } = showItem(ReceiptPion, { type: 'receipt', files: [picture], payload }, { navigate });
  expect(screen.getByText('Shop')).toBeVisible();
  // An amount of 0 counts as unknown, so its line is missing.
  expect(screen.queryByText(/SEK/)).toBeNull();
  // There are no pages yet, so this press must lead nowhere. The list of calls below holds only
  // the later one.
  press('Receipt');
  change({ payload: { ...payload, amount: 1234.5 }, pages });
  expect(screen.getByText('1,234.50 SEK')).toBeVisible();
  press('Receipt');
  expect(navigate.mock.calls).toMatchObject([['Receipt', { pionId: 'p', homeId: 'h', cardId: 'c' }]]);

  // Without any file the receipt draws nothing at all, though its payload is still there.
  change({ files: [] });
  act(() => {});
  expect(screen.queryByText('Shop')).toBeNull();
});
