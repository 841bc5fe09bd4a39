import { addsEnded } from '@/capture/upload/adds';
import { Analytics } from '@/core/analytics/analytics';
import { EVENTS } from '@/core/analytics/events';
import { ERRORS } from '@/core/errors/names';
import { logError } from '@/core/errors/report';
import { isEqual, toPlain } from '@/core/immutable';
import { client } from '@/core/request/client';
import { hasUploadsFor } from '@/core/request/keptUploads';
import { dispatch, getState } from '@/core/store/storeRef';
import { cache, card as cardActions, deleteCard, recentCards } from '@/data/cards/actions';
import { TABS } from '@/data/cards/actionTypes';
import { Card as CardDocument } from '@/data/cards/documents';
import { showInLists } from '@/data/cards/newCard';
import { currentTab, getCardById, getCardsCacheKey, isListOfHome } from '@/data/cards/selectors';
import { getTabQuery } from '@/data/cards/tabQuery';
import { getHomeTagsTitlesJS } from '@/data/homes/selectors';
import type { Card, ImmutableCard } from '@/data/records';
import { CardCrows } from '@/data/tasks/documents';
import { getAllTasksByHomeIdJS } from '@/data/tasks/selectors';

/**
 * What becomes of a new folder when its screen is left. One that nobody has touched was opened by mistake and is
 * deleted. The store alone cannot tell: a note may be closing and a photo be on its way, and both would go with it.
 */

const idsOf = (records?: readonly ({ id?: string } | null)[] | null) => records?.map((one) => one?.id) ?? [];

/** What a person can change about a folder. Its other fields differ from answer to answer. */
const contentOf = ({ title, tags, image, headerImage, pions }: Card) => [
  title || null,
  idsOf(tags),
  image?.id,
  headerImage?.id,
  idsOf(pions),
];

/** Tasks lie in their lists, and only name the folder. An empty row is no task yet. */
const hasTasks = ({ id, home }: Card) =>
  getAllTasksByHomeIdJS(getState(), home).some(
    ({ title, cards }) => title && cards?.some((card) => card.id === id),
  );

export const isUntouched = (card: Card, created: Card) =>
  isEqual(contentOf(card), contentOf(created)) && !hasTasks(card);

async function isUntouchedOnServer(created: Card) {
  const { id } = created;
  await addsEnded(id);
  if (hasUploadsFor(id)) return false;
  const [folder, tasks] = await Promise.all([
    client.query({ query: CardDocument, variables: { id } }),
    client.query({ query: CardCrows, variables: { card: id } }),
  ]);
  const card = folder.data?.card;
  return Boolean(card && isUntouched(card, created) && !tasks.data?.tasks?.length);
}

/** The stored list in which the person will look for a new folder: that of the tab in view, else of its first tag. */
function listOf(card: ImmutableCard): string | undefined {
  const state = getState();
  const homeId = card.get('home') as string;
  const titles = card.get('tags')?.map((tag) => tag.get('title')) ?? [];
  const tab = currentTab(state);
  const criteria = tab.get('criteria');
  const fits =
    tab.get('id') === TABS.HOME_ALL || tab.get('tags')?.some((tag) => [...titles].includes(tag.get('title')));
  if (fits && criteria && isListOfHome(criteria, homeId)) return criteria;

  const pinned = getHomeTagsTitlesJS(state);
  const tagTitle = [...titles].find((title) => pinned.includes(title));
  return tagTitle && getCardsCacheKey(getTabQuery(state, { homeId, tagTitle }));
}

function keepFolder(id: string, parentCardId?: string | null) {
  const card = getCardById(getState(), id);
  if (!card) return;
  void Analytics.logEvent(EVENTS.CARD_SCREEN, { state: 'completed' });
  const criteria = listOf(card);
  if (criteria) dispatch(cache.addCardByCriteria({ card, criteria }));
  showInLists(toPlain(card), getState(), criteria).forEach(dispatch);
  if (parentCardId) dispatch(cardActions.fetch({ id: parentCardId }));
}

type Leaving = {
  /** As the server made it. */
  created: Card;
  /** It has a title that somebody typed, or is about to get one. */
  isTitled: boolean;
  parentCardId?: string | null;
};

/** The server is asked before anything is deleted, once all that was on its way into the folder has ended. */
export async function leaveNewFolder({ created, isTitled, parentCardId }: Leaving) {
  const { id, title } = created;
  const card = toPlain(getCardById(getState(), id));
  if (!card) return;
  if (isTitled || !isUntouched(card, created)) return keepFolder(id, parentCardId);

  const recent = { id, homeId: card.home as string };
  dispatch(recentCards.remove(recent));
  try {
    if (await isUntouchedOnServer(created)) {
      dispatch(deleteCard.fetch({ id, title: title ?? '', home: card.home }));
      // No screen is to take this for a deletion that the person asked for.
      dispatch(deleteCard.reset());
      return;
    }
  } catch (error) {
    // Without an answer the folder stays: an empty one too many does no harm.
    return logError(ERRORS.CARD.GIVE_UP, error);
  }
  dispatch(recentCards.add(recent));
  keepFolder(id, parentCardId);
}
