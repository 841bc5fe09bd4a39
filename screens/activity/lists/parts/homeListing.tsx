import { type ComponentType, memo, useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import type { RootState } from '@/core/store/types';
import { useTimeout } from '@/ui/hooks/useTimeout';
import type { HomeListProps } from '../types';

/** Makes a list only when its tab is first in view, and draws it again only while it is so. */
export const homeListing = (Listing: ComponentType<HomeListProps>) =>
  memo(
    function HomeListing(props: HomeListProps) {
      const [ready, setReady] = useState(props.active);
      // The switch to the tab is drawn first.
      useTimeout(() => setReady(true), props.active && !ready ? 0 : null);
      return ready && <Listing {...props} />;
    },
    (before, now) => !before.active && !now.active,
  );

/** Like `useSelector`. Out of view a list keeps what it last showed, so that a change draws one tab. */
export function useSelectorInView<Selected>(
  active: boolean,
  select: (state: RootState) => Selected,
): Selected {
  const last = useRef<{ selected: Selected }>(undefined);
  return useSelector((state: RootState) => {
    if (active || !last.current) last.current = { selected: select(state) };
    return last.current.selected;
  });
}
