import { t } from '@/core/i18n/translate';
import { PlainPage } from '@/ui/plainPage/PlainPage';

export const AssetViewScreen = () => (
  <PlainPage title={t('plainPage.product')} note={t('plainPage.noProducts')} />
);
