import type { TextListItem } from '@/core/i18n/keys';

type Row = TextListItem<'onboardingHome.bubbles'>;

/** The first rows hold what excludes each other: there a choice can be changed, but not taken back. */
export const EXCLUSIVE_ROWS = 2;

const toggleArrayItem = <Item>(list: readonly Item[], item: Item): Item[] =>
  list.includes(item) ? list.filter((other) => other !== item) : [...list, item];

/** The keys that are ticked after a press on `key`, the latest at the end. */
export function choose(rows: readonly Row[], selection: readonly string[], key: string): string[] {
  const alternatives = rows.slice(0, EXCLUSIVE_ROWS).find((row) => row.some((option) => option.key === key));
  if (!alternatives) return toggleArrayItem(selection, key);
  return [...selection.filter((other) => !alternatives.some((option) => option.key === other)), key];
}
