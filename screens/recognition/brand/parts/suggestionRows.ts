import type { Suggestion } from '@/data/suggestions/actions';

type Options = { query: string; exclude: readonly Pick<Suggestion, 'title'>[]; maxRows: 1 | 2 };

/** The suggestions that begin with what is typed. In two rows they are read in columns: each pair stands one above the other. */
export function suggestionRows(
  suggestions: readonly Suggestion[],
  { query, exclude, maxRows }: Options,
): Suggestion[][] {
  const fitting = suggestions.filter(
    ({ title }) =>
      title?.toLowerCase().startsWith(query.toLowerCase()) && !exclude.some((other) => other.title === title),
  );
  return Array.from({ length: maxRows }, (_, row) =>
    fitting.filter((_suggestion, index) => index % maxRows === row),
  ).filter(({ length }) => length > 0);
}
