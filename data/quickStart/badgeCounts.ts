import { KAVLO_NEWS } from '@/core/constants/app';
import type { RootState } from '@/core/store/types';
import { SquarePlateTypes } from '../tiles';
import {
  getInboxActivity,
  getNewActivity,
  getTodoActivity,
  getUnreadTipsActivity,
  getWhatsNewItemsByPionType,
} from './selectors';

// The numbers on the sub-tabs of the Start tab.

type Count = (state: RootState, homeId: string | null) => number;

export const getNewBadgeCount: Count = (state, homeId) => getNewActivity(state, homeId).size;
export const getTodoBadgeCount: Count = (state, homeId) => getTodoActivity(state, homeId).size;
export const getInboxBadgeCount: Count = (state, homeId) => getInboxActivity(state, homeId).size;
export const getUnreadTipsBadgeCount: Count = (state, homeId) => getUnreadTipsActivity(state, homeId).length;
/** A partner's news page stands in place of the articles, so nobody could read the number away there. */
export const getArticlesBadgeCount: Count = (state, homeId) =>
  KAVLO_NEWS ? 0 : getWhatsNewItemsByPionType(state, homeId, SquarePlateTypes.FEED).length;
