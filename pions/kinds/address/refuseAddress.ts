import { showPlainAlert } from '@/core/alerts/alerts';
import { t } from '@/core/i18n/translate';

/** Says that the item can show nothing of this address. */
export const refuseAddress = () =>
  showPlainAlert({
    title: t('card.validationAlerts.unsupportable'),
    message: t('card.validationAlerts.unsupportedExplain'),
  });
