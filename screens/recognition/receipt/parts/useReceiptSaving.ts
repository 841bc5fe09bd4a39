import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef, useState } from 'react';
import type { PageOperations } from '@/capture/pages/withDirectCreateAndUploadPion';
import { PionTypes } from '@/core/constants/pions';
import { NavigationService } from '@/core/navigation/NavigationService';
import { RouteActions } from '@/core/navigation/RouteActions';
import type { ScreenNavigation } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import { PionSaver } from '@/data/pions/PionSaver';
import { useLatest } from '@/ui/hooks/useLatest';
import { editsOf } from '../../fields';
import { useClosingSave } from '../../page/useClosingSave';
import { useScannedPages } from '../../page/useScannedPages';
import { getChanges, type ReceiptFields, type ReceiptValues } from './receiptFields';
import type { ReceiptParams } from './useReceiptRecord';

const type = PionTypes.RECEIPT;

type Options = {
  params: ReceiptParams;
  navigation: ScreenNavigation<'Receipt'>;
  operations: PageOperations;
  fields: ReceiptFields;
  /** From now on edits are told from these values. */
  setBuiltFrom: (values: ReceiptValues) => void;
};

/**
 * Keeps the receipt on the server: its pages at once, when they were just scanned, and its fields whenever the screen is
 * left. Both go on when it has closed. What does not arrive can be opened again.
 */
export function useReceiptSaving({ params, navigation, operations, fields, setBuiltFrom }: Options) {
  const { uris, pionId, cardId, homeId, cardTitle, pionTitle, unsaved } = params;
  const scan = useScannedPages({
    uris,
    type,
    pionId,
    cardId,
    homeId,
    title: pionTitle,
    incompletePionIds: unsaved?.incompletePionIds,
    onMade: (pion) => navigation.setParams({ pionId: pion.get('id'), homeId: pion.get('home') }),
    operations,
  });
  const { isScan, isSending, hasFailed, whenStored, incompletePionIds, cancel } = scan;
  const [saver] = useState(() => new PionSaver(pionId ?? params.pion?.get('id')));
  const isDeleted = useRef(false);
  const saving = useRef<{ values: Partial<ReceiptValues>; done: Promise<unknown> }>(undefined);

  const save = useLatest(() => {
    const payload = getChanges(fields);
    if (isDeleted.current || !Object.keys(payload).length) return;
    // They wait for the pages, since the answer to an upload may know less of them.
    if (!saver.pionId) saver.adopt(whenStored().then((id) => (id ? { id } : null)));
    const done = saver.save({ type, payload });
    saving.current = { values: editsOf(fields), done };
    setBuiltFrom(fields.values);
    done.catch(() => setBuiltFrom(fields.builtFrom));
  });
  // Also when another screen opens over this one.
  useFocusEffect(useCallback(() => save, [save]));

  useClosingSave({
    isUnsaved: isSending || hasFailed || Object.keys(getChanges(fields)).length > 0,
    finish: async () => {
      if (!isDeleted.current) await Promise.all([whenStored(), saving.current?.done]);
    },
    openAgain: () => {
      const { values = {} } = saving.current ?? {};
      const place = { cardId, homeId, cardTitle };
      const left = incompletePionIds();
      const again = saver.pionId
        ? { ...place, pionId: saver.pionId, pion: params.pion, unsaved: { values } }
        : { ...place, uris, type, pionTitle, unsaved: { values: fields.values, incompletePionIds: left } };
      NavigationService.dispatch(RouteActions.push(RouteNames.RECEIPT, again));
    },
  });

  return {
    isScan,
    isSending,
    hasFailed,
    /** The receipt's id, once all of its pages are stored. Null if they never are. */
    whenStored: () => whenStored().catch(() => null),
    /** The receipt is deleted, and nothing of it is saved any more. */
    onDelete: () => {
      isDeleted.current = true;
      cancel();
    },
  };
}
