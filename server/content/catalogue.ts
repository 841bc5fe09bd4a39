/**
 * The service's own content: what it suggests, advises and asks, in Swedish and English.
 * The files beside this one are read and checked once, when the server starts. Lookups answer records
 * in the shape of the schema, in the language of whoever asks; a request's context is such a reader.
 */
import type { Language } from '../messages.ts';
import { type Folder, type OnBoardingMode, readContent, type Texts } from './parts/read.ts';

export type { OnBoardingMode };

export interface Reader {
  readonly language: Language;
  readonly origin: string;
}

/** The picture of a folder that has no photo. */
export interface Drawing {
  placeholderImage: string;
  placeholderImageSvg: string;
  backgroundColor: string;
}

export interface Suggestion extends Drawing {
  id: null;
  title: string;
  tags: { id: null; title: string }[];
}

const content = readContent(import.meta.dirname);

/** Letter case and accents do not matter to a search: "kok" finds "Kök". */
const fold = (text: string) => text.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase().trim();

const folders = [...content.folders.values()].map((folder) => ({
  folder,
  folded: { en: fold(folder.en), sv: fold(folder.sv) } satisfies Texts,
}));
const folderNamed = (english: string) => content.folders.get(english) as Folder;

const byName = new Map<string, Folder>();
// Proper names first: a word that helps to find one folder never hides another.
for (const { folder, folded } of folders) byName.set(folded.en, folder).set(folded.sv, folder);
for (const { folder } of folders)
  for (const word of folder.words) if (!byName.has(fold(word))) byName.set(fold(word), folder);

/** Parts of compound words count from this length: "gästbadrum" is a bathroom, "Oscar" is no car. */
const SHORTEST_COMPOUND = 4;

/** How a word may end beyond its name: "kylskåpet", "lamps". */
const ENDINGS = ['', 's', 'n', 't', 'en', 'et', 'met', 'na', 'ar', 'or', 'er'];

/** The folder that a title of the household's own most likely means: the longest name in it. */
function guessFolder(title: string): Folder | undefined {
  const text = fold(title);
  const words = [...text.matchAll(/[\p{L}\p{N}]+/gu)].map((word) => ({
    start: word.index,
    end: word.index + word[0].length,
  }));
  const stops = words.flatMap(({ end }) =>
    ENDINGS.filter((ending) => text.endsWith(ending, end)).map((ending) => end - ending.length),
  );
  let longest = '';
  for (const { start, end } of words)
    for (let from = start; from < end; from++)
      for (const to of stops) {
        const enough = from === start ? 1 : SHORTEST_COMPOUND;
        if (to - from < enough || to - from <= longest.length) continue;
        if (byName.has(text.slice(from, to))) longest = text.slice(from, to);
      }
  return byName.get(longest);
}

const guesses = new Map<string, Folder | undefined>();
const MOST_GUESSES = 20_000;

/** Guessing takes very long on a long text, and the beginning says enough. */
const GUESSED_FROM = 100;

function folderLike(whole: string): Folder | undefined {
  const title = whole.slice(0, GUESSED_FROM);
  if (!guesses.has(title)) {
    if (guesses.size >= MOST_GUESSES) guesses.clear();
    guesses.set(title, guessFolder(title));
  }
  return guesses.get(title);
}

const picture = (reader: Reader, drawing: string): Drawing => {
  const address = `${reader.origin}/drawings/${drawing}.svg`;
  return {
    placeholderImage: address,
    placeholderImageSvg: address,
    backgroundColor: content.colours.get(drawing) as string,
  };
};

const suggestion = (reader: Reader, folder: Folder): Suggestion => ({
  id: null,
  title: folder[reader.language],
  tags: folder.tags.map((tag) => ({ id: null, title: folderNamed(tag)[reader.language] })),
  ...picture(reader, folder.drawing),
});

const suggestionsOf = (reader: Reader, names: string[]) =>
  names.map((name) => suggestion(reader, folderNamed(name)));

/** Every title has a drawing; one that says nothing known gets the plain folder. */
export const drawingOf = (reader: Reader, title: string | null) =>
  picture(reader, (title && folderLike(title)?.drawing) || 'folder');

/** What the same folder is called in both languages; a home that has one of them needs no other. */
export function namesOf(title: string): string[] {
  const folder = byName.get(fold(title));
  return folder ? [folder.en, folder.sv] : [title];
}

/** Titles of kinds ("Room") rather than of things, in both languages. */
export const specialCases = (): string[] =>
  content.lists.specialCases.flatMap((name) => [folderNamed(name).en, folderNamed(name).sv]);

export const kindTitles = (reader: Reader) => suggestionsOf(reader, content.lists.specialCases);

/** What most homes begin with, the most useful first. */
export const priorityTitles = (reader: Reader) => suggestionsOf(reader, content.lists.priority);

export const onBoardingTitles = (reader: Reader, mode: OnBoardingMode) =>
  suggestionsOf(reader, content.lists.onBoarding[mode]);

/** The folders that belong under a folder or tab of this title; they are tagged with the title as it was given. */
export function titlesFor(reader: Reader, title: string): Suggestion[] {
  const parent = folderLike(title);
  if (!parent) return [];
  return folders
    .filter(({ folder }) => folder.tags.includes(parent.en))
    .map(({ folder }) => ({
      ...suggestion(reader, folder),
      tags: folder.tags.map((tag) => ({
        id: null,
        title: tag === parent.en ? title : folderNamed(tag)[reader.language],
      })),
    }));
}

/** The other way round: the folders that one of this title is best tagged with. */
export const tagsFor = (reader: Reader, title: string) =>
  suggestionsOf(reader, folderLike(title)?.tags ?? []);

/** Titles that begin with the text or, with `contains`, have it anywhere, also in a word that means the same. */
export function searchTitles(reader: Reader, query: string, contains = false): Suggestion[] {
  const text = fold(query);
  return folders
    .filter(({ folder, folded }) =>
      contains
        ? folded[reader.language].includes(text) || folder.words.some((word) => fold(word).startsWith(text))
        : folded[reader.language].startsWith(text),
    )
    .map(({ folder }) => suggestion(reader, folder));
}

/** Documents or receipts worth keeping. The `title` of each is the folder that it belongs in. */
export const documentSuggestions = (reader: Reader, pionType: string) =>
  Object.entries(content.documents[pionType] ?? {}).map(([key, document]) => {
    const folder = folderNamed(document.folder);
    const name = document[reader.language];
    const payload = { _key: key, pionTitle: name, text: name, ...picture(reader, folder.drawing) };
    return { ...suggestion(reader, folder), payload };
  });

const brands = content.brands.map((title) => ({ title, folded: fold(title) }));

/** Brands that begin with the text, then those with a later word that does. */
export function productBrands(query: string): { id: string; title: string }[] {
  const text = fold(query);
  if (!text) return [];
  const first = brands.filter(({ folded }) => folded.startsWith(text));
  const later = brands.filter(({ folded }) => folded.includes(` ${text}`));
  return [...new Set([...first, ...later])].map(({ title }) => ({ id: title, title }));
}

/** The tiles that a folder with these tags starts with, as their payloads. */
export function todosFor({ language }: Reader, tagTitles: string[]) {
  const tags = new Set(tagTitles.map((title) => byName.get(fold(title))?.en));
  return content.todos
    .filter((todo) => todo.tags.some((tag) => tags.has(tag)))
    .map(({ actionType, pionType, [language]: { title, content: about, yes, no } }) => ({
      actionType,
      ...(pionType && { pionType }),
      title,
      content: about,
      greenButtonText: yes,
      redButtonText: no,
    }));
}

/** Advice for the folder of this title; most folders have none. */
export function tipsFor(reader: Reader, title: string) {
  const folder = byName.get(fold(title));
  return content.tips
    .filter((tip) => tip.folder === folder?.en)
    .map((tip) => ({ actionType: 'navigation', toScreen: tip.screen, ...tip[reader.language] }));
}

/** Newest first. */
export const articles = (reader: Reader) =>
  content.articles.map(({ key, date, ...texts }, order) => {
    const image = `${reader.origin}/bucket/articles/${key}.webp`;
    const { title, subtitle } = texts[reader.language];
    return {
      id: key,
      title,
      subtitle,
      image: { id: `article-${key}`, address: image },
      url: `${reader.origin}/articles/${key}_${reader.language}.html`,
      order,
      orderDate: `${date}T08:00:00.000Z`,
    };
  });

export const articleText = (key: string, language: Language) =>
  content.articles.find((article) => article.key === key)?.[language];

/** The app reads only what follows the question mark; the host is never called. */
const deepLink = (query: string) => `https://vorla.example/?${query}`;

/** The `id` of each is the same in both languages. */
export const suggestedActions = (reader: Reader, homeId: string) =>
  content.actions.map(({ key, icon, link, pinToBottom = false, ...title }, order) => ({
    id: key,
    title: title[reader.language],
    icon,
    order,
    pinToBottom,
    action: { type: 'deeplink', value: deepLink(link.replace('{homeId}', encodeURIComponent(homeId))) },
  }));

/** Every option list of a home's facts, by field. */
export const homeAttributes = Object.fromEntries(
  Object.entries(content['home-options']).map(([field, options]) => [
    field,
    { values: options.map(({ value, en, sv }) => ({ value, name: { en, sv } })) },
  ]),
);

export const tutorials = ({ language }: Reader) =>
  content.tutorials.map(({ key, about, pages, ...title }, index) => ({
    order: index + 1,
    name: key,
    title: title[language],
    text: about[language],
    pages: pages.map((page, place) => ({ order: place + 1, title: page[language], text: '' })),
  }));
