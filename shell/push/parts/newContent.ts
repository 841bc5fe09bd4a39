/*
 * Answers a message about something new in a home, either by refreshing data alone or, after a
 * tap, by also opening the place of the item. Both ways first try to fetch the item as a pion, and
 * turn to the lists when that gives none. A tap then passes a check on whether the person may be
 * interrupted before the screen changes.
 */
import { INFO_PION_TYPES_ARRAY, PionTypes } from '@/core/constants/pions';
import { getDeepLinkInAction } from '@/core/deepLinks/deepLinks';
import { LINKED_MAIN_TABS } from '@/core/deepLinks/grammar';
import { ERRORS } from '@/core/errors/names';
import { logError } from '@/core/errors/report';
import { toImmutable } from '@/core/immutable';
import { dispatch } from '@/core/store/storeRef';
import { TABS } from '@/data/cards/actionTypes';
import { whatsNew } from '@/data/quickStart/actions';
import type { Pion } from '@/data/records';
import { fetchTasksActions, tasksLists } from '@/data/tasks/actions';
import { isPionFromInbox } from '@/data/tiles';
import { fetchPionById } from '../../links/fetchPionById';
import { navigateToHomeStart, navigateToPionInCard, navigateToTab } from '../../links/navigation';
import type { NewItem, Payload } from './payload';

const isA = (kind: string, item: NewItem) => item.type === kind || item.__typename === kind;

/** Null for a task that stands in no list; undefined for what is no task and no list. */
function taskListOf(item: NewItem) {
  if (isA('tasksList', item)) return item.id || null;
  return isA('task', item) ? item.taskListId || null : undefined;
}

/** Puts a new pion first among what is new in its home, and answers it. */
async function fetchNewPion(homeId: string, { id = '', type = '' }: NewItem) {
  // Null here is no failure: it sends the callers on to the lists, as a pion that could not be
  // fetched does.
  if (!INFO_PION_TYPES_ARRAY.includes(type)) return null;
  const pion = await fetchPionById(id);
  const key = ERRORS.PIONS.FETCH_PION_PUSH;
  if (pion) dispatch(whatsNew.addNewItem({ homeId, item: pion }));
  else logError(key, new Error(`${key}:NO_PION`), { report: true });
  return pion;
}

function fetchLists(homeId: string, item: NewItem) {
  dispatch(whatsNew.fetch({ homeId }));
  const list = taskListOf(item);
  if (list) dispatch(tasksLists.fetch());
  // Strictly null, as undefined means neither task nor list. `{ type: 'task' }` without a list
  // fetches the loose tasks; with `taskListId: 'l'` the lists are fetched instead.
  if (list === null) dispatch(fetchTasksActions.fetch({ crowListId: null, homeId }));
}

function openItem(homeId: string, item: NewItem) {
  const openStart = (subTab: string) => navigateToHomeStart({ homeId, params: { subTab } });
  if (item.type === PionTypes.TIP && item.card)
    return navigateToPionInCard({ cardId: item.card, pion: toImmutable(item as Pion) });
  if (item.type === PionTypes.ACTION) return openStart(TABS.TODO);
  if (isA('FeedArticle', item)) return openStart(TABS.ARTICLES);
  const tasksList = taskListOf(item);
  // Null must pass here: a task in no list still has the tab to open.
  if (tasksList !== undefined) navigateToTab(LINKED_MAIN_TABS.TASKS_LISTS, { tasksList, homeId }, homeId);
}

export async function receiveNewContent({ homeId, item }: Payload) {
  if (item && !(await fetchNewPion(homeId, item))) fetchLists(homeId, item);
}

/** Somebody who is using the app is interrupted only for their inbox, and not while they move an item. */
export async function openNewContent(
  { homeId, item }: Payload,
  { initial, active }: { initial: boolean; active: boolean },
) {
  if (!item) return;
  const pion = await fetchNewPion(homeId, item);
  // The pion is fetched before this, since only the pion tells whether it is from the inbox. So it
  // is in the store even when nothing opens. `initial` overrules both conditions.
  const mayInterrupt = (!active || (pion && isPionFromInbox(pion))) && !getDeepLinkInAction();
  if (!initial && !mayInterrupt) return;
  if (pion) return navigateToHomeStart({ homeId, params: { pushItem: pion } });
  fetchLists(homeId, item);
  return openItem(homeId, item);
}
