import { useEffect, useRef, useState } from 'react';
import { keepScan, type PageFile, type PageOperations } from '@/capture/pages/withDirectCreateAndUploadPion';
import { enterAdd } from '@/capture/upload/adds';
import type { NewPionPlace } from '@/capture/upload/createPionMutation';
import { reasonOr, showPlainAlertWithActions } from '@/core/alerts/alerts';
import { Analytics } from '@/core/analytics/analytics';
import { ACTIONS, EVENTS } from '@/core/analytics/events';
import type { PionType } from '@/core/constants/pions';
import { t } from '@/core/i18n/translate';
import { makeUID } from '@/core/localIds';
import { isGone } from '@/core/request/failure';
import { endUpload } from '@/core/request/keptUploads';
import type { ImmutablePion } from '@/data/records';
import type { UnsentScan } from '@/data/routeData';
import type { Edits } from '@/ui/forms/edits';
import { useIsMounted } from '@/ui/hooks/useIsMounted';
import { useLatest } from '@/ui/hooks/useLatest';

type Options = NewPionPlace & {
  /** Pictures that belong to no item yet. */
  uris?: readonly PageFile[];
  type: PionType;
  /** Of the item that has been made already. */
  pionId?: string | null;
  title?: string | null;
  /** What an earlier screen could not send. */
  unsent?: UnsentScan;
  /** The item is there, still without its pages. Not called once the screen has closed. */
  onMade: (pion: ImmutablePion) => void;
  /** What is typed in it. Its id is the key by which the item is made. From then on whoever opens that finds it. */
  edits?: Pick<Edits<object>, 'id' | 'becomes'>;
  operations: PageOperations;
};

/**
 * Makes an item of the pages that were just scanned, and goes on when the screen has closed. They are on this device
 * alone until then, so a failure offers to try again while the screen is open. After that it is up to the screen.
 */
export function useScannedPages({ pionId, uris, unsent, onMade, edits, operations, ...place }: Options) {
  const { type, cardId } = place;
  const [isScan] = useState(Boolean(uris?.length && !pionId));
  const [hasFailed, setFailed] = useState(false);
  const [isSending, setSending] = useState(isScan);
  const isMounted = useIsMounted();
  const isCancelled = useRef(false);
  const incompleteId = useRef(unsent?.incompletePionId);
  /** Each try fills the same item, and sends each page once. */
  const [creationId] = useState(() => unsent?.creationId ?? edits?.id ?? makeUID());
  const end = () => endUpload(creationId);
  const stored = useRef<Promise<string | null>>(Promise.resolve(pionId ?? null));

  async function sendPages() {
    let failure: unknown;
    const onFailed = (error: unknown) => {
      failure = error;
    };
    keepScan({ uris: uris ?? [], ...place, creationId });
    const pion = await operations.createPionByType({ ...place, creationId, onFailed });
    if (!pion) throw failure ?? new Error('The item was not made');
    failure = undefined;
    const id = pion.get('id');
    edits?.becomes(id);
    if (isCancelled.current) {
      operations.deletePion({ id, cardId, type });
      return null;
    }
    incompleteId.current = id;
    if (isMounted.current) onMade(pion);
    void Analytics.logEvent(EVENTS.PION, { action: ACTIONS.CREATED_PION, type });

    await operations.uploadAndAssociate({ uris, pion, type, creationId, onFailed });
    if (failure) throw failure;
    incompleteId.current = undefined;
    return id;
  }

  /** Somebody has deleted the item meanwhile. The pages may be nowhere else, so they get another. */
  const sendToAnother = (error: unknown) => {
    if (isCancelled.current || !isGone(error)) throw error;
    return sendPages();
  };

  const send = useLatest(() => {
    setSending(true);
    setFailed(false);
    const sending = enterAdd(cardId, sendPages().catch(sendToAnother));
    stored.current = sending;
    sending
      .catch((error) => {
        if (!isMounted.current || isCancelled.current) return;
        setFailed(true);
        showPlainAlertWithActions({
          title: 'Ooops',
          message: reasonOr(error, incompleteId.current ? 'request.generalError' : 'request.saveDataError'),
          confirmText: t('request.retry'),
          onAccept: send,
        });
      })
      .finally(() => setSending(false));
  });
  useEffect(() => {
    if (isScan) send();
  }, [isScan, send]);

  return {
    isScan,
    /** The key by which the item is made. */
    creationId,
    isSending,
    hasFailed,
    /** The item's id, once all of its pages are stored. Rejects when they are not. */
    whenStored: () => stored.current,
    unsent: (): UnsentScan => ({ incompletePionId: incompleteId.current, creationId }),
    /** Nobody is to send what has not arrived. */
    discard: end,
    isCancelled: () => isCancelled.current,
    /** Somebody deletes the item: nothing of it is to be sent any more. */
    cancel: () => {
      isCancelled.current = true;
      end();
      const id = incompleteId.current;
      // The screen itself deletes the item that it shows.
      if (id && id !== pionId) operations.deletePion({ id, cardId, type });
    },
  };
}
