import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { afterInteractions } from '@/core/afterInteractions';
import { failureOf } from '@/core/request/failure';
import { currentHomeId, userId } from '@/core/session/selectors';
import { dispatch, getState } from '@/core/store/storeRef';
import type { RootState } from '@/core/store/types';
import { activity, fetchUser } from '@/data/general/actions';
import { homeFeeds, homeOptions, homes } from '@/data/homes/actions';
import { getHomesError, getHomesLoading, hasAtLeastOneHome } from '@/data/homes/selectors';
import { registerForPushNotifications } from '@/data/notification/registration';
import {
  HOME_FAVORITES,
  homeFavorites,
  suggestedActions,
  WHATS_NEW,
  whatsNew,
} from '@/data/quickStart/actions';
import { useAfterGap } from '@/ui/hooks/useAfterGap';
import { useLatest } from '@/ui/hooks/useLatest';
import { useOnChange } from '@/ui/hooks/useOnChange';
import { useRecovery } from '@/ui/hooks/useRecovery';
import { hasFailed, type Load, useRequest } from '@/ui/hooks/useRequest';

/**
 * The homes, asked for at the start of the app and after each gap: there is always one in view, on whatever screen. Whoever
 * has some does not wait for them.
 */
export function useHomes(): Load {
  const isWaiting = useSelector((state: RootState) => !hasAtLeastOneHome(state) && getHomesLoading(state));
  const error = useSelector(getHomesError);
  const [hasAnswer, setHasAnswer] = useState(() => hasAtLeastOneHome(getState()));
  const fetch = useLatest(() => void dispatch(homes.fetch()));
  useEffect(fetch, [fetch]);
  // Without a home, a failure is told by a notice, which tries again.
  useRecovery(!error || hasAtLeastOneHome(getState()), fetch);
  useOnChange(isWaiting, () => setHasAnswer(!isWaiting));

  const outcome = error ? failureOf(error) : 'done';
  return { status: hasAnswer ? outcome : 'loading', retry: fetch };
}

/** Brings what the start tab shows of a home up to date, but for what is new. */
export function useHomeNews(homeId: string | null) {
  const fetchOwn = useLatest(() => {
    const id = userId(getState());
    if (id) dispatch(fetchUser.fetch({ id }));
    if (currentHomeId(getState())) dispatch(activity.fetch());
  });
  const fetchOfHome = useLatest(() => {
    if (!homeId) return;
    for (const family of [suggestedActions, homeFeeds, homeOptions]) dispatch(family.fetch({ homeId }));
  });

  useEffect(
    () =>
      afterInteractions(() => {
        registerForPushNotifications();
        fetchOwn();
      }),
    [fetchOwn],
  );
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each home
  useEffect(() => afterInteractions(fetchOfHome), [homeId, fetchOfHome]);
  useAfterGap(() => {
    fetchOwn();
    fetchOfHome();
  });
}

/** What is new, asked for whenever the tab comes into view, with the favourites: no notice tells of another device's. */
export function useWhatsNew(homeId: string) {
  const favorites = useRequest(HOME_FAVORITES, homeFavorites.fetch({ homeId }));
  // No notice tells of their failure, which would try again.
  useRecovery(hasFailed(favorites), favorites.retry);
  return useRequest(WHATS_NEW, whatsNew.fetch({ homeId }));
}
