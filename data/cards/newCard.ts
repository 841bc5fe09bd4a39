import { requestAction } from '@/core/actions/toolkit';
import { t } from '@/core/i18n/translate';
import { dispatch, getState } from '@/core/store/storeRef';
import type { AppAction, RootState } from '@/core/store/types';
import { SET_KITCHEN_SLIDER_ID } from '../general/actions';
import { home } from '../homes/actions';
import { ConditionalShowingTypes, checkConditionalShowing } from '../quickStart/conditionalShowing';
import type { Card } from '../records';
import { cache, toggleAllFoldersTab } from './actions';
import { getCardsCacheKey } from './selectors';
import { getTabQuery } from './tabQuery';

/**
 * Puts a new folder into every stored list that shows it: those of its tags and that of all folders. `listedIn` is the
 * key of a list that has it already.
 */
export function showInLists(card: Card, state: RootState, listedIn?: string | null): AppAction[] {
  const criteria = getCardsCacheKey(getTabQuery(state, { homeId: card.home }));
  const toAll = cache.addCardByCriteria({ card, criteria });
  return [cache.updateCardTags({ updatedCard: card }), ...(criteria === listedIn ? [] : [toAll])];
}

/** A home's shortcuts may change with a folder of such a title. */
export const isTabTitle = (title?: string | null) =>
  title === t('cards.tabs.all') || title === t('cards.tabs.activity');

type Options = {
  /** The key of the list that the person looks at. */
  criteria?: string | null;
  addToListEnd?: boolean;
  /** Whether a kitchen starts its guide. */
  isGuided?: boolean;
};

/** What follows from a new folder, however it was asked for. One without a title is listed when it is left. */
export function newCardActions(
  createdCard: Card,
  state: RootState,
  { criteria = null, addToListEnd = false, isGuided = true }: Options = {},
) {
  const { id, title, tags, home: homeId } = createdCard;
  const needsAllFolders =
    !tags?.length || checkConditionalShowing(state, ConditionalShowingTypes.ALL_FOLDERS_TAB);
  return [
    cache.addCard({ createdCard, criteria, addToListEnd }),
    ...(title ? showInLists(createdCard, state, criteria) : []),
    isTabTitle(title) && home.fetch({ id: homeId as string }),
    isGuided &&
      title === t('kitchenSlider.kitchen') &&
      requestAction(SET_KITCHEN_SLIDER_ID)({ kitchenId: id }),
    needsAllFolders && toggleAllFoldersTab({ homeId, visible: true }),
  ];
}

/** The same for what is no epic. */
export const storeNewCard = (createdCard: Card) => {
  for (const action of newCardActions(createdCard, getState())) if (action) dispatch(action);
};
