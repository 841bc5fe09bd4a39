import { useHomeFolders } from '@/cards/useHomeFolders';
import { t } from '@/core/i18n/translate';
import { PlainPage } from '@/ui/plainPage/PlainPage';

export function MovePionScreen() {
  return <PlainPage title={t('header.placeInFolder')} note={t('plainPage.noMoving')} {...useHomeFolders()} />;
}
