import { act, screen } from '@testing-library/react-native';
import type { Pion } from '@/data/records';
import { choose, showItem } from '@/tools/jest/items';
import { press } from '@/tools/jest/popups';
import { shareFile, shareImages } from '@/ui/device/share';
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
const document = { id: 'd', url: '/d.pdf', pages: 2 };
const picture = { id: 'i', url: '/i.png' };

test.each<[string, Partial<Pion>, unknown[], unknown[]]>([
  ['of a document', { files: [picture, document], pages }, [['/d.pdf', 'pdf', { name: 'Oven' }]], []],
  ['of pictures', { files: [picture], pages }, [], [[['/1.png', '/2.png']]]],
  ['without pages', { files: [picture] }, [], [[['/i.png']]]],
])('a receipt %s is shared as what it is', (_, fields, documents, pictures) => {
  showItem(ReceiptPion, { type: 'receipt', ...fields });
  choose('Share');
  expect([jest.mocked(shareFile).mock.calls, jest.mocked(shareImages).mock.calls]).toEqual([
    documents,
    pictures,
  ]);
});

test('a receipt shows what is known of it, and opens once it has pages', () => {
  const navigate = jest.fn();
  const payload = { vendor: 'Shop', amount: 0, currency: 'SEK' };
  const { change } = showItem(ReceiptPion, { type: 'receipt', files: [picture], payload }, { navigate });
  expect(screen.getByText('Shop')).toBeVisible();
  expect(screen.queryByText(/SEK/)).toBeNull();
  press('Receipt');
  change({ payload: { ...payload, amount: 1234.5 }, pages });
  expect(screen.getByText('1,234.50 SEK')).toBeVisible();
  press('Receipt');
  expect(navigate.mock.calls).toMatchObject([['Receipt', { pionId: 'p', homeId: 'h', cardId: 'c' }]]);

  change({ files: [] });
  act(() => {});
  expect(screen.queryByText('Shop')).toBeNull();
});
