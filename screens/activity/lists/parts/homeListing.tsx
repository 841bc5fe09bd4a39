import { type ComponentType, memo, useState } from 'react';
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
