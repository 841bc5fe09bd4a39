import { useEffect, useState } from 'react';
import type { ScreenNavigation } from '@/core/navigation/types';
import { useTimeout } from '@/ui/hooks/useTimeout';
import { SCREEN_ANIMATION_DURATION } from '@/ui/tokens';

/** Hides the tab bar while `isHidden`, and until what covered its place has slid away. */
export function useHiddenTabBar(navigation: ScreenNavigation<'TasksLists'>, isHidden: boolean) {
  const [hides, setHides] = useState(isHidden);
  if (isHidden && !hides) setHides(true);
  useTimeout(() => setHides(false), hides && !isHidden ? SCREEN_ANIMATION_DURATION : null);

  useEffect(() => {
    if (!hides) return;
    navigation.setParams({ tabBarVisible: false });
    return () => navigation.setParams({ tabBarVisible: true });
  }, [hides, navigation]);
}
