/*
 * Dispatches the requests that fill a folder's screen and repeats some of them when the store or
 * the screen's focus history calls for it. Opening a folder starts the most urgent request at once
 * and the rest after interactions; later, changes in title, tags or number of info pions lead to
 * smaller updates. The result of the main request is returned for the caller to show.
 */
import { useFocusEffect } from '@react-navigation/native';
import { type RefObject, useCallback, useEffect } from 'react';
import { useSelector } from 'react-redux';
import { requestAction } from '@/core/actions/toolkit';
import { afterInteractions } from '@/core/afterInteractions';
import { isKavloApp } from '@/core/config';
import type { ScreenProps } from '@/core/navigation/types';
import { dispatch } from '@/core/store/storeRef';
import type { RootState } from '@/core/store/types';
import { cardAssets } from '@/data/asset/actions';
import { card as cardActions, recentCards, viewCard } from '@/data/cards/actions';
import { CardsActionTypes } from '@/data/cards/actionTypes';
import { getInfoPionsSizeByCard } from '@/data/cards/pionSelectors';
import { getDeletedCardId } from '@/data/cards/selectors';
import { SET_INFO_PION_CREATED } from '@/data/general/actions';
import { actionPions, selectorBar, tipPions } from '@/data/pions/actions';
import type { ImmutableCard } from '@/data/records';
import { tasksInCard } from '@/data/tasks/actions';
import { useAfterGap } from '@/ui/hooks/useAfterGap';
import { useOnChange } from '@/ui/hooks/useOnChange';
import { useRequest } from '@/ui/hooks/useRequest';
import type { PionListHandle } from '../../pions/PionList';

type Options = ScreenProps<'Card'> & {
  folder?: ImmutableCard;
  homeId: string;
  /** It was made by this screen, so there is nothing in it to ask for. */
  isMadeHere: boolean;
  list: RefObject<PionListHandle | null>;
};

/** Asks for the folder and what belongs to it, and again when something happens that changes it. */
export function useFollowing({ navigation, route, folder, homeId, isMadeHere, list }: Options) {
  const id = route.params?.id;
  // Null for a folder made here, which turns off the opening requests below. `refresh` uses `id`
  // instead, so such a folder can still be fetched again later.
  const openedId = isMadeHere ? null : id;

  const fetchSurroundings = () => {
    if (!openedId) return;
    dispatch(tasksInCard.fetch({ card: openedId }));
    dispatch(tipPions.fetch({ card: openedId }));
    if (isKavloApp) dispatch(cardAssets.fetch({ card: openedId }));
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each folder
  useEffect(() => {
    // For each new `openedId` the pions are asked for immediately, while the other requests wait
    // so that they don't compete with the opening transition. What `afterInteractions` returns is
    // handed to React as the cleanup.
    if (!openedId) return;
    dispatch(actionPions.fetch({ card: openedId }));
    return afterInteractions(() => {
      fetchSurroundings();
      dispatch(viewCard.fetch({ id: openedId, homeId }));
      dispatch(recentCards.add({ id: openedId, homeId }));
    });
  }, [openedId]);
  useAfterGap(() => {
    if (openedId) dispatch(actionPions.fetch({ card: openedId }));
    fetchSurroundings();
  });

  const load = useRequest(
    CardsActionTypes.CARD,
    openedId && cardActions.fetch({ id: openedId, addToRecent: true }),
    { once: true },
  );
  const refresh = () => id && dispatch(cardActions.fetch({ id }));

  // The outer callback does nothing on focus and returns the part that hides the selector bar when
  // focus is lost or the screen unmounts. The empty dependency list keeps it from running on every
  // render.
  useFocusEffect(useCallback(() => () => void dispatch(selectorBar.hide()), []));

  const addProduct = route.params?.addProduct;
  useFocusEffect(
    useCallback(() => {
      if (!addProduct) return;
      return afterInteractions(() => {
        list.current?.openAddProductInfoOverlay();
        // Cleared once used, otherwise the overlay would open again each time the screen regains
        // focus.
        navigation.setParams({ addProduct: undefined });
      });
    }, [addProduct, navigation, list]),
  );

  const title = folder?.get('title');
  // Copies a changed title into the route params, so that they follow the store. An empty title is
  // not copied.
  useOnChange(title, () => title && navigation.setParams({ title }));

  // A folder that is deleted disappears from the tags at the same moment, so the tags before that count.
  const tags = folder?.get('tags');
  const deletedCardId = useSelector(getDeletedCardId);
  useOnChange(tags, (before) => {
    if (deletedCardId && deletedCardId !== id && before?.some((tag) => tag.get('id') === deletedCardId))
      refresh();
  });

  const infoPionsSize = useSelector((state: RootState) => getInfoPionsSizeByCard(state, folder));
  // Going from 0 to 2 pions reports that info was created, going from 2 to 0 fetches the folder
  // again, and going from 3 to 2 does neither. The fetch is skipped when this folder itself is the
  // one deleted.
  useOnChange(infoPionsSize, (before) => {
    if (!before) dispatch(requestAction(SET_INFO_PION_CREATED)());
    else if (!infoPionsSize && folder && deletedCardId !== id) refresh();
  });

  return load;
}
