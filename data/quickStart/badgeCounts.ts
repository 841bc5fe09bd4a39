import { INFO_PION_TYPES_ARRAY, PionTypes } from '@/core/constants/pions';
import { toPlain } from '@/core/immutable';
import { selectByIdentity } from '@/core/memo';
import type { RootState } from '@/core/store/types';
import { isPionFromInbox, type TileItem } from '../tiles';

const whatsNewIn = (state: RootState, homeId: string | null) =>
  state.getIn(['quickStart', 'data', 'whatsNew', homeId]);

/** How many of the things that are new in a home are of a kind. */
const countOf = (isOfKind: (item: TileItem) => boolean) =>
  selectByIdentity([whatsNewIn], (items) => toPlain(items)?.filter(isOfKind).length ?? 0);

export const getNewBadgeCount = countOf(
  (item) => !isPionFromInbox(item) && INFO_PION_TYPES_ARRAY.includes(item.type || item.__typename || ''),
);
export const getTodoBadgeCount = countOf((item) => item.type === PionTypes.ACTION);
export const getInboxBadgeCount = countOf(isPionFromInbox);
export const getArticlesBadgeCount = countOf((item) => item.__typename === 'FeedArticle');
export const getUnreadTipsBadgeCount = countOf((item) => item.type === PionTypes.TIP);
