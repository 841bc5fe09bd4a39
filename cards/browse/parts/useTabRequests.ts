import { useEffect, useRef, useState } from 'react';
import { requestAction } from '@/core/actions/toolkit';
import { afterInteractions } from '@/core/afterInteractions';
import { Analytics } from '@/core/analytics/analytics';
import { ACTIONS, EVENTS } from '@/core/analytics/events';
import { dispatch, getState } from '@/core/store/storeRef';
import { SET_CURRENT_TAB } from '@/data/cards/actions';
import { getCardsError, isListFetched } from '@/data/cards/selectors';
import { getTabQuery, getTabSorting } from '@/data/cards/tabQuery';
import { titles } from '@/data/suggestions/actions';
import { getTitles } from '@/data/suggestions/selectors';
import { useAfterGap } from '@/ui/hooks/useAfterGap';
import { useLatest } from '@/ui/hooks/useLatest';
import { useOnReturn } from '@/ui/hooks/useOnReturn';
import { fetchFolders } from '../../lists/fetchFolders';

type Tab = {
  homeId: string;
  tabId: string;
  /** The title of the tab's tag. */
  tagTitle?: string;
  active: boolean;
  /** The key of the tab's list. */
  criteria: string;
  wantsSuggestions: boolean;
  /** The person came from another tab. */
  onSwitch: () => void;
};

/** What a tab of folders asks the server for, and when. Only the one on screen asks. */
export function useTabRequests({
  homeId,
  tabId,
  tagTitle,
  active,
  criteria,
  wantsSuggestions,
  onSwitch,
}: Tab) {
  const [hasAsked, setHasAsked] = useState(false);
  const wasActive = useRef(active);

  const tab = { homeId, tagTitle: tabId };
  const getQuery = () => getTabQuery(getState(), tab);
  const fetchPage = () => fetchFolders(getQuery(), getTabSorting(getState(), tab).view);

  /** What is cached may have changed while the app was closed, so each list is asked for once after a start. */
  const fetchFirstPage = useLatest(() => {
    if (!isListFetched(getState(), getQuery())) fetchPage();
    setHasAsked(true);
  });
  useEffect(() => {
    if (active) fetchFirstPage();
  }, [active, fetchFirstPage]);
  const hasFailed = () => !isListFetched(getState(), getQuery()) && Boolean(getCardsError(getState()));
  useOnReturn(() => {
    if (active && hasFailed()) fetchFirstPage();
  });
  // After a failure the notice tries again.
  useAfterGap(fetchFirstPage, { enabled: active && !hasFailed() });

  const settle = useLatest(() => {
    const tags = tagTitle ? [{ id: null, title: tagTitle }] : [];
    dispatch(requestAction(SET_CURRENT_TAB)({ id: tabId, tags, criteria }));
    const wanted = { home: homeId, title: tagTitle };
    if (wantsSuggestions && !getTitles(getState(), wanted).size) dispatch(titles.fetch(wanted));
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: another list is another current tab
  useEffect(() => (active ? afterInteractions(settle) : undefined), [active, criteria, settle]);

  const arrive = useLatest(onSwitch);
  useEffect(() => {
    if (active && !wasActive.current) {
      arrive();
      void Analytics.logEvent(EVENTS.BROWSE_SCREEN, { action: ACTIONS.SWITCH_SHORTCUT, tabId });
    }
    wasActive.current = active;
  }, [active, tabId, arrive]);

  const retry = () => {
    fetchFirstPage();
    settle();
  };
  return { hasAsked, retry, fetchMore: fetchPage };
}
