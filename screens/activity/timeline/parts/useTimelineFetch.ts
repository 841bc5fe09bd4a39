import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useRef, useState } from 'react';
import { useDispatch } from 'react-redux';
import { afterInteractions } from '@/core/afterInteractions';
import { failureOf } from '@/core/request/failure';
import { watchActions } from '@/core/store/actionLog';
import { FETCH_HOME_TIMELINE, fetchHomeTimeline } from '@/data/general/actions';
import { useLatest } from '@/ui/hooks/useLatest';
import type { Load } from '@/ui/hooks/useRequest';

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
  const dispatch = useDispatch();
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
        if (type === FETCH_HOME_TIMELINE.FETCH && payload.homeId === homeId) setStatus('loading');
        if (type === FETCH_HOME_TIMELINE.SUCCESS && payload.homeId === homeId) end('done');
        if (type === FETCH_HOME_TIMELINE.ERROR) end(failureOf(payload.error));
      }),
    [homeId, end],
  );
  useFocusEffect(useCallback(() => afterInteractions(fetchAtFocus), [fetchAtFocus]));
  useEffect(() => {
    if (timelineId) fetchNow();
  }, [timelineId, fetchNow]);

  return { status: homeId ? status : 'done', retry: fetchNow };
}
