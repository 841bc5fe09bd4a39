import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Language } from '../../messages.ts';
import { flag, list, oneOf, optional, type Read, record, table, text, textOrFlag } from './check.ts';

export type Texts = Record<Language, string>;
/**
 * Follows the reader below: a further list under `onBoarding` there becomes a mode here by itself.
 */
export type OnBoardingMode = keyof ReturnType<typeof readContent>['lists']['onBoarding'];

/** A folder that homes often have. `tags` are the English names of the folders that it is found under. */
export interface Folder extends Texts {
  /**
   * A key of `colours`.
   */
  drawing: string;
  tags: string[];
  /**
   * Empty where the file gives none.
   */
  words: string[];
}

const both = { en: text, sv: text };
const bothOf = <T>(read: Read<T>) => ({ en: read, sv: read });

/** Reads every file of the folder; whatever is wrong in one stops here, with its place. */
export function readContent(directory: string) {
  // The name serves twice: as that of the file, without its ending, and as the place that the
  // reader starts from.
  const read = <T>(name: string, content: Read<T>): T => {
    const file = join(directory, `${name}.json`);
    try {
      return content(JSON.parse(readFileSync(file, 'utf8')), name);
    } catch (error) {
      throw new Error(`The content in ${file} cannot be used: ${(error as Error).message}.`);
    }
  };

  const tints = read('drawings', table(record({ background: text, ink: text, drawings: list(text) })));
  /** Drawing to the colour that goes behind it. */
  const colours = new Map(
    Object.values(tints).flatMap((tint) =>
      tint.drawings.map((drawing) => [drawing, tint.background] as const),
    ),
  );
  const drawing = oneOf(colours, 'drawings.json');

  /** By English name, in the order of the file. */
  const folders = new Map<string, Folder>();
  // It gets the map itself, still empty here. Its first use comes after the loop below has filled
  // it.
  const folder = oneOf(folders, 'folders.json');
  const title = record({ ...both, drawing, words: optional(list(text)) });
  read('folders', (value, at) => {
    const groups = list(record({ tags: list(text), titles: list(title) }))(value, at);
    // A second title with the same English name replaces the first but keeps its place in the
    // order. All titles of a group share one `tags` list, so a change to it would show in each.
    for (const { tags, titles } of groups)
      for (const { words = [], ...texts } of titles) folders.set(texts.en, { ...texts, words, tags });
    // Only now, with all titles in the map, so that a tag can name a folder that comes further
    // down in the file.
    for (const { tags } of groups) list(folder)(tags, 'a list of "tags"');
  });

  return {
    colours,
    folders,
    lists: read(
      'lists',
      record({
        specialCases: list(folder),
        priority: list(folder),
        onBoarding: record({
          rooms: list(folder),
          kitchen: list(folder),
          garage: list(folder),
          other: list(folder),
        }),
      }),
    ),
    documents: read('documents', table(table(record({ ...both, folder })))),
    brands: read('brands', list(text)),
    todos: read(
      'todos',
      list(
        record({
          ...bothOf(record({ title: text, content: text, yes: text, no: text })),
          actionType: text,
          pionType: optional(text),
          tags: list(folder),
        }),
      ),
    ),
    tips: read(
      'tips',
      list(record({ ...bothOf(record({ title: text, content: text })), folder, screen: text })),
    ),
    articles: read(
      'articles',
      list(
        record({
          ...bothOf(record({ title: text, subtitle: text, body: list(text) })),
          key: text,
          date: text,
          drawing,
        }),
      ),
    ),
    actions: read(
      'actions',
      list(record({ ...both, key: text, icon: text, link: text, pinToBottom: optional(flag) })),
    ),
    'home-options': read('home-options', table(list(record({ ...both, value: textOrFlag })))),
    tutorials: read(
      'tutorials',
      list(
        record({
          ...both,
          key: text,
          about: record(both),
          pages: list(record(both)),
          pictures: list(text),
        }),
      ),
    ),
  };
}
