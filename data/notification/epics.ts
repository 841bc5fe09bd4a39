/*
 * Joins the device's requests and the refreshes into the one notification epic.
 */
import { combineEpics } from 'redux-observable';
import type { AppEpic } from '@/core/store/types';
import { deviceEpics } from './parts/deviceEpics';
import { refreshEpics } from './parts/refreshEpics';

export const notificationEpic: AppEpic = combineEpics(deviceEpics, refreshEpics);
