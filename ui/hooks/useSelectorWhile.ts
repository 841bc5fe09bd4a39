import { useRef } from 'react';
import { shallowEqual, useSelector } from 'react-redux';
import type { RootState } from '@/core/store/types';

/** Reads the store while `active`. Off screen a tab keeps what it last showed, so that a change draws one tab. */
export function useSelectorWhile<Selected extends object>(
  active: boolean,
  select: (state: RootState) => Selected,
): Selected {
  const last = useRef<Selected>(undefined);
  return useSelector((state: RootState) => {
    if (active || !last.current) last.current = select(state);
    return last.current;
  }, shallowEqual);
}
