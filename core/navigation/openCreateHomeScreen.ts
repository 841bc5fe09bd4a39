import { RouteNames } from '@/core/routeNames';
import { NavigationService } from './NavigationService';
import { RouteActions } from './RouteActions';

/** For somebody who has a home already. It waits until whatever asked for it has closed. */
export function openCreateHomeScreen(): void {
  const action = RouteActions.navigate(RouteNames.ONBOARDING_HOME, { isFirstHome: false });
  setTimeout(() => NavigationService.dispatch(action));
}
