import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Language } from '../../messages.ts';
import { flag, list, oneOf, optional, record, type Test, table, text, textOrFlag } from './check.ts';

export type Texts = Record<Language, string>;
export type OnBoardingMode = 'rooms' | 'kitchen' | 'garage' | 'other';

/** A folder that homes often have. `tags` are the English names of the folders that it is found under. */
export interface Folder extends Texts {
  drawing: string;
  tags: string[];
  words: string[];
}

interface TodoTexts {
  title: string;
  content: string;
  yes: string;
  no: string;
}

interface Files {
  drawings: Record<string, { background: string; ink: string; drawings: string[] }>;
  folders: { tags: string[]; titles: (Texts & { drawing: string; words?: string[] })[] }[];
  lists: { specialCases: string[]; priority: string[]; onBoarding: Record<OnBoardingMode, string[]> };
  documents: Record<string, Record<string, Texts & { folder: string }>>;
  brands: string[];
  todos: ({ actionType: string; pionType?: string; tags: string[] } & Record<Language, TodoTexts>)[];
  tips: ({ folder: string; screen: string } & Record<Language, { title: string; content: string }>)[];
  articles: ({ key: string; date: string; drawing: string } & Record<
    Language,
    { title: string; subtitle: string; body: string[] }
  >)[];
  actions: (Texts & { key: string; icon: string; link: string; pinToBottom?: boolean })[];
  'home-options': Record<string, (Texts & { value: string | boolean })[]>;
  tutorials: {
    key: string;
    en: string;
    sv: string;
    about: Texts;
    pages: (Texts & { drawings: string[] })[];
  }[];
}

export interface Content extends Omit<Files, 'drawings' | 'folders'> {
  /** Drawing to the colour that goes behind it. */
  colours: Map<string, string>;
  /** By English name, in the order of the file. */
  folders: Map<string, Folder>;
}

const both = { en: text, sv: text };
const bothOf = (test: Test) => ({ en: test, sv: test });

/** Reads every file of the folder; whatever is wrong in one stops here, with its place. */
export function readContent(directory: string): Content {
  const refuse = (name: keyof Files, problem: string | undefined) => {
    if (problem) throw new Error(`The content in ${join(directory, name)}.json cannot be used: ${problem}.`);
  };
  const read = <Name extends keyof Files>(name: Name, test: Test): Files[Name] => {
    let json: unknown;
    try {
      json = JSON.parse(readFileSync(join(directory, `${name}.json`), 'utf8'));
    } catch (error) {
      refuse(name, (error as Error).message);
    }
    refuse(name, test(json, name));
    return json as Files[Name];
  };

  const drawings = read('drawings', table(record({ background: text, ink: text, drawings: list(text) })));
  const colours = new Map(
    Object.values(drawings).flatMap((tint) =>
      tint.drawings.map((drawing) => [drawing, tint.background] as const),
    ),
  );
  const drawing = oneOf(colours, 'drawings.json');

  const folderGroups = read(
    'folders',
    list(
      record({ tags: list(text), titles: list(record({ ...both, drawing, words: optional(list(text)) })) }),
    ),
  );
  const folders = new Map<string, Folder>();
  for (const { tags, titles } of folderGroups)
    for (const { words = [], ...title } of titles) folders.set(title.en, { ...title, words, tags });
  const folder = oneOf(folders, 'folders.json');
  for (const { tags } of folderGroups) refuse('folders', list(folder)(tags, 'a list of "tags"'));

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
