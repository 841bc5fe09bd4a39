import { cardsByAnyName } from '../../cards/cards.ts';
import {
  documentSuggestions,
  kindTitles,
  namesOf,
  type OnBoardingMode,
  onBoardingTitles,
  priorityTitles,
  type Suggestion,
  searchTitles,
  specialCases,
  tagsFor,
  titlesFor,
} from '../../content/catalogue.ts';
import type { Context } from '../../context.ts';
import { titleKey } from '../../db/ids.ts';
import { cardsContaining, mostUsedTags, recentTags } from './homeCards.ts';

export interface SuggestionQuery {
  type?: string | null;
  first?: number | null;
  query?: string | null;
  contains?: boolean | null;
  /** The folder or tab that the titles shall go with. */
  title?: string | null;
  pionType?: string | null;
  multilang?: boolean | null;
  mode?: OnBoardingMode | null;
  /** `[{ home, title }]`, where `title` names the folder that is being tagged. */
  context?: unknown;
}

const MOST = 200;

/** Fits what the service can suggest to what a home has and has said no to, in either language. */
function household(context: Context, homeId: string | null) {
  const dismissed = new Set(
    context.db.list('SELECT suggestion FROM dismissed_suggestions WHERE home_id = ?', homeId),
  );
  const foldersNamedIn = (suggestions: readonly Suggestion[]) =>
    cardsByAnyName(
      context,
      homeId,
      suggestions.flatMap(({ title, tags }) => [title, ...tags.map((tag) => tag.title)]),
    );

  /** The home's own folder stands in for a suggestion of its name. */
  function tags(suggestions: Suggestion[]) {
    const folders = foldersNamedIn(suggestions);
    return suggestions.flatMap<Suggestion | { id: string; title: string | null }>((suggestion) => {
      const folder = folders.get(suggestion.title);
      if (folder) return folder;
      if (namesOf(suggestion.title).some((name) => dismissed.has(titleKey(name)))) return [];
      return {
        ...suggestion,
        tags: suggestion.tags.map((tag) => folders.get(tag.title) ?? tag),
      } as Suggestion;
    });
  }

  /** Titles for folders that the home lacks. */
  const titles = (suggestions: Suggestion[]) => tags(suggestions).filter(({ id }) => id === null);

  function documents(pionType: string) {
    const wanted = documentSuggestions(context, pionType).filter(
      ({ payload }) => !dismissed.has(payload._key),
    );
    const folders = foldersNamedIn(wanted);
    return wanted.map((document) => ({
      ...document,
      title: folders.get(document.title)?.title ?? document.title,
    }));
  }

  return { tags, titles, documents };
}

function readContext(context: unknown) {
  const { home, title } = Object([context].flat()[0]) as Record<string, unknown>;
  return {
    homeId: typeof home === 'string' ? home : null,
    tagged: typeof title === 'string' ? title : '',
  };
}

export function suggest(asked: SuggestionQuery, context: Context) {
  const { homeId, tagged } = readContext(asked.context);
  const home = household(context, homeId);
  const text = asked.query ?? '';
  const first = Math.min(Math.max(asked.first ?? MOST, 0), MOST);
  // One more than asked for: a folder is never suggested as its own tag.
  const limit = first + 1;

  function candidates(): { title: string | null }[] {
    const matching = () => home.titles(searchTitles(context, text, asked.contains ?? false));
    switch (asked.type) {
      case 'searchTags':
        return [...cardsContaining(context, homeId, text, limit), ...matching()];
      case 'searchTitles':
        return matching();
      case 'cardTitles':
        return cardsContaining(context, homeId, text, limit);
      case 'priorityTitles':
        // Only the lists of tags send a text, be it empty. A title that is taken makes a good tag, but no new folder.
        return typeof asked.query === 'string'
          ? home.tags(priorityTitles(context))
          : home.titles(priorityTitles(context));
      case 'titles':
        return home.titles(titlesFor(context, asked.title ?? ''));
      case 'relevantTags':
        return home.tags([...tagsFor(context, tagged), ...kindTitles(context)]);
      case 'recentTags':
        return recentTags(context, homeId, limit);
      case 'mostUsed':
        return mostUsedTags(context, homeId, limit);
      case 'specialCases':
        return asked.multilang ? specialCases().map((title) => ({ id: null, title })) : kindTitles(context);
      case 'onBoarding':
        return onBoardingTitles(context, asked.mode ?? 'other');
      default:
        return [];
    }
  }

  // Documents are told apart by their key: several can belong in one folder.
  if (asked.type === 'pions') return home.documents(asked.pionType ?? '').slice(0, first);

  const seen = new Set([titleKey(tagged)]);
  return candidates()
    .filter(({ title }) => !seen.has(titleKey(title)) && seen.add(titleKey(title)))
    .slice(0, first);
}
