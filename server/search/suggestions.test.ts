import assert from 'node:assert/strict';
import { test } from 'node:test';
import { document } from '../test/documents.ts';
import { household, titles } from '../test/household.ts';
import { testServer } from '../test/server.ts';

const server = await testServer();
const { anna, bo, home } = household(server);

const create = async (title: string, ...tags: string[]) =>
  (await anna.call(document('CreateCard'), { home, title, tags: tags.map((tag) => ({ title: tag })) })).card;
const kitchen = await create('Kök', 'Rum');
await create('Hall', 'Rum');
await create('Kylskåp', 'Kök');
await create('Bostadsköp');

const suggest = async (name: string, variables: object, tagged?: string) =>
  (await bo.call(document(name), { context: [{ home, title: tagged }], ...variables })).suggestions;
const tags = (type: string, query = '', tagged?: string) =>
  suggest('SuggestionTagsQuery', { type, query, first: 3 }, tagged);

test('titles are those that the home lacks, in either language, and has not dismissed', async () => {
  const priority = async () =>
    titles(await suggest('PriorityTitlesSuggestionsQuery', { type: 'priorityTitles', first: 2 }));
  assert.deepEqual(await priority(), ['Bathroom', 'Living room']);
  await anna.call(document('DismissSuggestionsMutation'), {
    homeId: home,
    suggestions: ['Badrum', 'floorplan'],
  });
  assert.deepEqual(await priority(), ['Living room', 'Insurance']);

  const [room] = await suggest('TitleSuggestionsQuery', { type: 'titles', title: 'Room' });
  assert.deepEqual([room.title, room.tags], ['Living room', kitchen.tags]);
  assert.match(room.placeholderImageSvg, /couch\.svg$/);

  const typed = async (contains: boolean) =>
    titles(await suggest('SearchTitlesSuggestionsQuery', { type: 'searchTitles', query: 'wash', contains }));
  assert.deepEqual(await typed(false), ['Washing machine', 'Washbasin']);
  assert.ok((await typed(true)).includes('Dishwasher'));

  const documents = await suggest('PionSuggestionsQuery', { type: 'pions', pionType: 'pdf' });
  assert.deepEqual(titles(documents.slice(0, 3)), ['Bostadsköp', 'Insurance', 'Mortgage']);
  assert.equal(documents[0].payload.pionTitle, 'Purchase agreement');
});

test('tags are the folders of the home where it has them', async () => {
  const counted = (list: { title: string; cardCount: number }[]) =>
    list.map(({ title, cardCount }) => [title, cardCount]);
  assert.deepEqual(counted(await tags('mostUsed')), [
    ['Rum', 2],
    ['Kök', 1],
  ]);
  assert.deepEqual(titles(await tags('recentTags')), ['Kök', 'Rum']);
  assert.deepEqual(titles(await tags('recentTags', '', 'Kök')), ['Rum']);
  assert.deepEqual(titles(await tags('cardTitles', 'köp')), ['Bostadsköp']);
  assert.equal((await tags('priorityTitles'))[0].id, kitchen.id);
  assert.deepEqual(titles(await tags('relevantTags', '', 'Oven')).sort(), ['Item', 'Kök', 'Rum']);

  const [first, second, third] = await suggest('SearchTagsSuggestionsQuery', {
    type: 'searchTags',
    query: 'k',
  });
  assert.deepEqual(
    [first.title, second.id, second.pions, third.id],
    ['Kylskåp', kitchen.id, [{ type: 'card' }], null],
  );
  server.card(home, 'Bad/Kök');
  assert.deepEqual(titles(await tags('searchTags', 'kö')).slice(0, 2), ['Kök', 'Bad/Kök']);
});

test('kinds, first folders and brands come from the catalogue', async () => {
  const kinds = async (multilang: boolean) =>
    titles(await suggest('SpecialCasesSuggestionsQuery', { type: 'specialCases', multilang })).slice(0, 2);
  assert.deepEqual(
    [await kinds(true), await kinds(false)],
    [
      ['Room', 'Rum'],
      ['Room', 'Item'],
    ],
  );
  const rooms = await suggest('OnBoardingSuggestionsQuery', {
    type: 'onBoarding',
    mode: 'rooms',
    context: [],
  });
  assert.equal(rooms[0].title, 'Kitchen');
  assert.deepEqual(titles(await suggest('BrandSuggestionsQuery', { query: 'bos' })), ['Bosch', 'Bose']);
});
