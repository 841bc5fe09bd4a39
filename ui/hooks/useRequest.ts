import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useRef, useState } from 'react';
import { showNotSavedAlert } from '@/core/alerts/alerts';
import { failureOf, isGone } from '@/core/request/failure';
import type { Family } from '@/core/request/outcome';
import { watchActions } from '@/core/store/actionLog';
import { dispatch } from '@/core/store/storeRef';
import type { AppAction } from '@/core/store/types';
import { useAfterGap } from './useAfterGap';

type Outcome = 'done' | 'failed' | 'offline';
export type Load = {
  status: Outcome | 'loading';
  /** It failed since the record is not there any more, or not for this person: another try cannot help. */
  isGone?: boolean;
  retry: () => void;
};

export const hasFailed = ({ status }: Pick<Load, 'status'>) => status === 'offline' || status === 'failed';

/** Not every slice keeps how its requests ended, so a screen hears that from the answering action. */
function useOutcome(
  { SUCCESS, ERROR }: Family,
  listener: (outcome: Outcome, error?: unknown, id?: string) => void,
) {
  const latest = useRef(listener);
  latest.current = listener;
  useEffect(
    () =>
      watchActions(({ type, payload }) => {
        if (type === SUCCESS) latest.current('done', undefined, payload?.card?.id);
        if (type === ERROR) latest.current(failureOf(payload?.error), payload?.error, payload?.id);
      }),
    [SUCCESS, ERROR],
  );
}

/**
 * Asks whenever the page comes into view or the question changes; with `once` only when it changes. After a gap in the
 * line it asks again in view, with `once` also when it comes there. Without a question there is nothing to wait for.
 */
export function useRequest(
  family: Family,
  action: AppAction | null | undefined | false | '',
  { once = false } = {},
): Load {
  const question = action ? JSON.stringify(action) : '';
  const [ended, setEnded] = useState<{ question: string; outcome: Outcome; isGone: boolean }>();

  // biome-ignore lint/correctness/useExhaustiveDependencies: the action is made anew at each drawing; its text stays
  const ask = useCallback(() => void (action && dispatch(action)), [question]);
  useOutcome(family, (outcome, error, id) => {
    // An answer that names another record is not this page's.
    if (!id || question.includes(id)) setEnded({ question, outcome, isGone: isGone(error) });
  });
  const asked = useRef('');
  const askInView = useCallback(() => {
    if (!once || asked.current !== question) ask();
    asked.current = question;
  }, [ask, once, question]);
  useFocusEffect(askInView);
  const answer = ended?.question === question ? ended : undefined;
  const status = answer?.outcome ?? 'loading';
  // After a failure the notice tries again.
  useAfterGap(ask, { enabled: !hasFailed({ status }), asksAtVisits: !once });

  const retry = () => {
    setEnded(undefined);
    ask();
  };
  if (!question) return { status: 'done', retry };
  return { status, isGone: answer?.isGone, retry };
}

/** From what the person must hear of first. */
const STATUSES = ['offline', 'failed', 'loading', 'done'] as const;

/** The requests of one page, told of as one. Tried again are those that have failed, or all when none has. */
export const combineLoads = (...loads: Load[]): Load => ({
  status: STATUSES.find((status) => loads.some((load) => load.status === status)) ?? 'done',
  retry: () => {
    const failed = loads.filter(hasFailed);
    for (const load of failed.length ? failed : loads) load.retry();
  },
});

/** For a change that the person asked for: says so when it was not made. */
export function useFailureAlert(family: Family) {
  useOutcome(family, (outcome, error) => {
    if (outcome !== 'done') showNotSavedAlert(error);
  });
}
