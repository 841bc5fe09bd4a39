import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef, useState } from 'react';
import type { PageOperations } from '@/capture/pages/withDirectCreateAndUploadPion';
import { PionTypes } from '@/core/constants/pions';
import { NavigationService } from '@/core/navigation/NavigationService';
import { RouteActions } from '@/core/navigation/RouteActions';
import type { ScreenNavigation } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import type { ReceiptPayload } from '@/data/pions/kinds';
import { PionSaver } from '@/data/pions/PionSaver';
import { useLatest } from '@/ui/hooks/useLatest';
import { editsOf } from '../../fields';
import { useScannedPages } from '../../page/useScannedPages';
import { useClosingSave } from '../../useClosingSave';
import { getChanges, type ReceiptFields } from './receiptFields';
import type { ReceiptParams } from './useReceiptRecord';

const type = PionTypes.RECEIPT;

type Options = {
  params: ReceiptParams;
  navigation: ScreenNavigation<'Receipt'>;
  operations: PageOperations;
  fields: ReceiptFields;
};

/**
 * Keeps the receipt on the server: its pages at once, when they were just scanned, and its fields whenever the screen is
 * left. Both go on when it has closed. What does not arrive can be opened again.
 */
export function useReceiptSaving({ params, navigation, operations, fields }: Options) {
  const { uris, pionId, cardId, homeId, cardTitle, pionTitle, unsaved } = params;
  const scan = useScannedPages({
    uris,
    type,
    pionId,
    cardId,
    homeId,
    title: pionTitle,
    unsent: unsaved?.scan,
    onMade: (pion) => navigation.setParams({ pionId: pion.get('id'), homeId: pion.get('home') }),
    operations,
  });
  const { isScan, isSending, hasFailed, whenStored, unsent: unsentScan, isCancelled, cancel } = scan;
  const [saver] = useState(() => new PionSaver(pionId ?? params.pion?.get('id')));
  const saving = useRef<Promise<unknown>>(undefined);
  /** Edits that have been saved here, or are on their way. */
  const [sent, setSent] = useState<Partial<ReceiptPayload>>({});
  const unsent = getChanges(fields, sent);
  const isUnsent = Object.keys(unsent).length > 0;

  const save = useLatest(() => {
    if (isCancelled() || !isUnsent) return;
    // They wait for the pages, since the answer to an upload may know less of them.
    if (!saver.pionId) saver.adopt(whenStored().then((id) => (id ? { id } : null)));
    saving.current = saver.save({ type, payload: unsent });
    setSent({ ...sent, ...unsent });
    saving.current.catch(() => setSent({}));
  });
  // Also when another screen opens over this one.
  useFocusEffect(useCallback(() => save, [save]));

  useClosingSave({
    isUnsaved: isSending || hasFailed || isUnsent,
    finish: async () => {
      if (!isCancelled()) await Promise.all([whenStored(), saving.current]);
    },
    openAgain: () => {
      const shown = saver.pionId ? { pionId: saver.pionId, pion: params.pion } : { uris, type, pionTitle };
      const left = { values: editsOf(fields), scan: unsentScan() };
      const again = { cardId, homeId, cardTitle, ...shown, unsaved: left };
      NavigationService.dispatch(RouteActions.push(RouteNames.RECEIPT, again));
    },
  });

  return {
    isScan,
    isSending,
    hasFailed,
    /** The receipt's id, once all of its pages are stored. Null if they never are. */
    whenStored: () => whenStored().catch(() => null),
    onDelete: cancel,
  };
}
