import { useRef, useState } from 'react';
import { enterAdd } from '@/capture/upload/adds';
import { EMPTY_FUNCTION } from '@/core/constants/empty';
import { NavigationService } from '@/core/navigation/NavigationService';
import { RouteActions } from '@/core/navigation/RouteActions';
import type { ScreenProps } from '@/core/navigation/types';
import { useBackButton } from '@/core/navigation/useBackButton';
import { RouteNames } from '@/core/routeNames';
import { isAuthenticated } from '@/core/session/selectors';
import { getState } from '@/core/store/storeRef';
import { PionSaver } from '@/data/pions/PionSaver';
import type { ImmutableCard } from '@/data/records';
import { useIsMounted } from '@/ui/hooks/useIsMounted';
import { useLatest } from '@/ui/hooks/useLatest';
import { editsOf } from '../../fields';
import { useClosingSave } from '../../useClosingSave';
import { type Entered, saveProduct } from './saveProduct';

type Options = ScreenProps<'Brand'> & {
  /** Null while nothing has changed. */
  entered: Entered | null;
};

/** The ways out of the screen. Whichever is taken, what was entered is saved once. */
export function useLeaving({ navigation, route: { params = {} }, entered }: Options) {
  const isOpen = useIsMounted();
  const [saver] = useState(() => new PionSaver(params.id, params.unsaved?.creationId));
  const saving = useRef<Promise<void>>(undefined);

  /** Calls `leave` when the screen may close. */
  const save = useLatest((leave: () => void = EMPTY_FUNCTION) => {
    if (saving.current) return saving.current;
    if (!entered || !isAuthenticated(getState())) {
      saving.current = Promise.resolve();
      leave();
      return saving.current;
    }
    saving.current = enterAdd(params.cardId, saveProduct(saver, params, entered, leave));
    // The person is told when the screen has closed.
    saving.current.catch(EMPTY_FUNCTION);
    return saving.current;
  });
  useClosingSave({
    isUnsaved: Boolean(entered),
    finish: () => save(),
    openAgain: () => {
      if (!entered) return;
      const { pionId, creationId } = saver;
      const unsaved = { values: editsOf(entered.fields), photo: entered.photo, creationId };
      const again = { ...params, ...(pionId && { id: pionId }), unsaved };
      NavigationService.dispatch(RouteActions.push(RouteNames.BRAND, again));
    },
  });

  const goBack = () => void save(() => isOpen.current && navigation.goBack());
  useBackButton(() => {
    if (!navigation.isFocused()) return false;
    goBack();
    return true;
  });

  return {
    goBack,
    openFolder: (card: ImmutableCard) => {
      if (params.fromSourceScreen === RouteNames.CARD) return goBack();
      void save();
      const folder = { id: card.get('id'), title: card.get('title') };
      navigation.dispatch(RouteActions.replace(RouteNames.CARD, folder));
    },
    /** The product is deleted, so there is nothing to save any more. */
    discard: () => {
      saving.current = Promise.resolve();
    },
  };
}
