import { currentHomeId } from '@/core/session/selectors';
import type { RootState } from '@/core/store/types';

export const ConditionalShowingTypes = { ALL_FOLDERS_TAB: 'allFoldersTab' } as const;

/** How many folders a home needs before a part of the screens is worth showing. */
const COUNTS: Record<string, number> = { [ConditionalShowingTypes.ALL_FOLDERS_TAB]: 30 };

export function checkConditionalShowing(state: RootState, type: string): boolean {
  const home = currentHomeId(state);
  const cards = state.getIn(['cards', 'data', 'cards', 'byId']) as
    | Iterable<[string, { get: (key: string) => unknown }]>
    | undefined;
  let allowed = COUNTS[type] ?? 0;
  for (const [, card] of cards ?? []) {
    if (card.get('home') === home) allowed -= 1;
    if (allowed < 0) return true;
  }
  return false;
}
