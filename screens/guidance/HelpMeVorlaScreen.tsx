/*
 * Draws a plain page with a note and a single line that leads to the list of tutorials; nothing
 * can be typed or asked here.
 */
import { t } from '@/core/i18n/translate';
import type { ScreenProps } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import { PlainPage } from '@/ui/plainPage/PlainPage';

export const HelpMeVorlaScreen = ({ navigation }: ScreenProps<'HelpMeVorla'>) => (
  <PlainPage
    title={t('helpScreen.helpMeVorla')}
    note={t('plainPage.noQuestions')}
    lines={[
      {
        id: 'guides',
        title: t('settings.guidesTitle'),
        onPress: () => navigation.navigate(RouteNames.TUTORIALS),
      },
    ]}
  />
);
