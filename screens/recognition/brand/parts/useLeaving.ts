import { useEffect, useId, useRef } from 'react';
import { EMPTY_FUNCTION } from '@/core/constants/empty';
import { RouteActions } from '@/core/navigation/RouteActions';
import type { ScreenProps } from '@/core/navigation/types';
import { useBackButton } from '@/core/navigation/useBackButton';
import { RouteNames } from '@/core/routeNames';
import { isAuthenticated } from '@/core/session/selectors';
import { getState } from '@/core/store/storeRef';
import type { ImmutableCard } from '@/data/records';
import { askBeforeClosing } from '@/platform/closing';
import { useIsMounted } from '@/ui/hooks/useIsMounted';
import { useLatest } from '@/ui/hooks/useLatest';
import { type Entered, saveProduct } from './saveProduct';

type Options = ScreenProps<'Brand'> & {
  /** Null while nothing has changed. */
  entered: Entered | null;
};

/** The ways out of the screen. Whichever is taken, what was entered is saved once. */
export function useLeaving({ navigation, route, entered }: Options) {
  const isSettled = useRef(false);
  const isOpen = useIsMounted();

  /** Calls `leave` when the screen may close. */
  const save = useLatest((leave: () => void) => {
    if (isSettled.current) return;
    isSettled.current = true;
    if (entered && isAuthenticated(getState())) saveProduct(route.params ?? {}, entered, leave);
    else leave();
  });
  // A link or a message may take the screen away without asking it.
  useEffect(() => () => save(EMPTY_FUNCTION), [save]);

  const reason = useId();
  const isUnsaved = Boolean(entered);
  useEffect(() => {
    askBeforeClosing(isUnsaved, reason);
    return () => askBeforeClosing(false, reason);
  }, [isUnsaved, reason]);

  const goBack = () => save(() => isOpen.current && navigation.goBack());
  useBackButton(() => {
    if (!navigation.isFocused()) return false;
    goBack();
    return true;
  });

  return {
    goBack,
    openFolder: (card: ImmutableCard) => {
      if (route.params?.fromSourceScreen === RouteNames.CARD) return goBack();
      save(EMPTY_FUNCTION);
      const folder = { id: card.get('id'), title: card.get('title') };
      navigation.dispatch(RouteActions.replace(RouteNames.CARD, folder));
    },
    /** The product is deleted, so there is nothing to save any more. */
    discard: () => {
      isSettled.current = true;
    },
  };
}
