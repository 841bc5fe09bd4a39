/*
 * Builds the options of the two popups that answer an attempt to turn on a setting: one asks for
 * confirmation, the other explains why no lock is available.
 */
import type { TextKeyIn } from '@/core/i18n/keys';
import { t } from '@/core/i18n/translate';
import { APP_LOCK_STATE, type AppLockKey } from '@/data/general/constants';
import { ButtonColors } from '@/ui/buttons/RoundedButton';
import { AppIcons } from '@/ui/icons/registry';
import { type PopupOptions, PopupType } from '@/ui/popups/types';
import { isAndroidDeviceNotActivated } from './device';

const text = (key: TextKeyIn<'premium.lock.confirmOverlay'>) => t(`premium.lock.confirmOverlay.${key}`);

/**
 * Blurring has a description of its own; the locks share one. Only the second button runs
 * onConfirm.
 */
export const confirmationPopup = (type: AppLockKey, onConfirm: () => void): PopupOptions => ({
  type: PopupType.CONFIRM,
  icon: AppIcons.LOCK.free,
  headerText: text('title'),
  description: text(type === APP_LOCK_STATE.BLUR_ON_SWITCH ? `actions.${type}` : 'descriptionAndroid'),
  allowFontScaling: false,
  firstButtonText: text('cancel'),
  firstButtonColor: ButtonColors.GREY,
  secondButtonText: text('activate'),
  secondButtonColor: ButtonColors.BLUE,
  onPressSecondButton: onConfirm,
});

/**
 * Async because the sensor decides the text. A failed sensor query counts as no sensor, so it
 * gives the "not supported" text.
 */
export const notAvailablePopup = async (): Promise<PopupOptions> => ({
  type: PopupType.CONFIRM,
  icon: AppIcons.ATTENTION.free,
  headerText: text('title'),
  description: t(
    (await isAndroidDeviceNotActivated()) ? 'appLock.activateAndroid' : 'appLock.notSupportedOnDevice',
  ),
  firstButtonText: 'Ok',
  firstButtonColor: ButtonColors.GREY,
});
