import { showPlainAlertWithActions } from '@/core/alerts/alerts';
import { t } from '@/core/i18n/translate';
import { useBackButton } from '@/core/navigation/useBackButton';
import { useAskBeforeClosing } from '@/ui/hooks/useAskBeforeClosing';
import { heightOf } from '@/ui/layers/layers';

type Options = {
  /** They were just taken, and are nowhere else yet. */
  hasPictures: boolean;
  /** They are being made ready for a moment, which nothing interrupts. */
  isBusy?: boolean;
  leave: () => void;
};

/**
 * Takes Back from a camera's window while pictures could be lost by it, and asks. Gives the same for Escape. A browser asks
 * before its page closes.
 */
export function useDiscardQuestion({ hasPictures, isBusy = false, leave }: Options) {
  useAskBeforeClosing(hasPictures);
  const leaveOrAsk = () => {
    if (isBusy) return;
    if (!hasPictures) return leave();
    showPlainAlertWithActions({
      title: t('camera.leave.title'),
      message: t('camera.leave.message'),
      confirmText: t('camera.leave.stay'),
      dismissText: t('camera.discard'),
      onDismiss: leave,
    });
  };
  const handleBack = () => {
    leaveOrAsk();
    return true;
  };
  // As high as the layer of the window, and enabled later than that.
  useBackButton(handleBack, { enabled: hasPictures || isBusy, height: heightOf('popup') });
  return leaveOrAsk;
}
