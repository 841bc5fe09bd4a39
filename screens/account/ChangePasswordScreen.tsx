/*
 * Takes no password itself: its single line navigates to the `RESET_PASSWORD` route when pressed,
 * and nothing is loaded or read from the store for it.
 */
import { t } from '@/core/i18n/translate';
import type { ScreenProps } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import { PlainPage } from '@/ui/plainPage/PlainPage';

export const ChangePasswordScreen = ({ navigation }: ScreenProps<'ChangePasswordScreen'>) => (
  <PlainPage
    title={t('settings.changePasswordTitle')}
    lines={[
      {
        id: 'reset',
        title: t('plainPage.passwordByMail'),
        onPress: () => navigation.navigate(RouteNames.RESET_PASSWORD),
      },
    ]}
  />
);
