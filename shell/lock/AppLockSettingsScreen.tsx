/*
 * Shows toggles for asking for authentication at app start, for asking on app switch, and for
 * blurring the content in the app switcher. The flags live in the store and the rows show them
 * from there, so a toggle changes only once an action is dispatched. Both locks rest on one lock
 * set up on the device: the first to be turned on creates it, and the last to be turned off
 * removes it. The blur changes only the store.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { shallowEqual, useSelector } from 'react-redux';
import { showPlainAlert } from '@/core/alerts/alerts';
import { Analytics } from '@/core/analytics/analytics';
import { EVENTS } from '@/core/analytics/events';
import type { TextKeyIn } from '@/core/i18n/keys';
import { t } from '@/core/i18n/translate';
import { dispatch, getState } from '@/core/store/storeRef';
import { toggleAppLock } from '@/data/general/actions';
import { APP_LOCK_STATE, type AppLockKey } from '@/data/general/constants';
import { BackButton } from '@/ui/headers/BackButton';
import { TransparentHeader } from '@/ui/headers/TransparentHeader';
import { useStatusBarStyle } from '@/ui/hooks/useStatusBarStyle';
import { usePopup } from '@/ui/popups/context';
import { RowsList } from '@/ui/rows/RowsList';
import { Title } from '@/ui/titles/Title';
import {
  Color,
  FontStyle,
  layoutType,
  NAVIGATION_BAR_HEIGHT,
  Padding,
  rowType,
  tableHeaderSize,
} from '@/ui/tokens';
import { getAppLockData, getSupportedBiometricType, resetAppLock, setAppLock } from './parts/device';
import { getFlags, hasLock } from './parts/flags';
import { confirmationPopup, notAvailablePopup } from './parts/popups';

const { ON_START, ON_SWITCH, BLUR_ON_SWITCH } = APP_LOCK_STATE;

const logToggle = (type: AppLockKey, value: boolean) =>
  void Analytics.logEvent(EVENTS.TOGGLE_APP_LOCK, { type, value });

/** Turning a lock on takes a confirmation; turning one off takes the device's prompt. */
export function AppLockSettingsScreen({ navigation }: { navigation: { goBack(): void } }) {
  const flags = useSelector(getFlags, shallowEqual);
  const { showOverlay } = usePopup();
  useStatusBarStyle('dark-content');

  // Runs once the popup is confirmed. If the device lock cannot be set up, the flag stays off and
  // an alert says so. The event is logged beforehand, so it counts attempts too.
  const turnOn = async (type: AppLockKey) => {
    logToggle(type, true);
    // Reads the store afresh, since the flags of the render may be outdated by the time the popup
    // is confirmed. With the start lock already on, turning on the switch lock skips `setAppLock`.
    if (hasLock(getFlags(getState())) || (await setAppLock())) dispatch(toggleAppLock(type, true));
    else showPlainAlert({ message: t('authErrors.somethingWentWrong') });
  };

  const turnOff = async (type: AppLockKey) => {
    logToggle(type, false);
    // No data from the device means that the person was not confirmed, so the lock stays on.
    if (!(await getAppLockData())) return;
    dispatch(toggleAppLock(type, false));
    // Read after the dispatch, because `flags` still holds the old values here. With both locks
    // on, turning off one keeps the device lock for the other; turning off the second resets it.
    if (!hasLock(getFlags(getState()))) await resetAppLock();
  };

  const handleToggle = async (type: AppLockKey) => {
    if (flags[type]) return turnOff(type);
    // Asked at each attempt to turn a lock on, as the device's settings can change while this
    // screen is open.
    const isAvailable = await getSupportedBiometricType();
    showOverlay(isAvailable ? confirmationPopup(type, () => turnOn(type)) : await notAvailablePopup());
  };

  const setBlur = (value: boolean) => {
    dispatch(toggleAppLock(BLUR_ON_SWITCH, value));
    logToggle(BLUR_ON_SWITCH, value);
  };
  // Needs neither a biometric check nor the device's prompt, since the blur only hides content and
  // has nothing to unlock.
  const toggleBlur = () =>
    flags[BLUR_ON_SWITCH]
      ? setBlur(false)
      : showOverlay(confirmationPopup(BLUR_ON_SWITCH, () => setBlur(true)));

  // The value that the toggle reports is not used: both handlers take the direction from the
  // stored flag.
  const row = (type: AppLockKey, title: TextKeyIn<'premium.lock'>) => ({
    type: rowType.toggle,
    title: t(`premium.lock.${title}`),
    value: flags[type],
    onValueChange: type === BLUR_ON_SWITCH ? toggleBlur : () => handleToggle(type),
  });
  const section = (header: TextKeyIn<'premium.lock'>, content: ReturnType<typeof row>[]) => ({
    tableHeader: t(`premium.lock.${header}`).toUpperCase(),
    tableHeaderSize: tableHeaderSize.small,
    content,
  });
  // The rows are independent, so any combination of the three may be on.
  const sections = [
    section('demandAuth', [row(ON_START, 'appStart'), row(ON_SWITCH, 'appSwitch')]),
    section('blurContent', [row(BLUR_ON_SWITCH, 'inAppSwitcher')]),
  ];

  return (
    <View testID="AppLockSettingsScreen" style={styles.page}>
      <TransparentHeader
        title={
          <Title unified title={t('premium.lock.title')} titleCase="regular" titleStyle={styles.title} />
        }
        withShadow={false}
        left={
          <BackButton
            title={t('header.back')}
            testID="AppLockSettingsScreenBackButton"
            onPress={() => navigation.goBack()}
          />
        }
      />
      <ScrollView style={styles.scroll} contentContainerStyle={styles.content}>
        <Text style={styles.description}>{t('premium.lock.description')}</Text>
        <RowsList layoutType={layoutType.list} data={sections} />
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Color.VORLA_BACKGROUND_GREY },
  title: { ...FontStyle.TITLE_SMALL, color: Color.BLACK_100 },
  scroll: { marginTop: NAVIGATION_BAR_HEIGHT },
  content: { padding: Padding.MEDIUM },
  description: {
    ...FontStyle.TEXT_NORMAL,
    color: Color.BLACK_60,
    textAlign: 'center',
    margin: Padding.MEDIUM,
    marginBottom: 2 * Padding.MEDIUM,
  },
});
