import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { dispatch, getState } from '@/core/store/storeRef';
import type { RootState } from '@/core/store/types';
import { cards, toggleAllFoldersTab } from '@/data/cards/actions';
import { getAllFoldersTabChoice, hasUnlistedCards, isListFetched } from '@/data/cards/selectors';
import { getTabQuery } from '@/data/cards/tabQuery';
import { ConditionalShowingCounts } from '@/data/quickStart/conditionalShowing';
import { useAfterGap } from '@/ui/hooks/useAfterGap';
import { useLatest } from '@/ui/hooks/useLatest';

/**
 * A folder that lies in none of the tabs needs the one for all folders, also on a device that did not make it. Until
 * somebody has chosen, the app looks for such a folder. It asks for so many that more of them show that tab anyway.
 */
export function useAllFoldersTab(homeId: string | null) {
  const isOpen = useSelector(
    (state: RootState) => homeId !== null && getAllFoldersTabChoice(state, homeId) === undefined,
  );
  const isNeeded = useSelector((state: RootState) => isOpen && hasUnlistedCards(state, homeId));

  const look = useLatest(() => {
    if (!isOpen) return;
    const query = getTabQuery(getState(), { homeId });
    if (isListFetched(getState(), query)) return;
    dispatch(cards.fetch({ ...query, limit: ConditionalShowingCounts.allFoldersTab + 1 }));
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: again for another home
  useEffect(look, [isOpen, homeId, look]);
  useAfterGap(look);

  useEffect(() => {
    if (isNeeded && homeId) dispatch(toggleAllFoldersTab({ homeId, visible: true }));
  }, [isNeeded, homeId]);
}
