/*
 * Handles the back press and the work that follows once the screen unmounts. The press only
 * decides how to navigate; the cleanup effect then records the cover photo, settles a new folder
 * or re-sorts a known one, and ends a running slider flow. It therefore also runs when the screen
 * is closed by other means than Back.
 */
import { useEffect } from 'react';
import { requestAction } from '@/core/actions/toolkit';
import { afterInteractions } from '@/core/afterInteractions';
import { SortByTypes } from '@/core/constants/lists';
import type { ScreenProps } from '@/core/navigation/types';
import { useBackButton } from '@/core/navigation/useBackButton';
import { dispatch, getState } from '@/core/store/storeRef';
import { type CreatedCard, reSortCards, SET_CURRENT_VIEW_PHOTO } from '@/data/cards/actions';
import { currentTab, getCardById, getViewSelectorByTagIdJS } from '@/data/cards/selectors';
import { TOGGLE_KITCHEN_SLIDERS_FLOW } from '@/data/general/actions';
import { renderBackSlider, renderTeaserSlider } from '@/data/general/selectors';
import type { ImmutableCard } from '@/data/records';
import { dismissKeyboard } from '@/platform/input/keyboard';
import { useLatest } from '@/ui/hooks/useLatest';
import { callEmptyTitleAlert, isCardTitleEmpty } from '@/ui/looks/cardLook';
import { leaveNewFolder } from '../leaveFolder';

/** The folder that was looked at last stands first among the recent ones. */
function reSort(card: ImmutableCard) {
  const tab = currentTab(getState());
  const viewSelector = getViewSelectorByTagIdJS(getState(), {
    homeId: card.get('home'),
    tagTitle: tab.get('id'),
  });
  // The order depends on the last view only in this sorting; in others there is nothing to move.
  if (viewSelector.orderBy !== SortByTypes.RECENT) return;
  afterInteractions(() =>
    dispatch(reSortCards({ cardId: card.get('id'), viewSelector, criteria: tab.get('criteria') })),
  );
}

type Options = ScreenProps<'Card'> & {
  folder?: ImmutableCard;
  /** Of a screen that was opened for a new folder. */
  made?: CreatedCard;
  /** By somebody who typed it here, also if it is not saved yet. */
  isTitled: () => boolean;
  editTitle: () => void;
};

/** The way back, and what is to do once the screen has gone. */
export function useLeaving({ navigation, route, folder, made, isTitled, editTitle }: Options) {
  const leave = useLatest(() => {
    const { id, parentCardId } = route.params ?? {};
    // One snapshot serves all the checks. `leaveNewFolder` runs up to its first await before it
    // returns and may dispatch by then, but the slider checks below still see the state from
    // before.
    const state = getState();
    const card = getCardById(state, id);
    const cover = card?.getIn(['image', 'id']) as string | undefined;
    if (id && cover) dispatch(requestAction(SET_CURRENT_VIEW_PHOTO)({ id, photoId: cover }));
    // When the server answered with a folder that existed already, `made.made` is false and the
    // folder is re-sorted like any other, never considered for deletion.
    if (made?.made) void leaveNewFolder({ created: made.createdCard, isTitled: isTitled(), parentCardId });
    else if (card) reSort(card);
    if (renderBackSlider(state, id) || renderTeaserSlider(state, id))
      dispatch(requestAction(TOGGLE_KITCHEN_SLIDERS_FLOW)({ completed: true }));
  });
  // Does nothing on mount; `leave` itself is the cleanup.
  useEffect(() => leave, [leave]);

  const handleBackPress = () => {
    // Read before the keyboard goes, so that the answer does not depend on what the title field
    // does when it loses focus.
    const hasTitle = isTitled();
    dismissKeyboard();
    // Leaves two screens at once and comes before the title check, so no alert about an empty
    // title appears on this way.
    if (route.params?.skipRoute) navigation.pop(2);
    else if (!hasTitle && isCardTitleEmpty(folder)) callEmptyTitleAlert(navigation.goBack, editTitle);
    else navigation.goBack();
  };

  useBackButton(() => {
    // False leaves the press unhandled here, as when another screen lies on top.
    if (!navigation.isFocused() || !navigation.canGoBack()) return false;
    handleBackPress();
    return true;
  });
  return handleBackPress;
}
