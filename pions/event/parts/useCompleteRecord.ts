import { useEffect, useState } from 'react';
import { DEFAULT_TIMEOUT, query } from '@/core/request/query';
import { getState } from '@/core/store/storeRef';
import { getTimelineEvent } from '@/data/general/timelineSections';
import { FetchPion } from '@/data/pions/documents';
import type { EventRecord } from '../eventRecord';
import { completed, isIncomplete } from './form';

/** The answer has the description and the flag only in its payload. Null when the server does not give it. */
async function fetchEvent(id?: string): Promise<EventRecord | null> {
  const answer = await query(FetchPion, { id }, true, DEFAULT_TIMEOUT).catch(() => null);
  const event = answer?.data?.pion;
  if (!event) return null;
  const { description = null, showOnTimeline = true } = event.payload ?? {};
  return { ...event, timelineDescription: description, showOnTimeline } as EventRecord;
}

/** The opener's record with what it lacks: at once from the stored timeline, else when the server has answered. */
export function useCompleteRecord(given: EventRecord): EventRecord {
  const [known] = useState(() =>
    given.id && isIncomplete(given)
      ? completed(given, getTimelineEvent(getState(), given.id) as EventRecord)
      : given,
  );
  const [record, setRecord] = useState(known);

  useEffect(() => {
    if (isIncomplete(known))
      void fetchEvent(known.id).then((event) => event && setRecord(completed(known, event)));
  }, [known]);

  return record;
}
