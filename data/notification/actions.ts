import { creatorOf, withoutPayload } from '@/core/actions/creators';
import { steps } from '@/core/actions/slices';
import type { Pion } from '../records';

type Id = string;
const SLICE = 'vorla/Notification';

/** This device, as the server needs to know it for push messages. */
export type DeviceInfo = { deviceId: string; deviceType: string; deviceToken: string };

/** What changed in a folder. Whatever else the server says of it rides along. */
export type InfoData = {
  createdPionId?: Id;
  updatedPionId?: Id;
  /** The change is fetched, but not announced in the app. */
  skipInternal?: boolean;
  [detail: string]: unknown;
};

/** What the actions carry. A name means the same in every action that is made by `creator`. */
type Fields = DeviceInfo & {
  actionPionType: string;
  badge?: number;
  callback: () => void;
  /** The id of a folder. */
  card: Id;
  cardId: Id;
  error: unknown;
  homeId: Id;
  id?: Id;
  infoData?: InfoData;
  pionId?: Id;
};
const creator = creatorOf<Fields>();

// The device and its badge

export const SET_DEVICE = steps(`${SLICE}/SET_DEVICE`, 'SET', 'FETCH', 'SUCCESS', 'ERROR');
const withDevice = (type: string) => creator(type, 'deviceId', 'deviceType', 'deviceToken');
export const setDevice = {
  set: withDevice(SET_DEVICE.SET),
  fetch: withDevice(SET_DEVICE.FETCH),
  success: withDevice(SET_DEVICE.SUCCESS),
  error: creator(SET_DEVICE.ERROR, 'error'),
};

export const UNSET_DEVICE = steps(`${SLICE}/UNSET_DEVICE`, 'FETCH', 'SUCCESS', 'ERROR');
export const unsetDevice = {
  fetch: withoutPayload(UNSET_DEVICE.FETCH),
  success: creator(UNSET_DEVICE.SUCCESS, 'deviceId'),
  error: creator(UNSET_DEVICE.ERROR, 'error'),
};

export const RESET_DEVICE_BADGE = steps(`${SLICE}/RESET_DEVICE_BADGE`, 'FETCH', 'SUCCESS', 'ERROR');
export const resetDeviceBadge = {
  fetch: withoutPayload(RESET_DEVICE_BADGE.FETCH),
  success: withoutPayload(RESET_DEVICE_BADGE.SUCCESS),
  error: creator(RESET_DEVICE_BADGE.ERROR, 'error'),
};

export const BADGE = steps(`${SLICE}/BADGE`, 'SET');
export const setBadge = creator(BADGE.SET, 'badge');

// What is announced in the app

export const internalNotifyTypes = { PION_CREATED: 'PION_CREATED', PION_UPDATED: 'PION_UPDATED' } as const;

export const ADD_CARD_TO_NOTIFY = `${SLICE}/ADD_CARD_TO_NOTIFY`;
export const addCardToNotify = (cardId?: Id | null, informItems: InfoData = {}) => ({
  type: ADD_CARD_TO_NOTIFY,
  payload: { cardId, informItems },
});

export const ADD_CARD_BATCH_NOTIFICATIONS = `${SLICE}/ADD_CARD_BATCH_NOTIFICATIONS`;
export const addCardBatchNotifications = (cardId?: Id | null, notifications: Pion[] | null = []) => ({
  type: ADD_CARD_BATCH_NOTIFICATIONS,
  payload: { cardId, notifications },
});

export const REMOVE_CARD_FROM_NOTIFY = `${SLICE}/REMOVE_CARD_FROM_NOTIFY`;
/** Takes the id of the pion. */
export const removeCardFromNotify = (id: Id) => ({ type: REMOVE_CARD_FROM_NOTIFY, payload: { id } });

export const CLEAR_NOTIFICATION_LIST = `${SLICE}/CLEAR_NOTIFICATION_LIST`;
export const clearNotificationList = () => ({ type: CLEAR_NOTIFICATION_LIST });

// What the socket and push messages ask for

export const PREFETCH_CARD = `${SLICE}/PREFETCH_CARD`;
export const prefetchCard = creator(PREFETCH_CARD, 'id', 'infoData');

export const PREFETCH_PION = `${SLICE}/PREFETCH_PION`;
export const prefetchPion = creator(PREFETCH_PION, 'cardId', 'pionId');

export const FETCH_ACTION_PIONS = `${SLICE}/FETCH_ACTION_PIONS`;
export const fetchActionPions = creator(FETCH_ACTION_PIONS, 'card');

export const FETCH_TIP_PIONS = `${SLICE}/FETCH_TIP_PIONS`;
export const fetchTipPions = creator(FETCH_TIP_PIONS, 'card');

export const DISMISS_ACTION_PION = `${SLICE}/DISMISS_ACTION_PION`;
export const dismissActionPion = creator(DISMISS_ACTION_PION, 'cardId', 'actionPionType');

export const FETCH_CARD_CROWS = `${SLICE}/FETCH_CARD_CROWS`;
export const fetchCardCrows = creator(FETCH_CARD_CROWS, 'cardId');

const NOTIFICATION = `${SLICE}/NOTIFICATION`;
/** A push message asks the app to go somewhere. Nothing answers it, but it is the last action in an error report. */
export const notificationReceived = ({ payload }: { payload: object }) => ({ type: NOTIFICATION, payload });
