import type { Context } from '../../context.ts';

const CARD_CHANGED_PUSH = 3;

/**
 * Lets the other members fetch a folder again, and the tags that it came to or left. The folder goes first: an app
 * that is fetching one passes over the notices behind it.
 */
export function tellOfCard(
  { notify }: Context,
  homeId: string,
  cardId: string,
  tagIds: readonly string[] = [],
) {
  for (const id of [cardId, ...tagIds]) notify.home(homeId, 'prefetchCard', { cardId: id });
  notify.push(notify.members(homeId), {
    payload: { type: CARD_CHANGED_PUSH, cardId },
    setting: 'receivePushInfoUpdatedByUser',
  });
}

/** For a folder that comes, goes or gets another title: its events are on the home's timeline. */
export function tellOfEvents({ db, notify }: Context, homeId: string, cardId: string) {
  if (db.get(`SELECT 1 FROM pions WHERE card_id = ? AND type = 'timeline' LIMIT 1`, cardId))
    notify.home(homeId, 'prefetchTimeline', { homeId });
}
