import { ACTIONS } from '@/core/analytics/events';
import { t } from '@/core/i18n/translate';
import type { ScreenProps } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import { useTabPress } from '@/ui/hooks/useTabPress';
import { PlainPage } from '@/ui/plainPage/PlainPage';
import { useHomeFolders } from '../useHomeFolders';

export function BrowseScreen({ navigation }: ScreenProps<'Browse'>) {
  const folders = useHomeFolders((id) => navigation.navigate(RouteNames.CARD, { id }));
  useTabPress(ACTIONS.OPEN_BROWSE, { firstRunApart: true });
  return <PlainPage isTab title={t('tabbar.home')} {...folders} />;
}
