/*
 * Checks the catalogue against the content files that are really in use, so a change to those
 * files can fail here as well as a change to the code. Lookups are called directly with a small
 * reader of language and origin. One test also fetches from a running server the addresses that
 * the lookups hand out, and the last breaks a copy of the files to see what the reading says.
 */
import assert from 'node:assert/strict';
import { cp, mkdtemp, readFile, rm, writeFile } from 'node:fs/promises';
import os from 'node:os';
import path from 'node:path';
import { after, test } from 'node:test';
import { document } from '../test/documents.ts';
import { testServer } from '../test/server.ts';
import * as catalogue from './catalogue.ts';
import { readContent } from './parts/read.ts';

const reader = (language: 'en' | 'sv') => ({ language, origin: 'http://home' });
const [english, swedish] = [reader('en'), reader('sv')];
const titles = (suggestions: { title: string }[]) => suggestions.map(({ title }) => title);

test('a title of the household’s own finds its picture', () => {
  // Case and accents are folded away, so "Vårt KOK" holds the name "kok". The longest name wins,
  // which makes a living room a couch and not just a room. Inside a word a name needs four
  // letters: "badrum" counts in "Gästbadrum", while "car" in "Oscar" has three and leaves the
  // plain folder.
  const drawings = {
    Kitchen: 'cooking-pot',
    kök: 'cooking-pot',
    'Vårt KOK': 'cooking-pot',
    'Gästbadrum uppe': 'bathtub',
    'Grandma’s old sewing machine': 'needle',
    'Living room': 'couch',
    Oscar: 'folder',
    '': 'folder',
  };
  for (const [title, drawing] of Object.entries(drawings))
    assert.equal(
      catalogue.drawingOf(english, title).placeholderImageSvg,
      `http://home/drawings/${drawing}.svg`,
      title,
    );
  assert.match(catalogue.drawingOf(english, null).backgroundColor, /^#[0-9A-F]{6}$/);
});

test('folders are suggested where they belong, in the language of whoever asks', () => {
  assert.ok(titles(catalogue.titlesFor(swedish, 'Kitchen')).includes('Kylskåp'));
  // Tags come in the folder's own order. The one that led here keeps the household's wording, "Our
  // kitchen", and the other is given in the reader's language.
  const [fridge] = catalogue.titlesFor(english, 'Our kitchen');
  assert.deepEqual(fridge?.tags, [
    { id: null, title: 'Item' },
    { id: null, title: 'Our kitchen' },
  ]);
  // "kylskåpet" is found by taking off the ending "et".
  assert.deepEqual(titles(catalogue.tagsFor(swedish, 'Nya kylskåpet')), ['Sak', 'Kök']);
  assert.deepEqual(catalogue.titlesFor(english, 'Quux'), []);

  assert.ok(titles(catalogue.searchTitles(swedish, 'kok')).every((title) => title.startsWith('Kök')));
  assert.deepEqual(titles(catalogue.searchTitles(english, 'refrig')), []);
  assert.deepEqual(titles(catalogue.searchTitles(english, 'refrig', true)), ['Fridge']);
  assert.deepEqual(titles(catalogue.productBrands('orre')), ['Orrefors']);
  // A blank query folds to the empty text, which every brand begins with, so it must be turned
  // away before the search.
  assert.deepEqual(catalogue.productBrands(' '), []);
  assert.deepEqual(catalogue.namesOf('KÖK'), ['Kitchen', 'Kök']);
});

test('the screens get what they cannot do without', () => {
  for (const mode of ['rooms', 'kitchen', 'garage', 'other'] as const)
    assert.ok(catalogue.onBoardingTitles(english, mode).length >= (mode === 'rooms' ? 10 : 5), mode);

  const keys = ['pdf', 'receipt'].flatMap((type) =>
    catalogue.documentSuggestions(english, type).map(({ payload }) => payload._key),
  );
  const drawn =
    'bathroomrenovation blueprints computerreceipt easement floorplan homeinspectionreport homeinsurancepolicy kitchenrenovation mortgageagreement passport phonereceipt propertyplan prospectus purchaseagreement tvreceipt vaccinationcertificate valuationcertificate weddingringreceipt will';
  // Comparing what is left over with an empty list makes a failure name the missing keys.
  assert.deepEqual(
    drawn.split(' ').filter((key) => !keys.includes(key)),
    [],
  );

  // The app compares these letter for letter.
  const needed = {
    heatingSystem: ['heatPump', 'boiler', 'stove'],
    waterSource: ['municipal'],
    fuseSize: ['noElectricity'],
    unit: ['metric', 'imperial'],
    ...Object.fromEntries(
      ['partOfSociety', 'basement', 'attic', 'byManufacturer'].map((field) => [field, [true, false]]),
    ),
  };
  for (const [field, values] of Object.entries(needed)) {
    const offered = catalogue.homeAttributes[field]?.values.map(({ value }) => value) ?? [];
    assert.deepEqual(
      values.filter((value) => !offered.includes(value)),
      [],
      field,
    );
  }

  // The ampersand shows that the home's id is encoded: put in raw, it would end the value at "a"
  // and `homeId` would read back wrong.
  const actions = catalogue.suggestedActions(swedish, 'a&b');
  assert.ok(actions.length >= 8 && actions.filter(({ pinToBottom }) => pinToBottom).length === 2);
  const invite = new URL(actions.find(({ id }) => id === 'invite')?.action.value ?? '');
  assert.equal(invite.searchParams.get('homeId'), 'a&b');
  assert.deepEqual(
    catalogue.todosFor(english, ['Sak', 'Mine']).map(({ actionType }) => actionType),
    ['enterBrandAndModel'],
  );
});

test('every picture that is named is there, for pages of other origins too', async () => {
  const { url, person } = await testServer();
  const local = { language: 'sv' as const, origin: url };
  const { howVorlaWorks } = await person('Anna').call(document('HowVorlaWorks'));
  assert.equal(howVorlaWorks.length, 24);

  const pictures = [
    ...['Room', 'Item', 'Document', 'Project'].flatMap((title) => catalogue.titlesFor(local, title)),
    ...catalogue.priorityTitles(local),
  ].map(({ placeholderImageSvg }) => placeholderImageSvg);
  const articles = catalogue.articles(local);
  // Several lists can name the same picture; the set fetches each address once.
  for (const address of new Set([
    ...pictures,
    ...articles.flatMap((article) => [article.url, article.image.address]),
    ...howVorlaWorks.flatMap(({ name, pages }: { name: string; pages: { order: number }[] }) => [
      `${url}/bucket/howVorlaWorks/${name}/${name}Main.webp`,
      ...pages.map(({ order }) => `${url}/bucket/howVorlaWorks/${name}/${name}${order}_sv.webp`),
    ]),
    ...catalogue.suggestedActions(local, 'x').map(({ icon }) => `${url}/bucket/icons_app/${icon}.png`),
    `${url}/bucket/hints/Hinttags_sv-SE@3x.png`,
  ])) {
    const answer = await fetch(address);
    assert.equal(answer.status, 200, address);
    assert.equal(answer.headers.get('access-control-allow-origin'), '*', address);
    assert.match(answer.headers.get('cache-control') ?? '', /max-age=86400/, address);
    // Reading the body to its end lets the connection be used again for the next address.
    await answer.arrayBuffer();
  }
  // `de` is no language of the articles, so the name matches no page.
  for (const missing of ['/drawings/x.svg', '/articles/insurance_de.html'])
    assert.equal((await fetch(url + missing)).status, 404, missing);
});

test('a mistake in a file is told with its place', async () => {
  const folder = await mkdtemp(path.join(os.tmpdir(), 'content-'));
  after(() => rm(folder, { recursive: true }));
  await cp(import.meta.dirname, folder, { recursive: true });
  // Each row breaks the first match in one file. A misspelt field is told by name because unknown
  // fields are looked for before absent ones are read, so the complaint is of "se" and not of a
  // missing "sv".
  const mistakes = [
    ['folders.json', '"sv": "Kylskåp"', '"se": "Kylskåp"', /folders\.json.*"Fridge".*"se"/],
    ['folders.json', '"drawing": "fridge"', '"drawing": "frigde"', /"Fridge".*"frigde"/],
    ['lists.json', '"Kitchen"', '"Kichen"', /lists\.json.*"Kichen".*folders/],
    ['tips.json', '[', '', /tips\.json/],
  ] as const;
  for (const [name, right, wrong, told] of mistakes) {
    const file = path.join(folder, name);
    const text = await readFile(file, 'utf8');
    await writeFile(file, text.replace(right, wrong));
    assert.throws(() => readContent(folder), told);
    // Without this the next row would meet two mistakes and might be told of the wrong one.
    await writeFile(file, text);
  }
  assert.ok(readContent(folder));
});
