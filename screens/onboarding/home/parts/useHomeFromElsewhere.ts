import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { getCurrentRouteName, NavigationService } from '@/core/navigation/NavigationService';
import { RouteActions } from '@/core/navigation/RouteActions';
import { RouteNames } from '@/core/routeNames';
import { currentHomeId } from '@/core/session/selectors';
import { dispatch, getState } from '@/core/store/storeRef';
import type { RootState } from '@/core/store/types';
import { homes } from '@/data/homes/actions';
import { getAllHomesIDs, hasAtLeastOneHome } from '@/data/homes/selectors';
import { showHome } from '@/data/homes/showHome';
import { useOnReturn } from '@/ui/hooks/useOnReturn';

/**
 * Somebody without a home may get one on another device: by making it there, or by an invitation. Then there is
 * nothing left to ask here, as long as the steps have not begun.
 */
export function useHomeFromElsewhere(isAtFirstStep: boolean) {
  const [wasHomeless] = useState(() => !hasAtLeastOneHome(getState()));
  const id = useSelector((state: RootState) => getAllHomesIDs(state).first());

  useOnReturn(() => {
    if (wasHomeless) dispatch(homes.fetch());
  });
  useEffect(() => {
    if (!wasHomeless || !isAtFirstStep || !id) return;
    // A home that was made or joined here is in view at once, and leads on by itself.
    if (currentHomeId(getState()) || getCurrentRouteName() !== RouteNames.ONBOARDING_HOME) return;
    showHome(id);
    NavigationService.dispatch(RouteActions.reset({ name: RouteNames.MAIN }));
  }, [wasHomeless, isAtFirstStep, id]);
}
