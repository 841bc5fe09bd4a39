import { t } from '@/core/i18n/translate';
import { EmailField, PasswordField } from '@/ui/icons/drawings/signIn';

/** What makes a `DefaultInput` the field for an e-mail address. */
export const emailField = () =>
  ({
    placeholder: t('signUpScreen.email'),
    keyboardType: 'email-address',
    returnKeyType: 'next',
    textContentType: 'emailAddress',
    icon: EmailField,
  }) as const;

/** What makes a `SecureInput` the field for an account's password. */
export const passwordField = () =>
  ({
    placeholder: t('signUpScreen.password'),
    returnKeyType: 'default',
    textContentType: 'password',
    icon: PasswordField,
  }) as const;
