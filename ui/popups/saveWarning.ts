/*
 * Turns the reason into options for a popup. They carry no `type`, so they open a confirmation, in
 * which only the leaving button has a callback.
 */
import { t } from '@/core/i18n/translate';
import { ButtonColors } from '@/ui/buttons/RoundedButton';
import { AppIcons } from '@/ui/icons/registry';
import type { PopupOptions } from './types';

/**
 * Each name also ends two translation keys, so a new one needs both texts.
 */
export type SaveWarning = 'title' | 'date' | 'dateReversed';

/** Says why a form cannot be saved, and offers to leave it unsaved. */
export const saveWarningPopup = (warning: SaveWarning, onLeave: () => void): PopupOptions => ({
  icon: (warning === 'title' ? AppIcons.TITLE : AppIcons.CALENDAR).free,
  headerText: t(`saveWarningOverlay.header.${warning}`),
  description: t(`saveWarningOverlay.description.${warning}`),
  firstButtonText: t('saveWarningOverlay.leave'),
  firstButtonColor: ButtonColors.RED,
  onPressFirstButton: onLeave,
  secondButtonText: t('saveWarningOverlay.cancel'),
  secondButtonColor: ButtonColors.GREY,
});
