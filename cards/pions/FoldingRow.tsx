import type { ReactNode } from 'react';
import { useSelector } from 'react-redux';
import { dispatch } from '@/core/store/storeRef';
import type { RootState } from '@/core/store/types';
import { foldRow } from '@/data/pions/actions';
import { isRowFolded } from '@/data/pions/selectors';
import { Collapsible, ROW_TIME } from '@/ui/lists/Collapsible';

/** Resolves when the item's row is out of sight. It opens again if the item then cannot be deleted. */
export function foldAway(pionId: string): Promise<void> {
  dispatch(foldRow({ id: pionId }));
  return new Promise((resolve) => setTimeout(resolve, ROW_TIME));
}

/** The row of an item that can be deleted. The store keeps what is folded, as long lists unmount their rows. */
export function FoldingRow({ pionId, children }: { pionId: string; children: ReactNode }) {
  const isFolded = useSelector((state: RootState) => isRowFolded(state, pionId));
  return (
    <Collapsible fades collapsed={isFolded} duration={ROW_TIME}>
      {children}
    </Collapsible>
  );
}
