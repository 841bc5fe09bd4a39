/*
 * Logs the chosen way of signing up and navigates on; no provider is asked here. E-mail leads to
 * the sign-up form, while a provider leads to the terms, with its name as `authType`.
 */
import { logStep } from '@/auth/kit/logStep';
import { EVENTS } from '@/core/analytics/events';
import { t } from '@/core/i18n/translate';
import type { ScreenNavigation } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import { SIGN_UP_BUTTON_TYPES, type SignUpButtonType } from '../constants';
import { MethodChooser } from './MethodChooser';

type Props = { navigation: ScreenNavigation; onCancelPress: () => void };

export function SignUpMethods({ navigation, onCancelPress }: Props) {
  const choose = (type: SignUpButtonType) => {
    const byEmail = type === SIGN_UP_BUTTON_TYPES.EMAIL;
    // E-mail is counted as `general`, while a provider goes by its own type: Google gives `google`
    // both here and in `authType`.
    logStep(EVENTS.BTN_SIGNUP_METHOD, { method: byEmail ? 'general' : type });
    if (byEmail) navigation.navigate(RouteNames.SIGNUP);
    else navigation.navigate(RouteNames.GENERAL_TERMS, { authType: type });
  };
  const cancel = () => {
    logStep(EVENTS.BTN_SIGNUP_CANCEL);
    onCancelPress();
  };

  return (
    <MethodChooser
      title={t('introScreen.signUpTitle')}
      appleTitle={t('signUpScreen.apple')}
      onChoose={choose}
      onCancel={cancel}
      testIDs={{ panel: 'Auth.SignUpMethods', email: 'Auth.SignUpMethods.EmailSignUpButton' }}
    />
  );
}
