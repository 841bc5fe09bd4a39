import { useRef, useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { afterInteractions } from '@/core/afterInteractions';
import { Analytics } from '@/core/analytics/analytics';
import { EVENTS } from '@/core/analytics/events';
import { t } from '@/core/i18n/translate';
import { RouteNames } from '@/core/routeNames';
import { HapticFeedback } from '@/ui/components/haptics';
import { ButtonColors, RoundedButton } from '@/ui/components/RoundedButton';
import { SettingsModal } from '@/ui/settings/SettingsModal';
import { Color, FontStyle, Padding } from '@/ui/tokens';

const logStep = (action: 'pressed' | 'cancel' | 'confirm') =>
  void Analytics.logEvent(EVENTS.BTN_DELETE_ACCOUNT, { source: RouteNames.ACCOUNT_SETTINGS, action });

/** The button at the foot of the page, and the dialog in which a word must be typed before `onDelete` is called. */
export function DeleteAccount({ userName, onDelete }: { userName: string; onDelete: () => void }) {
  const [dialog, setDialog] = useState<'hidden' | 'asking' | 'warning'>('hidden');
  const typed = useRef('');
  const word = t('settings.confirmWordForDeleting');

  const ask = () => {
    logStep('pressed');
    HapticFeedback.trigger('impactHeavy');
    typed.current = '';
    setDialog('asking');
  };

  const cancel = () => {
    logStep('cancel');
    setDialog('hidden');
  };

  const confirm = () => {
    if (typed.current.toLowerCase() !== word) return setDialog('warning');
    logStep('confirm');
    setDialog('hidden');
    afterInteractions(onDelete);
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
        visible={dialog !== 'hidden'}
        title={t('settings.deleteUserTitle', { userName })}
        description={
          <>
            {t('settings.firstPartDeleteUserDescription')}
            <Text style={FontStyle.TITLE_TINY}>{word}</Text>
            {t('settings.secondPartDeleteUserDescription')}
          </>
        }
        inputEnable
        inputStyle={dialog === 'warning' && styles.warning}
        onChangeText={(text) => {
          typed.current = text;
        }}
        onFocus={() => setDialog('asking')}
        leftButtonText={t('header.cancel')}
        onLeftButtonPress={cancel}
        rightButtonText={t('header.delete')}
        rightButtonStyle={styles.destructive}
        onRightButtonPress={confirm}
      />
    </>
  );
}

const styles = StyleSheet.create({
  button: { alignSelf: 'center', marginTop: 3 * Padding.MEDIUM },
  warning: { borderWidth: 1, borderColor: Color.RED },
  destructive: { color: Color.RED },
});
