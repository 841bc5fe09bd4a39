/*
 * Puts the question before a delete, as an alert or as the popup, depending on the rules of the
 * kind. It deletes nothing itself: `onConfirm` does that.
 */
import { showAlert } from '@/core/alerts/showAlert';
import { t } from '@/core/i18n/translate';
import type { ImmutablePion } from '@/data/records';
import { showDeleteQuestion } from '../deleteQuestion';
import type { KindRules } from '../kindRules';
import { getPionTypeName } from '../pionTexts';

/** Asks whether the item is to go for good. */
export function confirmDelete(pion: ImmutablePion, rules: KindRules, onConfirm: () => void) {
  // The alert cannot be dismissed by a press outside it, so it ends with one of its two buttons,
  // and only Delete calls `onConfirm`.
  if (rules.confirmsWithAlert) {
    showAlert(
      t('pion.menu.deletePionButtonLabel'),
      t('pion.menu.deletePionConfirmationMessage', { title: pion.get('title') ?? '' }),
      [
        { text: 'Cancel', style: 'cancel' },
        { text: 'Delete', style: 'destructive', onPress: onConfirm },
      ],
      { cancelable: false },
    );
    // Without this return the popup would ask a second time.
    return;
  }
  showDeleteQuestion(rules.confirmationHeader ?? getPionTypeName(pion.get('type')), onConfirm);
}
