/** In `SEARCH` only what is listed can be chosen; `ENTER` also takes the typed text. */
export const SEARCH_MODES = { SEARCH: 'search', ENTER: 'enter' } as const;
export type SearchMode = (typeof SEARCH_MODES)[keyof typeof SEARCH_MODES];

/** Whether the search field takes the focus when the list opens. */
export const SEARCH_KEYBOARD = { ACTIVE: 'active', PASSIVE: 'passive' } as const;
export type SearchKeyboard = (typeof SEARCH_KEYBOARD)[keyof typeof SEARCH_KEYBOARD];

export type SearchableListOption = { id: string; title: string; extraTitle?: string };
export type SearchableListSuggestion = { id: string; title: string; active?: boolean };

/** A row always has an `extraTitle`, if only an empty one; a chip has none; typed text has no `id` either. */
export type SearchableListChoice = { id: string | null; title: string; extraTitle?: string };

type Options = readonly SearchableListOption[];

/** Capitals count for nothing, accents do. A phone's keyboard may put a space behind a word. */
const asCompared = (text: string) => text.trim().toLowerCase();

/** By what stands at either side of the row: a currency is also found by its code. */
export const optionsBeginningWith = (options: Options, text: string) =>
  options.filter(({ title, extraTitle = '' }) =>
    [title, extraTitle].some((words) => asCompared(words).startsWith(asCompared(text))),
  );

/** The option of that name, or else the text itself. */
export const choiceForText = (options: Options, text: string): SearchableListChoice =>
  options.find(({ title }) => asCompared(title) === asCompared(text)) ?? { id: null, title: text.trim() };

export const areSameOptions = (some: Options, others: Options) =>
  JSON.stringify(some) === JSON.stringify(others);
