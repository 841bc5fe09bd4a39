/*
 * Draws the buttons that end the settings of a home: a red one to delete or leave it and, where
 * isVorlaApp holds, one to add another. Deleting is confirmed in a dialog that is rendered here,
 * leaving in an alert. Once confirmed, both hide the page and then dispatch their request without
 * waiting for it.
 */
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { showAlert } from '@/core/alerts/showAlert';
import { Analytics } from '@/core/analytics/analytics';
import { EVENTS } from '@/core/analytics/events';
import { isVorlaApp } from '@/core/config';
import { t } from '@/core/i18n/translate';
import { openCreateHomeScreen } from '@/core/navigation/openCreateHomeScreen';
import type { ScreenNavigation } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import { userId } from '@/core/session/selectors';
import { dispatch } from '@/core/store/storeRef';
import { deleteHome, leaveHome } from '@/data/homes/actions';
import { hasAtLeastOneHome } from '@/data/homes/selectors';
import type { Home } from '@/data/records';
import { ButtonColors, RoundedButton } from '@/ui/buttons/RoundedButton';
import { HapticFeedback } from '@/ui/device/haptics';
import { usePopup } from '@/ui/popups/context';
import { SettingsModal } from '@/ui/settings/SettingsModal';
import { useTypedConfirmation } from '@/ui/settings/useTypedConfirmation';
import { Padding } from '@/ui/tokens';

const SOURCE = { source: RouteNames.SETTINGS };

type Props = { home: Home | undefined; navigation: ScreenNavigation };

/**
 * The owner deletes the home, anybody else leaves it. The page closes before the server has answered; when it has,
 * the Folders tab shows another home or asks for a new one.
 */
export function HomeSettingsFooter({ home, navigation }: Props) {
  const { hideModalScreen } = usePopup();
  const me = useSelector(userId);
  const isAtLeastOneHome = useSelector(hasAtLeastOneHome);
  // Without a home the id and the title become empty strings, so the hook, the dialog and the
  // alert below get text in either case.
  const id = home?.id ?? '';
  const title = home?.title ?? '';
  // Both conditions must hold: where isVorlaApp is false, even the owner gets the button to leave.
  // This one value picks the title and the handler of the red button, so the two cannot disagree.
  const deletes = isVorlaApp && home?.owner?.id === me;

  const deletion = useTypedConfirmation(title, () => {
    hideModalScreen();
    dispatch(deleteHome.fetch({ id }));
  });
  // The press is logged before the question is put, so the event counts those who cancel as well.
  // The same holds for leaving.
  const callDeleteHomeAlert = () => {
    void Analytics.logEvent(EVENTS.BTN_DELETE_HOME, SOURCE);
    deletion.ask();
  };

  const leave = () => {
    hideModalScreen();
    // The request names the member who leaves, so it is sent only when a user id is known.
    if (me) dispatch(leaveHome.fetch({ id, userId: me }));
  };
  const callLeaveHomeAlert = () => {
    void Analytics.logEvent(EVENTS.BTN_LEAVE_HOME, SOURCE);
    HapticFeedback.trigger('impactHeavy');
    showAlert(t('browseMenu.leaveLabel'), t('browseMenu.leaveLabelConfirmation', { title }), [
      { text: t('browseMenu.cancelLabel'), style: 'cancel' },
      { text: t('browseMenu.leaveLabel'), style: 'destructive', onPress: leave },
    ]);
  };

  // The page is hidden before the next one opens. Whoever has a home gets the screen that creates
  // one; without any home the way leads to the onboarding page, which is told that this is the
  // first.
  const handleAddNewHome = () => {
    hideModalScreen();
    if (isAtLeastOneHome) openCreateHomeScreen();
    else navigation.push(RouteNames.ONBOARDING_HOME, { isFirstHome: true });
  };

  return (
    <View style={styles.footer}>
      <RoundedButton
        title={t(deletes ? 'settings.homeInfoList.deleteHome' : 'settings.homeInfoList.leaveHome')}
        testID="Settings.HomeProperties.DeleteHomeBtn"
        buttonColor={ButtonColors.RED}
        inversed
        onPress={deletes ? callDeleteHomeAlert : callLeaveHomeAlert}
      />
      {isVorlaApp && <RoundedButton title={t('settings.addAnotherHome')} onPress={handleAddNewHome} />}
      <SettingsModal
        {...deletion.dialog}
        title={t('browseMenu.deleteLabel')}
        description={t('browseMenu.deleteLabelConfirmation', { title })}
        extraDescription={title}
        leftButtonText={t('browseMenu.cancelLabel')}
        onLeftButtonPress={deletion.hide}
        rightButtonText={t('browseMenu.deleteLabel')}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  footer: { alignItems: 'center', gap: 2 * Padding.MEDIUM, marginTop: 3 * Padding.MEDIUM },
});
