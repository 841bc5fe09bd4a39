/*
 * Describes the optional sub-tabs of the start screen as a table: each row ties an id, a title and
 * an icon to a test on the store and to the list it opens. The tests read only the state and home
 * they are given, so they can run inside a selector. Counts decide for most rows, while articles
 * and tips have conditions of their own. The order of the rows is the order of the tabs.
 */
import type { ComponentType } from 'react';
import { KAVLO_NEWS } from '@/core/constants/app';
import type { TextKey } from '@/core/i18n/keys';
import type { RootState } from '@/core/store/types';
import { getReadTipsActivityByHome } from '@/data/general/activitySelectors';
import { hasFeedArticles } from '@/data/homes/feed';
import {
  getInboxBadgeCount,
  getNewBadgeCount,
  getTodoBadgeCount,
  getUnreadTipsBadgeCount,
} from '@/data/quickStart/badgeCounts';
import {
  ConditionalShowingCounts,
  ConditionalShowingTypes,
  checkConditionalShowing,
} from '@/data/quickStart/conditionalShowing';
import { START_TAB_SUBTABS } from '@/data/quickStart/constants';
import { getRecentlyOpenedItems } from '@/data/quickStart/selectors';
import { InboxListing } from '@/screens/activity/lists/InboxListing';
import { NewPionsListing } from '@/screens/activity/lists/NewPionsListing';
import { TipsPionsListing } from '@/screens/activity/lists/TipsPionsListing';
import { TodosPionsListing } from '@/screens/activity/lists/TodosPionsListing';
import type { HomeListProps } from '@/screens/activity/lists/types';
import type { AppIcon } from '@/ui/icons/entry';
import { AppIcons } from '@/ui/icons/registry';
import { ArticlesListing } from '../articles/ArticlesListing';

const { TODO, INBOX, NEW, ARTICLES, TIPS } = START_TAB_SUBTABS;

/**
 * The title is a text key and not a text, so it has to be translated where it is drawn.
 */
type SubTab = {
  id: string;
  title: TextKey;
  icon: AppIcon;
  richIcon?: boolean;
  /** Whether it has something to show in that home. */
  isShown: (state: RootState, homeId: string) => boolean;
  /** A function, so that the code of a list runs only once there is something to list. */
  getList: () => ComponentType<HomeListProps>;
};

/**
 * Holds articles back until the home has seen some use. The flag alone is enough; otherwise the
 * number of recently opened items must exceed the limit, so a number equal to it is still too few.
 * A missing list counts as zero.
 */
const hasMuch = (state: RootState, homeId: string) =>
  checkConditionalShowing(state, ConditionalShowingTypes.DELAY_ARTICLES) ||
  (getRecentlyOpenedItems(state, homeId)?.length ?? 0) > ConditionalShowingCounts.delayArticles;

/** The sub-tabs that come and go with what they show, in their order. */
export const SUB_TABS: readonly SubTab[] = [
  {
    id: TODO,
    title: 'cards.tabs.todo',
    icon: AppIcons.TO_DO,
    // The tab goes as soon as the count falls to zero, so whoever shows it must cope with the
    // selected tab disappearing.
    isShown: (state, homeId) => getTodoBadgeCount(state, homeId) > 0,
    getList: () => TodosPionsListing,
  },
  {
    id: INBOX,
    title: 'cards.tabs.inbox',
    icon: AppIcons.INBOX,
    isShown: (state, homeId) => getInboxBadgeCount(state, homeId) > 0,
    getList: () => InboxListing,
  },
  {
    id: NEW,
    title: 'quickStartScreen.added',
    icon: AppIcons.SHARED_WITH,
    isShown: (state, homeId) => getNewBadgeCount(state, homeId) > 0,
    getList: () => NewPionsListing,
  },
  {
    id: ARTICLES,
    title: 'quickStartScreen.articles',
    icon: AppIcons.FEED,
    richIcon: true,
    // The delay holds for both sources. With a partner address no article is needed in the store,
    // since the page brings its own content.
    isShown: (state, homeId) =>
      hasMuch(state, homeId) && (KAVLO_NEWS !== null || hasFeedArticles(state, homeId)),
    getList: () => ArticlesListing,
  },
  {
    id: TIPS,
    title: 'cards.tabs.tips',
    icon: AppIcons.TIPS,
    // Read tips keep the tab too: with none unread and one read it stays, and it goes only when
    // both are empty.
    isShown: (state, homeId) =>
      getUnreadTipsBadgeCount(state, homeId) > 0 || getReadTipsActivityByHome(state, homeId).length > 0,
    getList: () => TipsPionsListing,
  },
];
