import type { RootState } from '@/core/store/types';
import type { NavigationSlice, SliceRoute } from './reducer';

// The navigator does not report to the store. For the screen that really shows, ask `getCurrentScreenName`.

export const root = (state: RootState): NavigationSlice => state.get('navigation');

export const getCurrentSliceRoute = (state: RootState): SliceRoute | undefined => {
  const { routes, index = 0 } = root(state);
  return routes?.[index];
};

export const isCurrentScreen = (
  state: RootState,
  routeName: string,
  { id }: { id?: unknown } = {},
): boolean => {
  const route = getCurrentSliceRoute(state);
  if (route?.name !== routeName) return false;
  return id == null || !route.params || route.params.id === id;
};
