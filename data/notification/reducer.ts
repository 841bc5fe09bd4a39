import { fromJS, Map as ImmutableMap, List, type MapOf } from 'immutable';
import { sliceReducer } from '@/core/actions/slices';
import type { Pion, Stored } from '../records';
import * as types from './actions';

/** Each is `{type, cardId, id}` of a pion to announce; one that came in a batch holds the `pion` too. */
export type Queue = List<Stored>;
export type NotificationState = MapOf<{
  badge?: number;
  deviceInfo: MapOf<Partial<types.DeviceInfo>>;
  itemsToNotify: Queue;
}>;

const { PION_CREATED, PION_UPDATED } = types.internalNotifyTypes;

export const initialState: NotificationState = ImmutableMap({
  badge: 0,
  deviceInfo: ImmutableMap({}),
  itemsToNotify: List<Stored>(),
});

type Change = { cardId?: string; informItems: types.InfoData };

/** A pion that is waiting already is not announced twice. */
const withChange = (
  queue: Queue,
  { cardId, informItems: { createdPionId, updatedPionId } }: Change,
): Queue => {
  const id = createdPionId || updatedPionId;
  if (!cardId || !id || queue.some((item) => item.get('id') === id)) return queue;
  return queue.unshift(
    ImmutableMap<string, string>({ type: createdPionId ? PION_CREATED : PION_UPDATED, cardId, id }),
  );
};

type Batch = { cardId?: string; notifications?: Pion[] | null };

const withBatch = (queue: Queue, { cardId, notifications }: Batch): Queue => {
  if (!cardId || !notifications?.length) return queue;
  const items = fromJS(
    notifications.map((pion) => ({ type: PION_CREATED, cardId, id: pion.id, pion })),
  ) as unknown as Queue;
  return items.concat(queue.filterNot((item) => items.includes(item)));
};

const inQueue =
  <Payload>(change: (queue: Queue, payload: Payload) => Queue) =>
  (state: NotificationState, payload: Payload) =>
    state.update('itemsToNotify', (queue) => change(queue, payload));

/** The slice belongs to the device: signing out leaves it as it is. */
export const reducer = sliceReducer(initialState, {
  [types.SET_DEVICE.SET]: (state, device: types.DeviceInfo) => state.set('deviceInfo', ImmutableMap(device)),
  [types.BADGE.SET]: (state, { badge }) => state.set('badge', badge),
  [types.RESET_DEVICE_BADGE.SUCCESS]: (state) => state.set('badge', 0),

  [types.ADD_CARD_TO_NOTIFY]: inQueue(withChange),
  [types.ADD_CARD_BATCH_NOTIFICATIONS]: inQueue(withBatch),
  [types.REMOVE_CARD_FROM_NOTIFY]: inQueue((queue, { id }: { id: string }) =>
    queue.filter((item) => item.get('id') !== id),
  ),
  [types.CLEAR_NOTIFICATION_LIST]: inQueue(() => List()),
});
