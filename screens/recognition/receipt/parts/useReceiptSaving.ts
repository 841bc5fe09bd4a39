import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useRef, useState } from 'react';
import type { PageOperations } from '@/capture/pages/withDirectCreateAndUploadPion';
import { enterAdd } from '@/capture/upload/adds';
import { showFormNotSavedAlert, showPlainAlertWithActions } from '@/core/alerts/alerts';
import { Analytics } from '@/core/analytics/analytics';
import { ACTIONS, EVENTS } from '@/core/analytics/events';
import { PionTypes } from '@/core/constants/pions';
import { t } from '@/core/i18n/translate';
import { NavigationService } from '@/core/navigation/NavigationService';
import { RouteActions } from '@/core/navigation/RouteActions';
import type { ScreenNavigation } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import { PionSaver } from '@/data/pions/PionSaver';
import { useIsMounted } from '@/ui/hooks/useIsMounted';
import { useLatest } from '@/ui/hooks/useLatest';
import { editsOf } from '../../fields';
import { getChanges, type ReceiptFields, type ReceiptValues } from './receiptFields';
import type { ReceiptParams } from './useReceiptRecord';

const type = PionTypes.RECEIPT;

type Options = PageOperations & {
  params: ReceiptParams;
  navigation: ScreenNavigation<'Receipt'>;
  fields: ReceiptFields;
  setStored: (values: ReceiptValues) => void;
};

/**
 * Keeps the receipt on the server. Scanned pages are sent at once, the fields whenever the screen is left, and both go on
 * when it has closed. Pages and fields are on this device alone until then, so a failure offers to try again.
 */
export function useReceiptSaving({ params, navigation, fields, setStored, ...operations }: Options) {
  const { uris, cardId, homeId, cardTitle, pionTitle } = params;
  const isScan = useRef(Boolean(uris && params.type && !params.pionId)).current;
  const isMounted = useIsMounted();
  const isDeleted = useRef(false);
  const [saver] = useState(() => new PionSaver(params.pionId ?? params.pion?.get('id')));
  const [isSending, setSending] = useState(isScan);
  const [hasFailed, setFailed] = useState(false);

  /** The receipt's id, once all of its pages are stored. */
  const scan = useRef<Promise<string | null>>(Promise.resolve(saver.pionId));
  const incomplete = useRef(params.unsaved?.incompletePionIds ?? []);

  async function sendPages() {
    let failure: unknown;
    const onFailed = (error: unknown) => {
      failure = error;
    };
    const pion = await operations.createPionByType({ cardId, homeId, title: pionTitle, type, onFailed });
    if (!pion) throw failure ?? new Error('The receipt was not made');
    const id = pion.get('id');
    incomplete.current = [...incomplete.current, id];
    if (isMounted.current) navigation.setParams({ pionId: id, homeId: pion.get('home') });
    void Analytics.logEvent(EVENTS.PION, { action: ACTIONS.CREATED_PION, type });

    await operations.uploadAndAssociate({ uris, pion, type, cardId, onFailed });
    if (failure) throw failure;
    // What earlier tries have left behind holds some of the same pages.
    for (const left of incomplete.current) if (left !== id) operations.deletePion({ id: left, cardId, type });
    incomplete.current = [];
    return id;
  }

  const send = useLatest(() => {
    setSending(true);
    setFailed(false);
    const sending = enterAdd(cardId, sendPages());
    scan.current = sending;
    // The fields wait for the pages: an answer to an upload may be older than they are.
    saver.adopt(sending.then((id) => ({ id })));
    sending
      .catch(() => {
        if (!isMounted.current || isDeleted.current) return;
        setFailed(true);
        showPlainAlertWithActions({
          title: 'Ooops',
          message: t(incomplete.current.length ? 'request.generalError' : 'request.saveDataError'),
          confirmText: t('requests.retry'),
          onAccept: send,
        });
      })
      .finally(() => setSending(false));
  });
  useEffect(() => {
    if (isScan) send();
  }, [isScan, send]);

  const saving = useRef<{ values: Partial<ReceiptValues>; done: Promise<unknown> }>(undefined);
  const save = useLatest(() => {
    const payload = getChanges(fields);
    if (isDeleted.current || !Object.keys(payload).length) return;
    const done = saver.save({ type, payload });
    saving.current = { values: editsOf(fields), done };
    setStored(fields.values);
    done.catch(() => setStored(fields.builtFrom));
  });
  // Also when another screen is opened over this one.
  useFocusEffect(useCallback(() => save, [save]));

  const close = useLatest(() => {
    const { values = {}, done } = saving.current ?? {};
    const openAgain = () => {
      const place = { cardId, homeId, cardTitle };
      const again =
        incomplete.current.length || !saver.pionId
          ? {
              ...place,
              uris,
              type,
              pionTitle,
              unsaved: { values: fields.values, incompletePionIds: incomplete.current },
            }
          : { ...place, pionId: saver.pionId, pion: params.pion, unsaved: { values } };
      NavigationService.dispatch(RouteActions.push(RouteNames.RECEIPT, again));
    };
    Promise.all([scan.current, done]).catch((error) => {
      if (!isDeleted.current) showFormNotSavedAlert(error, openAgain);
    });
  });
  useEffect(() => close, [close]);

  return {
    isScan,
    isSending,
    hasFailed,
    /** Null if it is never made. */
    whenStored: () => scan.current.catch(() => null),
    /** Nothing is saved any more. */
    onDelete: () => {
      isDeleted.current = true;
    },
  };
}
