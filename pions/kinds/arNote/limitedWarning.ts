import { t } from '@/core/i18n/translate';
import { ButtonColors } from '@/ui/buttons/RoundedButton';
import { AppIcons } from '@/ui/icons/registry';
import { getPopup } from '@/ui/popups/context';

/** Says what the device can do in its place. */
export const showLimitedARWarning = () =>
  getPopup().showOverlay({
    icon: AppIcons.ATTENTION.free,
    headerText: t('pion.ar.warningOverlay.title'),
    description: t('pion.ar.warningOverlay.description'),
    firstButtonText: t('pion.action.ok'),
    firstButtonColor: ButtonColors.BLUE,
  });
