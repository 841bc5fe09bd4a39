/*
 * Asks the server, after a short wait, whether a title is taken, and shows a toast if so. One ref
 * holds the latest check with its `cancel`, which covers all stages: waiting, asking and warning.
 * A new check, other typed text and unmounting each cancel it.
 */
import { useEffect, useRef } from 'react';
import { ERRORS } from '@/core/errors/names';
import { logError } from '@/core/errors/report';
import { t } from '@/core/i18n/translate';
import { client } from '@/core/request/client';
import { CardExists } from '@/data/cards/documents';
import { Toast } from '@/ui/overlays/Toast';
import { titleWidth } from '../titleWidth';

const DEBOUNCE = 300;
const TOAST_TOP = 60;

/** Whether the home has a folder of that title. */
async function checkCardTitle({ title, homeId }: { title: string; homeId?: string | null }) {
  const { data } = await client.query({ query: CardExists, variables: { title, homeId } });
  return Boolean(data?.cardExists);
}

const showTaken = () =>
  Toast({
    message: t('card.cardIsNotUniqueMessage'),
    position: { top: TOAST_TOP },
    style: { width: titleWidth() },
  });

type Options = { homeId?: string | null; initialTitle?: string | null; typedTitle: string };

/** Gives a check that warns of a title which is in use. The warning goes when something else is typed. */
export function useTitleCheck({ homeId, initialTitle, typedTitle }: Options) {
  const running = useRef<{ title: string; cancel: () => void }>(undefined);

  useEffect(() => {
    if (running.current?.title !== typedTitle) running.current?.cancel();
  }, [typedTitle]);
  useEffect(() => () => running.current?.cancel(), []);

  return ({ title }: { title: string }) => {
    // Comes before the comparison, so that going back to the first title also ends an older check.
    running.current?.cancel();
    if (title === initialTitle) return;

    let wanted = true;
    let toast: ReturnType<typeof Toast> | undefined;
    const ask = async () => {
      // Clearing the timer cannot stop a query that is already sent, so a late answer is dropped
      // by `wanted`.
      if ((await checkCardTitle({ title, homeId })) && wanted) toast = showTaken();
    };
    // "Hal" and "Hall" within 300 ms lead to one query, for "Hall".
    const timer = setTimeout(
      () => ask().catch((error) => logError(ERRORS.CARD.CHECK_TITLE, error)),
      DEBOUNCE,
    );
    const cancel = () => {
      wanted = false;
      clearTimeout(timer);
      toast?.cancel();
    };
    running.current = { title, cancel };
  };
}
