/*
 * Lists the tutorials in the app's language, under headings where they have a section, and opens
 * the pressed one on its own page.
 */
import { HVW_TUTORIALS } from '@/core/constants/guidance';
import { getShortenedCurrentLocale, t } from '@/core/i18n/translate';
import type { ScreenProps } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import { heading } from '@/ui/plainPage/PlainLine';
import { PlainPage } from '@/ui/plainPage/PlainPage';

export function TutorialsScreen({ navigation }: ScreenProps<'Tutorials'>) {
  // One tutorial may give two lines, a heading and its own, hence flatMap.
  const lines = HVW_TUTORIALS.flatMap((tutorial) => {
    const { section, title } = tutorial.header[getShortenedCurrentLocale()];
    const onPress = () => navigation.navigate(RouteNames.TUTORIAL_PAGE, { tutorial, title });
    return [...(section ? [heading(section)] : []), { id: tutorial.name, title, onPress }];
  });
  return <PlainPage title={t('settings.guidesTitle')} lines={lines} />;
}
