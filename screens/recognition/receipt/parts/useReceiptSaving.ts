import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import type { PageOperations } from '@/capture/pages/withDirectCreateAndUploadPion';
import { PionTypes } from '@/core/constants/pions';
import { NavigationService } from '@/core/navigation/NavigationService';
import { RouteActions } from '@/core/navigation/RouteActions';
import type { ScreenNavigation } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import type { Edits } from '@/ui/forms/edits';
import { saveForm } from '@/ui/forms/saveForm';
import { useFinishing } from '@/ui/forms/useFinishing';
import { useLatest } from '@/ui/hooks/useLatest';
import { useScannedPages } from '../../page/useScannedPages';
import { useClosingSave } from '../../useClosingSave';
import type { ReceiptValues } from './receiptFields';
import { receiptSender } from './sendReceipt';
import type { ReceiptParams } from './useReceiptRecord';

const type = PionTypes.RECEIPT;

type Options = {
  params: ReceiptParams;
  navigation: ScreenNavigation<'Receipt'>;
  operations: PageOperations;
  edits: Edits<ReceiptValues>;
};

/**
 * Keeps the receipt on the server: its pages at once, when they were just scanned, and its fields whenever the screen is
 * left. Both go on when it has closed. What does not arrive can be opened again.
 *
 * A receipt that somebody else has deleted is not made anew: without its pages no list would show it. Only where this
 * device still has to send them is there another try.
 */
export function useReceiptSaving({ params, navigation, operations, edits }: Options) {
  const { uris, pionId, cardId, homeId, cardTitle, pionTitle, unsent } = params;
  const scan = useScannedPages({
    uris,
    type,
    pionId,
    cardId,
    cardTitle,
    homeId,
    title: pionTitle,
    unsent,
    edits,
    onMade: (pion) =>
      navigation.setParams({ pionId: pion.get('id'), homeId: pion.get('home'), cardId: pion.get('card') }),
    operations,
  });
  const { isScan, isSending, hasFailed, isCancelled } = scan;
  /** The receipt's id, once all of its pages are stored. Null if they never are. */
  const whenStored = () => scan.whenStored().catch(() => null);

  const openAgain = (shown: ReceiptParams) => {
    const receipt = { cardId, homeId, cardTitle, ...shown };
    NavigationService.dispatch(RouteActions.push(RouteNames.RECEIPT, receipt));
  };

  const save = useLatest(async () => {
    // The app may end before the pages are stored. Until then nobody is told of a failure.
    const isWaiting = isSending || hasFailed;
    const asNew = { place: { cardId, home: homeId }, key: scan.creationId };
    const early = isWaiting && edits.save(receiptSender(edits, asNew)).catch(() => {});
    const id = await whenStored();
    await early;
    if (!id || isCancelled()) return;
    const openReceipt = () => openAgain({ pionId: id, pion: params.pion });
    await saveForm(edits, receiptSender(edits), openReceipt);
  });
  useFinishing(edits, save);
  // Also when another screen opens over this one.
  useFocusEffect(useCallback(() => () => void save(), [save]));

  useClosingSave({
    isUnsaved: isSending || hasFailed,
    finish: async () => {
      if (isCancelled()) return;
      await scan.whenStored();
      // What could not be saved as another screen opened over this one is still to be offered.
      await save();
    },
    openAgain: () => openAgain({ uris, type, pionTitle, editsId: edits.id, unsent: scan.unsent() }),
    discard: () => {
      edits.drop();
      scan.discard();
    },
  });

  return {
    isScan,
    isSending,
    hasFailed,
    onDelete: () => {
      edits.drop();
      scan.cancel();
    },
  };
}
