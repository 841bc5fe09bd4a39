import { combineEpics } from 'redux-observable';
import type { AppEpic } from '@/core/store/types';
import { deviceEpics } from './parts/deviceEpics';
import { navigationEpics } from './parts/navigationEpics';
import { refreshEpics } from './parts/refreshEpics';

export const notificationEpic: AppEpic = combineEpics(deviceEpics, navigationEpics, refreshEpics);
