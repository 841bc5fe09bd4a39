/*
 * Offers the deletion of the account and asks for a typed word before it goes ahead. The button
 * opens the dialog, `useTypedConfirmation` supplies the dialog's props and runs the callback on
 * confirmation, and each of the three steps is logged before it takes effect. The deletion itself
 * is left to `onDelete`.
 */
import { StyleSheet, Text } from 'react-native';
import { Analytics } from '@/core/analytics/analytics';
import { EVENTS } from '@/core/analytics/events';
import { t } from '@/core/i18n/translate';
import { RouteNames } from '@/core/routeNames';
import { ButtonColors, RoundedButton } from '@/ui/buttons/RoundedButton';
import { SettingsModal } from '@/ui/settings/SettingsModal';
import { useTypedConfirmation } from '@/ui/settings/useTypedConfirmation';
import { FontStyle, Padding } from '@/ui/tokens';

/**
 * The promise is dropped on purpose with `void`, so the dialog does not wait for the log.
 */
const logStep = (action: 'pressed' | 'cancel' | 'confirm') =>
  void Analytics.logEvent(EVENTS.BTN_DELETE_ACCOUNT, { source: RouteNames.ACCOUNT_SETTINGS, action });

/** The button at the foot of the page, and the dialog in which a word must be typed before `onDelete` is called. */
export function DeleteAccount({ userName, onDelete }: { userName: string; onDelete: () => void }) {
  // One value serves both as the word to be typed and as the word printed in the description, so
  // the two cannot differ in another language.
  const word = t('settings.confirmWordForDeleting');
  const confirmation = useTypedConfirmation(word, () => {
    logStep('confirm');
    onDelete();
  });

  const ask = () => {
    logStep('pressed');
    confirmation.ask();
  };
  // Passed after the spread of `confirmation.dialog`, so it replaces a left button handler that
  // may be in there.
  const cancel = () => {
    logStep('cancel');
    confirmation.hide();
  };

  return (
    <>
      <RoundedButton
        title={t('settings.deleteAccount')}
        testID="Settings.AccountList.deleteAccount"
        buttonColor={ButtonColors.RED}
        inversed
        onPress={ask}
        touchableContainerStyle={styles.button}
      />
      <SettingsModal
        {...confirmation.dialog}
        title={t('settings.deleteUserTitle', { userName })}
        description={
          <>
            {t('settings.firstPartDeleteUserDescription')}
            <Text style={FontStyle.TITLE_TINY}>{word}</Text>
            {t('settings.secondPartDeleteUserDescription')}
          </>
        }
        leftButtonText={t('header.cancel')}
        onLeftButtonPress={cancel}
        rightButtonText={t('header.delete')}
      />
    </>
  );
}

const styles = StyleSheet.create({
  button: { alignSelf: 'center', marginTop: 3 * Padding.MEDIUM },
});
