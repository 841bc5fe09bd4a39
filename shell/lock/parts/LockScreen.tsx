/*
 * Draws the full-screen cover of a locked app: a fixed icon and heading with a slot below them.
 * The unlock button and the sign-out offer are separate pieces for that slot. None of them keeps
 * state or asks the device; presses go straight to the callbacks they are given.
 */
import type { ReactNode } from 'react';
import { Image, StatusBar, StyleSheet, Text, View } from 'react-native';
import type { TextKey } from '@/core/i18n/keys';
import { t } from '@/core/i18n/translate';
import type { BiometryType } from '@/platform/system/deviceLock';
import { ButtonColors, RoundedButton, RoundedButtonSize } from '@/ui/buttons/RoundedButton';
import { AppIcons } from '@/ui/icons/registry';
import { Color, FontStyle, Padding, STATUS_BAR_HEIGHT } from '@/ui/tokens';

/**
 * The Record type makes the compiler demand a text for every kind of biometry.
 */
const METHOD_NAMES: Record<BiometryType, TextKey> = {
  fingerprint: 'appLock.fingerprint',
  face: 'appLock.faceRecognition',
  iris: 'appLock.iris',
};

/**
 * Without children it is a bare cover with nothing to press. The status bar is shown even if a
 * screen beneath has hidden it.
 */
export const LockScreen = ({ children }: { children?: ReactNode }) => (
  <View style={styles.screen}>
    <StatusBar barStyle="dark-content" hidden={false} />
    <Image source={AppIcons.LOCK.free} style={styles.icon} />
    <Text role="heading" style={styles.title}>
      {t('premium.lock.overlayTitle')}
    </Text>
    {children}
  </View>
);

/**
 * A null type stands for the pass code: 'fingerprint' reads "Unlock with Fingerprint Recognition",
 * null reads "Unlock with Pass Code".
 */
export const UnlockButton = ({ type, onPress }: { type: BiometryType | null; onPress: () => void }) => (
  <RoundedButton
    size={RoundedButtonSize.LARGE}
    title={t('premium.lock.use', { type: t(type ? METHOD_NAMES[type] : 'appLock.pin') })}
    touchableContainerStyle={styles.button}
    onPress={onPress}
  />
);

/** For a device that has no lock left to ask for. */
export const WayOut = ({ onSignOut }: { onSignOut: () => void }) => (
  <>
    <Text style={styles.explanation}>{t('appLock.noLockMethod')}</Text>
    <RoundedButton
      size={RoundedButtonSize.LARGE}
      buttonColor={ButtonColors.GREY}
      title={t('appLock.logOut')}
      touchableContainerStyle={styles.button}
      onPress={onSignOut}
    />
  </>
);

const SPACE = 2 * Padding.MEDIUM;

const styles = StyleSheet.create({
  screen: {
    flex: 1,
    alignItems: 'center',
    gap: SPACE,
    paddingHorizontal: SPACE,
    backgroundColor: Color.WHITE,
    // Android's prompt takes the lower half.
    paddingTop: STATUS_BAR_HEIGHT + 2 * Padding.BIG,
  },
  icon: { width: 48, height: 48 },
  title: { ...FontStyle.TITLE_MEDIUM, textAlign: 'center' },
  explanation: { ...FontStyle.TEXT_NORMAL, color: Color.BLACK_60, textAlign: 'center' },
  button: { alignSelf: 'stretch' },
});
