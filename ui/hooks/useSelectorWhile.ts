import { useRef } from 'react';
import { useSelector } from 'react-redux';
import type { RootState } from '@/core/store/types';

/** Like `useSelector` while `active`. Off screen a tab keeps what it last showed, so that a change draws one tab. */
export function useSelectorWhile<Selected>(
  active: boolean,
  select: (state: RootState) => Selected,
  isSame?: (before: Selected, now: Selected) => boolean,
): Selected {
  const last = useRef<{ selected: Selected }>(undefined);
  return useSelector((state: RootState) => {
    if (active || !last.current) last.current = { selected: select(state) };
    return last.current.selected;
  }, isSame);
}
