/*
 * Builds the options of the popups that the credential screens show; nothing is opened here. The
 * e-mail ones get their texts from a popup name, and the password ones name their keys directly.
 * Texts are looked up when a builder is called, so they follow the language of that moment.
 */
import type { TextKeyIn } from '@/core/i18n/keys';
import { type TextParams, t } from '@/core/i18n/translate';
import { ButtonColors } from '@/ui/buttons/RoundedButton';
import type { AppImage } from '@/ui/icons/entry';
import { AppIcons } from '@/ui/icons/registry';
import type { ConfirmOptions } from '@/ui/popups/types';

const message = (icon: AppImage, headerText: string, description: string): ConfirmOptions => ({
  icon,
  headerText,
  description,
  firstButtonText: t('settings.changeEmail.buttonConfirm'),
  firstButtonColor: ButtonColors.BLUE,
});

/**
 * Keeps the names that have a title: 'emailPopup.title' gives 'emailPopup', while
 * 'emailPopup.description' and 'subtitle' give never and drop out of the union. A misspelt popup
 * name therefore fails to compile.
 */
type Titled<Key> = Key extends `${infer Name}.title` ? Name : never;
type EmailPopup = Titled<TextKeyIn<'settings.changeEmail'>>;

const emailMessage = (icon: AppImage, name: EmailPopup, params?: TextParams) =>
  message(
    icon,
    t(`settings.changeEmail.${name}.title`),
    t(`settings.changeEmail.${name}.description`, params),
  );

export const passwordRequired = () => emailMessage(AppIcons.LOCK.free, 'passwordPopup');

/** A server that sends no mail keeps it, with the code, for whoever runs it. */
export const codeSent = (userNewEmail: string, sendsMail: boolean): ConfirmOptions => ({
  ...emailMessage(AppIcons.SEND.free, 'emailPopup', { userNewEmail }),
  ...(!sendsMail && { description: t('settings.changeEmail.emailPopup.notSent', { userNewEmail }) }),
});

/**
 * The two reasons are the strings changeEmail returns when it does not return true, so both places
 * have to change together.
 */
export const emailRefused = (reason: 'emailExistPopup' | 'commonError'): ConfirmOptions => ({
  ...emailMessage(AppIcons.ATTENTION.free, reason),
  firstButtonText: t('settings.propertiesInfo.ok'),
});

export const emailChanged = () => emailMessage(AppIcons.CHECKMARK_GREEN.free, 'emailChangedPopup');
export const incorrectCode = () => emailMessage(AppIcons.ATTENTION.free, 'incorrectCodePopup');

/**
 * Cancel is the first button here, unlike in the other popups, so submit hangs on the second.
 */
export const passwordConfirmation = (submit: () => void): ConfirmOptions => ({
  icon: AppIcons.LOCK.free,
  headerText: t('settings.changePassword.title'),
  description: t('settings.changePassword.confirmationDescription'),
  firstButtonText: t('settings.changePassword.buttonCancel'),
  firstButtonColor: ButtonColors.GREY,
  secondButtonText: t('settings.changePassword.buttonConfirm'),
  secondButtonColor: ButtonColors.BLUE,
  onPressSecondButton: submit,
});

export const passwordChanged = () =>
  message(
    AppIcons.CHECKMARK_GREEN.free,
    t('settings.changePassword.passwordChangedPopup.title'),
    t('settings.changePassword.passwordChangedPopup.description'),
  );
