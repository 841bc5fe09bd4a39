import { useEffect } from 'react';
import { useHomeFolders } from '@/cards/useHomeFolders';
import { setDeepLinkInAction } from '@/core/deepLinks/deepLinks';
import { t } from '@/core/i18n/translate';
import { PlainPage } from '@/ui/plainPage/PlainPage';

export function MovePionScreen() {
  useEffect(() => () => setDeepLinkInAction(false), []);
  return <PlainPage title={t('header.placeInFolder')} note={t('plainPage.noMoving')} {...useHomeFolders()} />;
}
