import assert from 'node:assert/strict';
import { test } from 'node:test';
import { document } from '../test/documents.ts';
import { household, titles } from '../test/household.ts';
import { testServer } from '../test/server.ts';

const server = await testServer();
const { anna, home, pion, file } = household(server);

const machine = server.card(home, 'Diskmaskin');
const shed = server.card(home, 'Maskinhall');
server.card(home, 'Kök');
server.card(server.home(anna), 'Maskinrum');
await anna.call(document('UpdateCardTags'), {
  id: server.card(home, 'Traktor'),
  tags: [{ id: shed }, { id: machine }],
});
pion(machine, 'note', { title: 'Salt', content: 'Fyll på maskinen\nvarje månad' });
pion(machine, 'photo', { title: 'Förslag på maskin' }, { confirmed: false });
// Its upload has failed.
pion(shed, 'photo', { title: 'Maskinens baksida' });
const photos = pion(shed, 'photo', { title: 'Sommar' });
for (const caption of ['Maskinen', 'Taket']) file({ pion_id: photos, caption });
const receipt = pion(null, 'receipt', { title: 'Kvitto' });
const scan = file({ pion_id: receipt, kind: 'pdf' });
server.services.db.insert('file_words', {
  file_id: file({ parent_id: scan, page: 1 }),
  words: [],
  text: 'TVÄTTMASKIN 4990',
});

const search = async (searchText: string, searchType: string | null, more = {}) =>
  (
    await anna.call(document('SearchResultsQuery'), {
      homeId: home,
      searchText,
      searchType,
      limit: 20,
      offset: 0,
      ...more,
    })
  ).searchResults;

test('folders are found by title and by tag, pions by what is written in them and on their pictures', async (t) => {
  const cases: [string, string[], string[], string[]][] = [
    ['maskin', ['Maskinhall', 'Diskmaskin'], ['Traktor'], ['Salt', 'Sommar', 'Kvitto']],
    ['KÖ', ['Kök'], [], []],
    ['k', ['Kök'], [], ['Kvitto']],
    ['va salt', [], [], ['Salt']],
    ['tvätt 499', [], [], ['Kvitto']],
    ['salt kvitto', [], [], []],
    ['" OR home:* NEAR( \u0000', [], [], []],
    ['', ['Diskmaskin', 'Kök', 'Maskinhall', 'Traktor'], ['Traktor'], ['Kvitto', 'Sommar', 'Salt']],
  ];
  for (const [text, ...expected] of cases) {
    await t.test(JSON.stringify(text), async () => {
      const { cards, tags, pions } = await search(text, text ? 'all' : null);
      assert.deepEqual([cards, tags, pions].map(titles), expected);
    });
  }
});

// Those that the app finds by itself are the same.
test('words and numbers are found however they are written', async () => {
  const other = server.home(anna);
  const written = [
    'Badrum/WC',
    'Hall (TV)',
    'Garage-el',
    'Café-hörna',
    'Räkning'.normalize('NFD'),
    'Elnät 925 053 221',
    'Rörmokare 070-123 45 67',
    'Volvo ABC 123',
    'Nätverk 0709876543',
  ];
  for (const title of written) server.card(other, title);
  const cases: Record<string, string[]> = {
    wc: ['Badrum/WC'],
    'badrum/wc': ['Badrum/WC'],
    '(tv)': ['Hall (TV)'],
    el: ['Elnät 925 053 221', 'Garage-el'],
    cafe: ['Café-hörna'],
    'hörna CAFÉ': ['Café-hörna'],
    horna: [],
    räk: ['Räkning'.normalize('NFD')],
    '925053221': ['Elnät 925 053 221'],
    '925 05 32 21': ['Elnät 925 053 221'],
    'rör 0701234567': ['Rörmokare 070-123 45 67'],
    '070-987 65 43': ['Nätverk 0709876543'],
    6745: [],
    abc123: ['Volvo ABC 123'],
  };
  for (const [searchText, expected] of Object.entries(cases)) {
    const { cards } = await search(searchText, 'all', { homeId: other });
    assert.deepEqual(titles(cards), expected, searchText);
  }
});

test('each list has its own limit and tells how many more there are', async () => {
  const found = await search('maskin', 'all', {
    limit: undefined,
    limitCards: 1,
    limitPions: 2,
    limitTags: 0,
  });
  assert.deepEqual(
    ['Cards', 'Pions', 'Tags'].map((list) => [
      found[list.toLowerCase()].length,
      found[`all${list}Count`],
      found[`more${list}Count`],
    ]),
    [
      [1, 2, 1],
      [2, 3, 1],
      [0, 1, 1],
    ],
  );
  assert.equal(typeof found.cards[0].createdAt, 'number');
});

test('kinds with pictures answer their files, and the counts by kind are those of the lists', async () => {
  const { files, pions } = await search('maskin', 'photo');
  assert.deepEqual([pions, files.length], [[], 1]);
  assert.deepEqual([files[0].caption, files[0].width, files[0].pion.card], ['Maskinen', 400, shed]);
  assert.equal(typeof files[0].pion.createdAt, 'number');
  assert.equal((await search('4990', 'receipt')).files[0].id, scan);

  const expected = {
    maskin: { photo: 1, receipt: 1, note: 1 },
    sommar: { photo: 2 },
    '': { photo: 2, receipt: 1, note: 1 },
  };
  for (const [searchText, counts] of Object.entries(expected)) {
    const { searchResults } = await anna.call(document('SearchStatsQuery'), {
      homeId: home,
      searchText,
      searchType: 'stats',
    });
    assert.deepEqual(
      searchResults.stats,
      Object.entries(counts).map(([type, count]) => ({ type, count })),
    );
    for (const [type, count] of Object.entries(counts)) {
      const { allFilesCount, allPionsCount } = await search(searchText, type);
      assert.equal(allFilesCount + allPionsCount, count);
    }
  }
});
