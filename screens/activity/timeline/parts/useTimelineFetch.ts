import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useRef, useState } from 'react';
import { afterInteractions } from '@/core/afterInteractions';
import { failureOf } from '@/core/request/failure';
import { currentHomeId } from '@/core/session/selectors';
import { watchActions } from '@/core/store/actionLog';
import { dispatch, getState } from '@/core/store/storeRef';
import { FETCH_HOME_TIMELINE, fetchHomeTimeline } from '@/data/general/actions';
import { useAfterGap } from '@/ui/hooks/useAfterGap';
import { useLatest } from '@/ui/hooks/useLatest';
import { hasFailed, type Load } from '@/ui/hooks/useRequest';

const LEAST_PAUSE = 60_000;

type Options = {
  homeId: string | null;
  /** An event that a push message has named. It is asked for at once, whenever the last fetch was. */
  timelineId?: string | null;
  /** A fetch has ended, well or not. */
  onEnded: () => void;
};

/** Fetches when the tab gains the focus, at most once a minute. Fetches that others start show in the status too. */
export function useTimelineFetch({ homeId, timelineId, onEnded }: Options): Load {
  const [status, setStatus] = useState<Load['status']>('loading');
  const lastFetchAtFocus = useRef(Number.NEGATIVE_INFINITY);

  const fetchNow = useLatest(() => {
    if (homeId) dispatch(fetchHomeTimeline.fetch({ homeId }));
  });
  const fetchAtFocus = useLatest(() => {
    // The clock may be set back, which must not stop the fetching.
    if (timelineId || Math.abs(Date.now() - lastFetchAtFocus.current) < LEAST_PAUSE) return;
    lastFetchAtFocus.current = Date.now();
    fetchNow();
  });
  const end = useLatest((outcome: Load['status']) => {
    setStatus(outcome);
    onEnded();
  });

  useEffect(
    () =>
      watchActions(({ type, payload }) => {
        // From the store: a change of home starts its fetch before the screen is drawn again.
        const isForHomeInView = () => payload.homeId === currentHomeId(getState());
        if (type === FETCH_HOME_TIMELINE.FETCH && isForHomeInView()) setStatus('loading');
        if (type === FETCH_HOME_TIMELINE.SUCCESS && isForHomeInView()) end('done');
        if (type === FETCH_HOME_TIMELINE.ERROR) end(failureOf(payload.error));
      }),
    [end],
  );
  useFocusEffect(useCallback(() => afterInteractions(fetchAtFocus), [fetchAtFocus]));
  useEffect(() => {
    if (timelineId) fetchNow();
  }, [timelineId, fetchNow]);
  // After a failure the notice tries again.
  useAfterGap(
    () => {
      lastFetchAtFocus.current = Date.now();
      fetchNow();
    },
    { enabled: !hasFailed({ status }) },
  );

  return { status: homeId ? status : 'done', retry: fetchNow };
}
