import { isIOS } from '@/core/config';
import type { TextKeyIn } from '@/core/i18n/keys';
import { t } from '@/core/i18n/translate';
import { APP_LOCK_STATE, type AppLockKey } from '@/data/general/constants';
import { ButtonColors } from '@/ui/buttons/RoundedButton';
import { AppIcons } from '@/ui/icons/registry';
import { type PopupOptions, PopupType } from '@/ui/popups/types';
import { isAndroidDeviceNotActivated } from './device';

const text = (key: TextKeyIn<'premium.lock.confirmOverlay'>, params?: Record<string, string>) =>
  t(`premium.lock.confirmOverlay.${key}`, params);

function whatItDoes(type: AppLockKey) {
  const action = text(`actions.${type}`);
  if (type === APP_LOCK_STATE.BLUR_ON_SWITCH) return action;
  return isIOS ? text('description', { action }) : text('descriptionAndroid');
}

export const confirmationPopup = (type: AppLockKey, onConfirm: () => void): PopupOptions => ({
  type: PopupType.CONFIRM,
  icon: AppIcons.LOCK.free,
  headerText: text('title'),
  description: whatItDoes(type),
  allowFontScaling: false,
  firstButtonText: text('cancel'),
  firstButtonColor: ButtonColors.GREY,
  secondButtonText: text('activate'),
  secondButtonColor: ButtonColors.BLUE,
  onPressSecondButton: onConfirm,
});

async function whyNotAvailable() {
  if (isIOS) return t('appLock.activateIOS');
  return t(
    (await isAndroidDeviceNotActivated()) ? 'appLock.activateAndroid' : 'appLock.notSupportedOnDevice',
  );
}

export const notAvailablePopup = async (): Promise<PopupOptions> => ({
  type: PopupType.CONFIRM,
  icon: AppIcons.ATTENTION.free,
  headerText: text('title'),
  description: await whyNotAvailable(),
  firstButtonText: 'Ok',
  firstButtonColor: ButtonColors.GREY,
});
