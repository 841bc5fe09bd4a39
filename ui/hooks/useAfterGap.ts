import { NavigationContext } from '@react-navigation/native';
import { use, useEffect } from 'react';
import { LINE } from '@/core/request/line';
import { watchActions } from '@/core/store/actionLog';
import { useLatest } from './useLatest';

type Options = {
  /** Whether a gap that ends now concerns this component. One that shows a failure is tried again by its notice. */
  enabled?: boolean;
  /** It asks whenever it comes into view, gap or not. */
  asksAtVisits?: boolean;
};

/**
 * Fetches again after a gap in the line to the server, when what was fetched before may be old: at once on a screen in
 * view, else when that comes into view. It also works outside any screen.
 */
export function useAfterGap(fetchAgain: () => void, { enabled = true, asksAtVisits = false }: Options = {}) {
  const navigation = use(NavigationContext);
  const call = useLatest(fetchAgain);
  const concerns = useLatest(() => enabled);

  useEffect(() => {
    let isOld = false;
    const refresh = () => {
      if (!isOld || navigation?.isFocused() === false) return;
      isOld = false;
      call();
    };
    const stops = [
      watchActions(({ type }) => {
        if (type !== LINE.OUTDATED || !concerns()) return;
        isOld = true;
        refresh();
        if (asksAtVisits) isOld = false;
      }),
      navigation?.addListener('focus', refresh),
    ];
    return () => {
      for (const stop of stops) stop?.();
    };
  }, [navigation, call, concerns, asksAtVisits]);
}
