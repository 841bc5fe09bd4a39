/*
 * Keeps the badge, the device's registration data and the queue of pions to announce. Queue
 * actions go through `inQueue`, which hands the list and the payload to a small function and
 * stores what comes back. Single changes and batches both enter at the front, so the newest come
 * first.
 */
import { List } from 'immutable';
import { sliceReducer } from '@/core/actions/slices';
import { toImmutable } from '@/core/immutable';
import type { Immutable, TypedMap } from '@/core/typedMap';
import type { Pion } from '../records';
import * as types from './actions';

/** A pion to announce, by its `id`. One that came in a batch holds the `pion` too. */
export type Announcement = { type: string; cardId: string; id: string; pion?: Pion };
export type Queue = Immutable<Announcement[]>;
export type NotificationSlice = {
  badge?: number;
  deviceInfo: Partial<types.DeviceInfo>;
  itemsToNotify: Announcement[];
};
type NotificationState = TypedMap<NotificationSlice>;

const { PION_CREATED, PION_UPDATED } = types.internalNotifyTypes;

const initialState = toImmutable<NotificationSlice>({ badge: 0, deviceInfo: {}, itemsToNotify: [] });

type Change = { cardId?: string; informItems: types.InfoData };

/** A pion that is waiting already is not announced twice. */
const withChange = (
  queue: Queue,
  { cardId, informItems: { createdPionId, updatedPionId } }: Change,
): Queue => {
  // With both ids given, the created one decides the id and the type alike.
  const id = createdPionId || updatedPionId;
  if (!cardId || !id || queue.some((item) => item.get('id') === id)) return queue;
  return queue.unshift(
    toImmutable<Announcement>({ type: createdPionId ? PION_CREATED : PION_UPDATED, cardId, id }),
  );
};

type Batch = { cardId?: string; notifications?: Pion[] | null };

const withBatch = (queue: Queue, { cardId, notifications }: Batch): Queue => {
  // Without a folder or with an empty batch the same queue is returned, so the state does not
  // change.
  if (!cardId || !notifications?.length) return queue;
  const items = toImmutable<Announcement[]>(
    notifications.map((pion) => ({ type: PION_CREATED, cardId, id: pion.id, pion })),
  );
  // Entries are compared by value, and an equal one leaves its old place: the batch [a, b] on the
  // queue [p, a, b] gives [a, b, p].
  return items.concat(queue.filterNot((item) => items.includes(item)));
};

const inQueue =
  <Payload>(change: (queue: Queue, payload: Payload) => Queue) =>
  (state: NotificationState, payload: Payload) =>
    state.update('itemsToNotify', (queue) => change(queue, payload));

/** The slice belongs to the device: signing out leaves it as it is. */
export const reducer = sliceReducer(initialState, {
  // Stored before the server has answered. The device epics read the id from here, so a later
  // unregistering or badge reset can already name the device.
  [types.SET_DEVICE.SET]: (state, device: types.DeviceInfo) =>
    state.set('deviceInfo', toImmutable<Partial<types.DeviceInfo>>(device)),
  [types.BADGE.SET]: (state, { badge }) => state.set('badge', badge),
  [types.RESET_DEVICE_BADGE.SUCCESS]: (state) => state.set('badge', 0),

  [types.ADD_CARD_TO_NOTIFY]: inQueue(withChange),
  [types.ADD_CARD_BATCH_NOTIFICATIONS]: inQueue(withBatch),
  [types.REMOVE_CARD_FROM_NOTIFY]: inQueue((queue, { id }: { id: string }) =>
    queue.filter((item) => item.get('id') !== id),
  ),
  [types.CLEAR_NOTIFICATION_LIST]: inQueue(() => List()),
});
