import { type ComponentType, memo, useState } from 'react';
import { useTimeout } from '@/ui/hooks/useTimeout';

/** Makes a tab's page only once the tab has come into view, and draws it again only while it is so. */
export const lazyPage = <Props extends { active: boolean }>(Page: ComponentType<Props>) =>
  memo(
    function LazyPage(props: Props) {
      const [ready, setReady] = useState(false);
      // The switch to the tab is drawn first.
      useTimeout(() => setReady(true), props.active && !ready ? 0 : null);
      return ready && <Page {...props} />;
    },
    (before, now) => !before.active && !now.active,
  );
