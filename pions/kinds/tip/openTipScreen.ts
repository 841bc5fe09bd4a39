import { NavigationService } from '@/core/navigation/NavigationService';
import { RouteActions } from '@/core/navigation/RouteActions';
import type { RouteParams } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';

/** Opens the screen that a tip names. "Add" stands for a new folder. */
export function openTipScreen(name: string, newFolder: RouteParams['Card']) {
  const action =
    name === RouteNames.ADD
      ? RouteActions.push(RouteNames.CARD, { id: null, tags: [], ...newFolder })
      : // The server names only screens that need no parameters.
        RouteActions.navigate(name as typeof RouteNames.BROWSE);
  // The tap ends on this screen first.
  setTimeout(() => NavigationService.dispatch(action));
}
