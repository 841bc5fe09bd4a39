import { createContext } from 'react';

export type PagingList = { setScrollEnabled: (enabled: boolean) => void };

/** The pages around a horizontal list, which must not move while that list is dragged. */
export const CollapsibleScrollContext = createContext<PagingList | null>(null);
