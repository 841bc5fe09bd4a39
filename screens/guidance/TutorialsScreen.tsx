import { HVW_TUTORIALS } from '@/core/constants/guidance';
import { getShortenedCurrentLocale, t } from '@/core/i18n/translate';
import type { ScreenProps } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import { heading } from '@/ui/plainPage/PlainLine';
import { PlainPage } from '@/ui/plainPage/PlainPage';

export function TutorialsScreen({ navigation }: ScreenProps) {
  const lines = HVW_TUTORIALS.flatMap(({ name, header }) => {
    const { section, title } = header[getShortenedCurrentLocale()];
    const onPress = () => navigation.navigate(RouteNames.TUTORIAL_PAGE, { name, title });
    return [...(section ? [heading(section)] : []), { id: name, title, onPress }];
  });
  return <PlainPage title={t('settings.guidesTitle')} lines={lines} />;
}
