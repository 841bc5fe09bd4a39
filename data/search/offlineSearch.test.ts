/*
 * Stores folders through the action that brings them from the server, then searches them with
 * `getCachedResults`. The cases fix what matches, in which order it comes and how much of it is
 * shown. The last test compares the searched fields with the database schema, so that both
 * searches read the same texts.
 */
import { readFileSync } from 'node:fs';
import { stateAfter } from '@/tools/jest/state';
import { allHomeCards } from '../cards/actions';
import type { Card, Pion } from '../records';
import { getCachedResults, SEARCHABLE_PION_PAYLOAD_FIELDS } from './offlineSearch';

/**
 * Each item names folder 'a' as its own unless told otherwise, wherever it is stored.
 */
const note = (fields: Partial<Pion>): Pion => ({ id: 'note', type: 'note', card: 'a', ...fields });
const tagged = (title: string) => [{ id: title, title }];

const find = (searchText: string, cards: Partial<Card>[], kind?: string) => {
  // The place serves as id and 'h' as home, but the card is spread last and can replace both.
  const stored = cards.map((card, place) => ({ id: `${place}`, home: 'h', ...card }));
  const state = stateAfter(allHomeCards.success({ cards: stored }));
  return getCachedResults({ state, searchText, homeId: 'h', kind });
};
const titles = (records: { title?: string | null }[]) => records.map(({ title }) => title);

// Two letters must begin a word, so 'ki' misses Ski, while the three of 'TCH' are found inside
// Kitchen. For 'oat' the order by title is A coat, Boat, Oats; then Oats moves to the front
// because it begins with the text. The slash in 'bath/' does not keep Bath from matching, but only
// Bath/WC begins with it.
test.each([
  ['ki', ['Kitchen', 'Ski'], ['Kitchen']],
  ['TCH', ['Kitchen', 'Ski'], ['Kitchen']],
  ['oat', ['Boat', 'Oats', 'A coat'], ['Oats', 'A coat', 'Boat']],
  // As the server has it, or the two would change places when it answers.
  ['bath/', ['Bath', 'Bath/WC'], ['Bath/WC', 'Bath']],
  ['', ['Boat', undefined], ['Boat']],
])('folders with %j in their title come with those first that begin with it', (text, stored, found) => {
  expect(
    titles(
      find(
        text,
        stored.map((title) => ({ title })),
      ).cards,
    ),
  ).toEqual(found);
});

// The server's search has the same cases.
const WRITTEN = [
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
// Accents as in 'cafe' may be left out, but ö is a letter of its own, so 'horna' finds nothing.
// Words may come in any order, and numbers may be grouped in any way, though their digits must
// keep their order.
test.each([
  ['wc', ['Badrum/WC']],
  ['badrum/wc', ['Badrum/WC']],
  ['(tv)', ['Hall (TV)']],
  ['el', ['Elnät 925 053 221', 'Garage-el']],
  ['cafe', ['Café-hörna']],
  ['hörna CAFÉ', ['Café-hörna']],
  ['horna', []],
  ['räk', ['Räkning'.normalize('NFD')]],
  ['925053221', ['Elnät 925 053 221']],
  ['925 05 32 21', ['Elnät 925 053 221']],
  ['rör 0701234567', ['Rörmokare 070-123 45 67']],
  ['070-987 65 43', ['Nätverk 0709876543']],
  ['6745', []],
  ['abc123', ['Volvo ABC 123']],
])('%j is found however it is written', (text, expected) => {
  // The same text is a folder's title and an item's content, so one expected list checks both.
  const stored = WRITTEN.map((title) => ({ title, pions: [note({ id: title, content: title })] }));
  const { cards, pions } = find(text, stored);
  expect([titles(cards), pions.map(({ id }) => id)]).toEqual([expected, expected]);
});

test('items and tags are found in the folders of this home alone, in the order of the folders', () => {
  const found = find('paint', [
    {
      title: 'Shed',
      tags: [...tagged('Paints'), ...tagged('Paint')],
      pions: [note({ id: 'c', brand: 'Paint' })],
    },
    { pions: [note({ id: 'e', content: 'paint' }), note({ id: 'd', title: 'paint' })] },
    { id: 'a', title: 'Attic', pions: [note({ id: 'b', title: 'Paint', content: 'White paint' })] },
    { title: 'Elsewhere', home: 'other', pions: [note({ id: 'f', title: 'Paint' })] },
    // The results have no row for it.
    { title: 'Item', pions: [{ id: 'g', type: 'card', title: 'Paint' }] },
  ]);
  // Attic comes before Shed, and the folder without a title last. Within that one 'd' passes 'e',
  // which is stored first but has no title.
  expect(found.pions.map(({ id }) => id)).toEqual(['b', 'c', 'd', 'e']);
  // The folder is looked up by the item's `card`, which is why Attic needs the id 'a'.
  expect(found.pions[0]?.cardInfo?.title).toBe('Attic');
  // Two of its tags match, yet the folder is listed once.
  expect(titles(found.tags)).toEqual(['Shed']);
});

test('a search through everything shows five of each, and one through a kind all of that kind', () => {
  const pions = Array.from({ length: 7 }, (_, place) => note({ id: `${place}`, title: 'Paint' }));
  const cards = [{ title: 'Shed', pions: [...pions, note({ id: 'link', type: 'url', title: 'Paint' })] }];
  // Seven notes and a link make 8 matches: 5 are shown, 8 - 5 = 3 are counted as more, and
  // `allPions` holds all 8.
  const all = find('paint', cards);
  expect([all.pions.length, all.allPionsCount, all.morePionsCount, all.allPions.length]).toEqual([
    5, 8, 3, 8,
  ]);
  const notes = find('paint', cards, 'note');
  expect([notes.pions.length, notes.allPionsCount, notes.morePionsCount]).toEqual([7, 7, 0]);
});

test('the texts of an item that are searched here are those that the server searches', () => {
  // The path starts at the working directory, so the tests must run from the root of the project.
  // Without the view the text is empty, and the comparison fails instead of passing unnoticed.
  const [, view = ''] = readFileSync('server/db/schema.sql', 'utf8').split('CREATE VIEW written_texts');
  const searched = [...view.matchAll(/payload ->> '(\w+)'/g)].map(([, name]) => name);
  // Sorted because the order does not matter. A field that the view reads twice would be listed
  // twice and fail.
  expect(searched.sort()).toEqual([...SEARCHABLE_PION_PAYLOAD_FIELDS].sort());
});
