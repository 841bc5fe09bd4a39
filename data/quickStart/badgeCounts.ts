import type { List } from 'immutable';
import { IMMUTABLE_EMPTY_ARRAY } from '@/core/constants/empty';
import { INFO_PION_TYPES_ARRAY, PionTypes } from '@/core/constants/pions';
import { selectByIdentity } from '@/core/memo';
import type { RootState } from '@/core/store/types';
import type { Stored } from '../records';
import { isPionFromInbox } from '../tiles';

const whatsNewIn = (state: RootState, homeId: string | null) =>
  state.getIn(['quickStart', 'data', 'whatsNew', homeId], IMMUTABLE_EMPTY_ARRAY) as List<Stored>;

/** How many of the things that are new in a home are of a kind. */
const countOf = (isOfKind: (item: Stored) => boolean) =>
  selectByIdentity([whatsNewIn], (items) => items.count(isOfKind));

export const getNewBadgeCount = countOf(
  (item) =>
    !isPionFromInbox(item) && INFO_PION_TYPES_ARRAY.includes(item.get('type') || item.get('__typename')),
);
export const getTodoBadgeCount = countOf((item) => item.get('type') === PionTypes.ACTION);
export const getInboxBadgeCount = countOf(isPionFromInbox);
export const getArticlesBadgeCount = countOf((item) => item.get('__typename') === 'FeedArticle');
export const getUnreadTipsBadgeCount = countOf((item) => item.get('type') === PionTypes.TIP);
