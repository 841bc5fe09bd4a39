/*
 * Shows the timeline of the current home as a plain page of lines. The request fills the store,
 * the selector reads it back grouped with a `data` list per group, and the groups are flattened
 * into one list. Entries without an id or a text title are left out, and one without a start date
 * gets null as its value.
 */
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { ACTIONS } from '@/core/analytics/events';
import { getTimeString } from '@/core/dates/dates';
import { t } from '@/core/i18n/translate';
import { currentHomeId } from '@/core/session/selectors';
import type { RootState } from '@/core/store/types';
import { FETCH_HOME_TIMELINE, fetchHomeTimeline } from '@/data/general/actions';
import { getTimelineByHomeId } from '@/data/general/timelineSections';
import { PlainPage } from '@/ui/plainPage/PlainPage';
import { useRequest } from '@/ui/plainPage/useRequest';
import { useTabPress } from '@/ui/plainPage/useTabPress';

export function HomeTimelineScreen() {
  // Made once per mount, so the selector gets the same date object on every render. It does not
  // move on at midnight while the screen stays mounted.
  const [today] = useState(() => new Date());
  const homeId = useSelector(currentHomeId);
  const years = useSelector((state: RootState) => getTimelineByHomeId(state, today));
  const load = useRequest(FETCH_HOME_TIMELINE, homeId && fetchHomeTimeline.fetch({ homeId }));
  useTabPress(ACTIONS.OPEN_TIMELINE, { firstRunApart: true });

  // The marker of today and the placeholder for moving in are no events.
  const lines = years
    .flatMap(({ data }) => data)
    .flatMap(({ id, eventTitle, startDate, timeGranularity }) =>
      id && typeof eventTitle === 'string'
        ? { id, title: eventTitle, value: startDate ? getTimeString(startDate, timeGranularity, true) : null }
        : [],
    );
  return (
    <PlainPage isTab title={t('tabbar.timeline')} lines={lines} load={load} empty={t('plainPage.noEvents')} />
  );
}
