/*
 * Saves the entered product on each way out: back, the folder link, or an unmount by other means.
 * `save` wraps the edits in a sender and a way to reopen the screen, and hands them on without
 * waiting. Only going back may wait, for an own photo.
 */
import { useEffect, useState } from 'react';
import { enterAdd } from '@/capture/upload/adds';
import { NavigationService } from '@/core/navigation/NavigationService';
import { RouteActions } from '@/core/navigation/RouteActions';
import type { ScreenProps } from '@/core/navigation/types';
import { useBackButton } from '@/core/navigation/useBackButton';
import { RouteNames } from '@/core/routeNames';
import { getState } from '@/core/store/storeRef';
import { homeOf } from '@/data/pions/attempts';
import type { ImmutableCard, ImmutablePion } from '@/data/records';
import type { Edits } from '@/ui/forms/edits';
import { saveForm } from '@/ui/forms/saveForm';
import { useFinishing } from '@/ui/forms/useFinishing';
import { useIsMounted } from '@/ui/hooks/useIsMounted';
import { useLatest } from '@/ui/hooks/useLatest';
import { textsOf } from '../productFields';
import { type ProductForm, productSender } from '../productForm';
import { uploadOwnPhoto } from '../uploadOwnPhoto';
import { findProduct } from './useProduct';

type Options = ScreenProps<'Brand'> & { edits: Edits<ProductForm>; pion?: ImmutablePion };

/** The ways out of the screen. Whichever is taken, what was entered is saved. */
export function useLeaving({ navigation, route: { params = {} }, edits, pion }: Options) {
  const isOpen = useIsMounted();
  // Worked out once, at the first render, so a later move of the product does not change it.
  const [homeId] = useState(() =>
    homeOf({ cardId: params.cardId, home: params.homeId ?? pion?.get('home') }),
  );

  const save = useLatest(() => {
    // Several ways out may call this in turn, as going back also unmounts the screen; with nothing
    // unsaved it does nothing.
    if (!edits.isUnsaved) return;
    const openAgain = () => {
      const { id } = edits;
      // Others may have changed it since, or deleted it.
      const again = { ...params, id, pion: findProduct(getState(), { ...params, id }) ?? pion };
      NavigationService.dispatch(RouteActions.push(RouteNames.BRAND, again));
    };
    const send = productSender({ edits, stored: () => textsOf(pion), place: { ...params, homeId } });
    void enterAdd(params.cardId, saveForm(edits, send, openAgain));
  });
  useFinishing(edits, save);
  // Does nothing on mount: `save` is returned as the cleanup, so it runs on unmount.
  useEffect(() => save, [save]);

  const goBack = () => {
    const { photo } = edits.getShown();
    const leave = () => {
      // A second press may have left already.
      if (isOpen.current && navigation.isFocused()) navigation.goBack();
    };
    save();
    // A failed upload closes the screen just as a finished one does.
    if (photo?.own) uploadOwnPhoto(photo).then(leave, leave);
    else leave();
  };
  useBackButton(() => {
    // False leaves the press to other handlers while another screen is on top.
    if (!navigation.isFocused()) return false;
    goBack();
    return true;
  });

  return {
    goBack,
    openFolder: (card: ImmutableCard) => {
      // The folder already lies beneath, so going back avoids a second copy of it.
      if (params.fromSourceScreen === RouteNames.CARD) return goBack();
      save();
      const folder = { id: card.get('id'), title: card.get('title') };
      navigation.dispatch(RouteActions.replace(RouteNames.CARD, folder));
    },
  };
}
