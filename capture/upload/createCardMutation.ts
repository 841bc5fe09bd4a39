import { requestAction } from '@/core/actions/toolkit';
import { ERRORS, TAGS } from '@/core/errors/names';
import { logError } from '@/core/errors/report';
import { t } from '@/core/i18n/translate';
import { client } from '@/core/request/client';
import { dispatch, getState } from '@/core/store/storeRef';
import { withProps } from '@/core/withProps';
import { cache, toggleAllFoldersTab } from '@/data/cards/actions';
import { CreateCard } from '@/data/cards/documents';
import { SET_KITCHEN_SLIDER_ID } from '@/data/general/actions';
import { home as homeActions } from '@/data/homes/actions';
import { ConditionalShowingTypes, checkConditionalShowing } from '@/data/quickStart/conditionalShowing';
import type { Card, Tag } from '@/data/records';

type NewCard = {
  home: string;
  title?: string;
  tags?: readonly Partial<Tag>[] | null;
  /** The key of a stored list that takes the new folder. */
  criteria?: string | null;
};

function storeCard(createdCard: Card, homeId: string, criteria: string | null) {
  const { id, title, tags } = createdCard;
  dispatch(cache.addCard({ createdCard, criteria }));
  if (title === t('cards.tabs.all') || title === t('cards.tabs.activity'))
    dispatch(homeActions.fetch({ id: homeId }));
  if (title === t('kitchenSlider.kitchen')) dispatch(requestAction(SET_KITCHEN_SLIDER_ID)({ kitchenId: id }));
  if (!tags?.length || checkConditionalShowing(getState(), ConditionalShowingTypes.ALL_FOLDERS_TAB))
    dispatch(toggleAllFoldersTab({ homeId, visible: true }));
}

function report(error: unknown, value: string) {
  logError(ERRORS.CARD.CREATE, error, { report: true, tag: { name: TAGS.CARD, value } });
  return null;
}

/** Makes a folder and stores it. Gives null when none was made; telling the person is up to the caller. */
export async function createCardMutation({ home, title, tags, criteria = null }: NewCard) {
  try {
    const variables = { title, home, tags };
    const result = await client.mutate({ mutation: CreateCard, variables, errorPolicy: 'all' });
    const card = result.data?.card;
    if (!card) return report(new Error('No card created'), ERRORS.CARD.CREATE);
    storeCard(card, home, criteria);
    return { ...result, data: { card } };
  } catch (error) {
    return report(error, (error as Error).message);
  }
}

export const withCreateCardMutation = withProps({ createCardMutation });
