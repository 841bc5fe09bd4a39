import type { List } from 'immutable';
import { type RefObject, useEffect, useRef } from 'react';
import type { MiniCardsView } from '@/core/constants/lists';
import { dispatch } from '@/core/store/storeRef';
import { updateViewMode } from '@/data/cards/actions';
import type { LongListHandle } from '@/ui/lists/types';
import { keyOf, type ListingItem } from '../../lists/Listing';

type Tab = {
  homeId: string;
  tabId: string;
  viewMode: string;
  items: List<ListingItem>;
  list: RefObject<LongListHandle | null>;
};

/** Lays a tab out anew. That takes another list, which begins where the former one stood and not at its top. */
export function useViewModeChange({ homeId, tabId, viewMode, items, list }: Tab) {
  const formerTop = useRef<number>(undefined);

  // biome-ignore lint/correctness/useExhaustiveDependencies: each layout has its own list
  useEffect(() => {
    const first = items.first();
    if (first && formerTop.current !== undefined) {
      list.current?.scrollToItem(keyOf(first), { viewOffset: formerTop.current, animated: false });
    }
    formerTop.current = undefined;
  }, [viewMode]);

  return (type: MiniCardsView) => {
    if (type !== viewMode) formerTop.current = list.current?.getItemBox(0)?.top;
    dispatch(updateViewMode({ homeId, tagTitle: tabId, type }));
  };
}
