import { combineEpics } from 'redux-observable';
import type { AppEpic } from '@/core/store/types';
import { accountEpics } from './account/epics';
import { assetEpic } from './asset/epics';
import { fetchVorlaWorkTutorials } from './assistance/epics';
import { cardsEpic } from './cards/epics';
import { homesEpic } from './homes/epics';
import { informationEpic } from './information/epics';
import { notificationEpic } from './notification/epics';
import { pionsEpic } from './pions/epics';
import { quickStartEpic } from './quickStart/epics';
import { socketEpics } from './socket/epics';
import { suggestionsEpic } from './suggestions/epics';
import { tasksEpic } from './tasks/epics';

/**
 * Every side effect of the app; an action reaches them in this order. It is started once and never again, so no
 * epic may let a failure escape.
 */
export const rootEpic: AppEpic = combineEpics(
  accountEpics,
  notificationEpic,
  socketEpics,
  homesEpic,
  cardsEpic,
  pionsEpic,
  suggestionsEpic,
  tasksEpic,
  assetEpic,
  quickStartEpic,
  informationEpic,
  fetchVorlaWorkTutorials,
);
