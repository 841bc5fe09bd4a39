/*
 * Reads the notification slice. The device comes out as a plain object, while the queue stays an
 * Immutable list.
 */
import { EMPTY_OBJECT, IMMUTABLE_EMPTY_ARRAY } from '@/core/constants/empty';
import { toPlain } from '@/core/immutable';
import type { RootState } from '@/core/store/types';
import type { DeviceInfo } from './actions';
import type { Queue } from './reducer';

const notification = (state: RootState) => state.get('notification');

export const getDeviceInfo = (state: RootState): Partial<DeviceInfo> =>
  toPlain(notification(state).get('deviceInfo')) ?? EMPTY_OBJECT;
export const getDeviceId = (state: RootState) => getDeviceInfo(state).deviceId;
/**
 * The slice starts with an empty `deviceInfo`, so this is false until a device has been set; the
 * device epics send nothing before that.
 */
export const hasDeviceInfo = (state: RootState): boolean => Boolean(getDeviceId(state));

/** What waits to be announced, the newest first. */
export const getItemsToNotify = (state: RootState): Queue =>
  notification(state).get('itemsToNotify') ?? IMMUTABLE_EMPTY_ARRAY;
