/*
 * Draws the foot of the About page: the company's lines, a mail link where the build has an
 * address, and what is installed. Plain texts go through Line, which leaves out what is empty, so
 * a condition can stand inside it. The version block appears if the device gives a version or a
 * build number.
 */
import type { ReactNode } from 'react';
import { Linking, StyleSheet, Text, View } from 'react-native';
import { isVorlaApp } from '@/core/config';
import { HAS_CONTACT_MAIL, VORLA_MAIL } from '@/core/constants/app';
import { t } from '@/core/i18n/translate';
import { getAppVersion, getBuildNumber } from '@/platform/system/device';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { Color, FontStyle, Padding } from '@/ui/tokens';

const openVorlaMail = async () => {
  try {
    // If nothing can open the address, the press does nothing; a rejection from either call ends
    // in the catch.
    if (await Linking.canOpenURL(VORLA_MAIL)) await Linking.openURL(VORLA_MAIL);
  } catch {
    // The address stands there to be read.
  }
};

/**
 * A false or empty child draws no Text at all, so no blank line is left where isVorlaApp is false.
 */
const Line = ({ children }: { children: ReactNode }) =>
  children ? (
    <Text selectable style={styles.line}>
      {children}
    </Text>
  ) : null;

/** The company, where the build names it, and what is installed. `updateLabel` is that of an update over the air. */
export function Footer({ updateLabel }: { updateLabel: string | null }) {
  const version = getAppVersion();
  // Joined below with the update's label: build 120 and label 'v3' give '120-v3'. With a null
  // label filter(Boolean) leaves '120', without a dash.
  const build = getBuildNumber();
  return (
    <View style={styles.footer}>
      <Line>{t('settings.talvenorAB')}</Line>
      <Line>{isVorlaApp && t('settings.organisationNumber')}</Line>
      <Line>{t('settings.vorlaAddress')}</Line>
      {HAS_CONTACT_MAIL && (
        <Touchable role="link" onPress={openVorlaMail}>
          <Text style={[styles.line, styles.link]}>{t('settings.vorlaLink')}</Text>
        </Touchable>
      )}
      {(version || build) && (
        <>
          <Line>{t('aboutVorla.appVersion', { version })}</Line>
          <Line>
            {t('aboutVorla.buildNumber', { build: [build, updateLabel].filter(Boolean).join('-') })}
          </Line>
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  footer: { alignItems: 'center', paddingHorizontal: Padding.MEDIUM, paddingTop: Padding.MEDIUM },
  line: { ...FontStyle.TEXT_SMALL, color: Color.BLACK_60, textAlign: 'center' },
  link: { color: Color.IOS_BLUE },
});
