/*
 * Checks the pure helpers behind the asset lists and the scanner: ranking by status, telling the
 * partner's links from others, and turning a link or a typed code into a query.
 */
import type { AssetGroup } from '@/data/asset/records';
import { Color } from '@/ui/tokens';
import {
  codeOf,
  formattedAssetId,
  getAssetStatusColor,
  getCardStatusColor,
  isValidLink,
  makeGetAssetQuery,
  sortGroupsByStatus,
} from './assetHelpers';

// The capital, the www and the path are there to show that none of them matters when hosts are
// compared.
jest.mock('@/core/config', () => ({
  ...jest.requireActual('@/core/config'),
  ASSET_LINKS_URL: 'https://www.Things.example/codes/',
}));

/**
 * The id spells out the statuses, so the expected order can be read from the ids alone.
 */
const group = (...statuses: string[]): AssetGroup => ({
  id: statuses.join(),
  assets: statuses.map((status, index) => ({ id: `${index}`, status })),
});

test('a group shows how many assets have its most urgent status, and the urgent ones come first', () => {
  const { replace, attention, ok } = Color.STATUS_COLOR;
  const rated = [
    group('ok', 'ok'),
    group('attention', 'ok', 'attention'),
    group('strange'),
    group('broken', 'replace'),
  ];
  // Only the most urgent status is counted: broken with replace gives 1, not 2. A status that is
  // not known counts as nothing and takes the colour of ok, yet its group sorts after ok.
  expect(rated.map(({ assets }) => getAssetStatusColor(assets))).toEqual([
    { counter: 0, statusColor: ok },
    { counter: 2, statusColor: attention },
    { counter: 0, statusColor: ok },
    { counter: 1, statusColor: replace },
  ]);
  expect(getCardStatusColor(rated)).toBe(replace);
  expect(sortGroupsByStatus(rated).map(({ id }) => id)).toEqual([
    'broken,replace',
    'attention,ok,attention',
    'ok,ok',
    'strange',
  ]);
});

// Only the host decides. The partner's name does not count as the start of a longer host, before
// an @ or in the path.
test.each([
  ['https://things.example/codes/ab12', true],
  ['http://www.things.example/x?y=1', true],
  ['https://things.example.evil.example/ab12', false],
  ['https://things.example@evil.example/ab12', false],
  ['https://evil.example/things.example', false],
])('%s is a link to an asset: %s', (url, expected) => expect(isValidLink(url)).toBe(expected));

test('what was typed goes before what was scanned', () => {
  const url = 'https://things.example/ab12/?x=1';
  expect([makeGetAssetQuery(url, null), makeGetAssetQuery(url, '34'), makeGetAssetQuery(null, '')]).toEqual([
    { payload: { url } },
    { payload: { assetId: '34' } },
    { payload: { assetId: '' } },
  ]);
  // The query and the closing slash are dropped before the last part of the link is taken. An
  // empty code without a link gives undefined.
  expect([codeOf(url, null), codeOf(url, ' 34 '), codeOf(null, '')]).toEqual(['ab12', '34', undefined]);
  expect(['123456789', '1234', 'AB-12', null].map(formattedAssetId)).toEqual([
    '1234 5678 9',
    '1234',
    'AB-12',
    '',
  ]);
});
