import { NavigationContext } from '@react-navigation/native';
import { use, useEffect } from 'react';
import { watchPresence } from '@/platform/lifecycle/presence';
import { useLatest } from './useLatest';

/**
 * Calls back whenever the person comes to look at this component: when it appears on the screen in view, when its
 * screen gains the focus, and when the app returns to the front on that screen. It also works outside any screen.
 */
export function useOnReturn(callback: () => void) {
  const navigation = use(NavigationContext);
  const call = useLatest(callback);

  useEffect(() => {
    let isInFront = true;
    let wasInView = false;
    // One arrival may be told twice: a new screen gains the focus just after it has appeared.
    const check = () => {
      const isInView = isInFront && (navigation?.isFocused() ?? true);
      const hasArrived = isInView && !wasInView;
      wasInView = isInView;
      if (hasArrived) call();
    };

    const stops = [
      navigation?.addListener('focus', check),
      navigation?.addListener('blur', check),
      watchPresence((inFront) => {
        isInFront = inFront;
        check();
      }),
    ];
    check();
    return () => {
      for (const stop of stops) stop?.();
    };
  }, [navigation, call]);
}
