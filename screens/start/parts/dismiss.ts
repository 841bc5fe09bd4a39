/*
 * Marks start items as seen when they are put away, either one by one or all together. Each kind
 * has its own update: articles, the tasks inside a task list, and pions as the remaining case. For
 * everything at once, the pions go to the store as one removal by id for the current home.
 */
import { currentHomeId } from '@/core/session/selectors';
import { dispatch, getState } from '@/core/store/storeRef';
import { removeWhatsNew } from '@/data/quickStart/actions';
import type { StartItem } from '@/data/quickStart/records';
import type { Pion, Task } from '@/data/records';
import { getWhatsNewPionItems, SquarePlateTypes } from '@/data/tiles';
import { updatePionViewStatus } from '@/pions/status/viewStatus';
import { updateTasksViewStatus } from '@/tasks/card/updateTasksViewStatus';
import { updateFeedArticleViewStatus } from '@/tiles/feed/viewStatus';

/** What is put away unopened counts as seen, and not as recently opened. */

const { FEED, TASKS_LIST } = SquarePlateTypes;

type Seen = { id: string };
/**
 * A list without tasks gives an empty array, so the callers need no check of their own.
 */
const tasksOf = ({ tasks }: StartItem) => (tasks ?? []) as readonly Task[];

export function dismissItem(item: StartItem) {
  // An empty or missing type falls back to __typename. Whatever is neither an article nor a task
  // list is then handled as a pion.
  const kind = item.type || item.__typename;
  if (kind === FEED) updateFeedArticleViewStatus({ feedArticles: [item as Seen], badge: true });
  else if (kind === TASKS_LIST) updateTasksViewStatus({ tasks: tasksOf(item) });
  else updatePionViewStatus({ pion: item as Pion, cardId: (item as Pion).card, badge: true });
}

/** All that is new, summaries and what stands behind them included. */
export function dismissWhatsNew(items: readonly StartItem[]) {
  const ofKind = (kind: string) => items.filter(({ __typename }) => __typename === kind);
  updateFeedArticleViewStatus({ feedArticles: ofKind(FEED) as Seen[], badge: true });
  updateTasksViewStatus({ tasks: ofKind(TASKS_LIST).flatMap(tasksOf) });
  const ids = getWhatsNewPionItems([...items] as Seen[]).map(({ id }) => id);
  // The home is read from the store at this moment. Without ids no request is made.
  if (ids.length) dispatch(removeWhatsNew.fetch({ ids, homeId: currentHomeId(getState()) }));
}
