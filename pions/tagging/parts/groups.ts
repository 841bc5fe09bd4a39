/*
 * Sets the label, limit and order of each tag group, and applies them to the fetched offers.
 */
import { compareTexts } from '@/core/text';
import type { Suggestion } from '@/data/suggestions/actions';

type Order = (a: Suggestion, b: Suggestion) => number;

const alphabetical: Order = (a, b) => compareTexts(a.title, b.title);
/**
 * Sorting is stable, so a constant 0 keeps the fetched order within a rank.
 */
const asFetched: Order = () => 0;
const byCount: Order = (a, b) => (b.cardCount ?? 0) - (a.cardCount ?? 0);

export const GROUPS = {
  suggestions: { label: 'tagging.suggestionsTagGroupLabel', limit: 30, order: alphabetical, isRich: false },
  recent: { label: 'tagging.recentTagGroupLabel', limit: 3, order: asFetched, isRich: true },
  mostUsed: { label: 'tagging.mostUsedTagGroupLabel', limit: 20, order: byCount, isRich: true },
} as const;
export type GroupName = keyof typeof GROUPS;

/** What a group shows: nothing that is selected, and first what begins with the search text. */
export function arrangeGroup(
  name: GroupName,
  offers: readonly Suggestion[],
  { selected, search }: { selected: ReadonlySet<string>; search: string },
) {
  const { order, limit } = GROUPS[name];
  // For "ga", Garden ranks 0 and Vega 1. Every title starts with an empty text, so then the
  // group's order alone decides.
  const rank = ({ title }: Suggestion) => (title.toLowerCase().startsWith(search.toLowerCase()) ? 0 : 1);
  // `filter` returns a new array, so `sort` leaves the store's list alone.
  return offers
    .filter(({ title }) => !selected.has(title))
    .sort((a, b) => rank(a) - rank(b) || order(a, b))
    .slice(0, limit);
}
