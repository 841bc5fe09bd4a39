import { combineEpics } from 'redux-observable';
import { followEpic, requestEpic } from '@/core/request/epics';
import type { RootState } from '@/core/store/types';
import {
  RESET_DEVICE_BADGE,
  resetDeviceBadge,
  SET_DEVICE,
  setDevice,
  UNSET_DEVICE,
  unsetDevice,
} from '../actions';
import { ResetDeviceBadge, SetDevice, UnsetDevice } from '../documents';
import { getDeviceId, hasDeviceInfo } from '../selectors';

/** What the server knows of the device itself is no reason to fetch anything again. */
const APART = { options: { isApart: true } };

/** Each new push token registers the device again. */
const tokenRegistrationEpic = followEpic(SET_DEVICE.SET, setDevice.fetch);

const setDeviceEpic = requestEpic({
  ...APART,
  on: SET_DEVICE.FETCH,
  document: SetDevice,
  done: (answer) => setDevice.success(answer.setDevice),
  failed: setDevice.error,
});

/** Of a device that was never registered the server knows nothing, and is not asked. */
const OF_REGISTERED = {
  ...APART,
  when: (_: unknown, state: RootState) => hasDeviceInfo(state),
  variables: (_: unknown, state: RootState) => ({ deviceId: getDeviceId(state) }),
};

const unsetDeviceEpic = requestEpic({
  ...OF_REGISTERED,
  on: UNSET_DEVICE.FETCH,
  document: UnsetDevice,
  done: (answer) => unsetDevice.success(answer.unsetDevice),
  failed: unsetDevice.error,
});

const resetDeviceBadgeEpic = requestEpic({
  ...OF_REGISTERED,
  on: RESET_DEVICE_BADGE.FETCH,
  document: ResetDeviceBadge,
  done: () => resetDeviceBadge.success(),
  failed: resetDeviceBadge.error,
});

export const deviceEpics = combineEpics(
  tokenRegistrationEpic,
  setDeviceEpic,
  unsetDeviceEpic,
  resetDeviceBadgeEpic,
);
