import { combineEpics } from 'redux-observable';
import { filter } from 'rxjs';
import { followEpic, requestEpic } from '@/core/request/epics';
import type { AppEpic } from '@/core/store/types';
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
const ifRegistered =
  (epic: AppEpic): AppEpic =>
  (action$, state$, dependencies) =>
    epic(action$.pipe(filter(() => hasDeviceInfo(state$.value))), state$, dependencies);

const unsetDeviceEpic = requestEpic({
  ...APART,
  on: UNSET_DEVICE.FETCH,
  document: UnsetDevice,
  variables: (_, state) => ({ deviceId: getDeviceId(state) }),
  done: (answer) => unsetDevice.success(answer.unsetDevice),
  failed: unsetDevice.error,
});

const resetDeviceBadgeEpic = requestEpic({
  ...APART,
  on: RESET_DEVICE_BADGE.FETCH,
  document: ResetDeviceBadge,
  variables: (_, state) => ({ deviceId: getDeviceId(state) }),
  done: () => resetDeviceBadge.success(),
  failed: resetDeviceBadge.error,
});

export const deviceEpics = combineEpics(
  tokenRegistrationEpic,
  setDeviceEpic,
  ifRegistered(unsetDeviceEpic),
  ifRegistered(resetDeviceBadgeEpic),
);
