/*
 * Stands in for a camera screen whose permission was refused: a title, a drawing picked by
 * permissionType, one way forward, then whatever the caller adds as children. The platform decides
 * the way forward: a line of advice on the web, elsewhere a button that calls openSettings. It
 * keeps no state and does not ask for the permission itself, so the parent decides when it comes
 * and goes.
 */
import type { ReactNode } from 'react';
import { ScrollView, StatusBar, StyleSheet, Text, View } from 'react-native';
import { isWeb } from '@/core/config';
import type { PermissionName } from '@/core/constants/app';
import { t } from '@/core/i18n/translate';
import { AcceptButton } from '@/ui/buttons/decisionButtons';
import { openSettings } from '@/ui/device/permissions';
import { BackButton } from '@/ui/headers/BackButton';
import { TransparentHeader } from '@/ui/headers/TransparentHeader';
import { CENTRED, Color, FontStyle, NAVIGATION_BAR_HEIGHT, Padding } from '@/ui/tokens';
import { PermissionDrawing } from './parts/PermissionDrawing';

type Props = {
  title: string;
  permissionType: PermissionName;
  /**
   * Run by the back button. Nothing here hides the view, so the parent must stop rendering it.
   */
  closeView: () => void;
  /** What can be done without the permission. */
  children?: ReactNode;
};

/** Covers its parent, and shows where a refused permission can be given. A page cannot open its browser's settings. */
export const PermissionNotAuthorizedView = ({ title, permissionType, closeView, children }: Props) => (
  <View style={styles.page}>
    <StatusBar hidden />
    <ScrollView style={styles.scroller} contentContainerStyle={styles.content}>
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
      <PermissionDrawing permissionType={permissionType} />
      {isWeb ? (
        <Text style={styles.advice}>{t('camera.allowInBrowser')}</Text>
      ) : (
        <AcceptButton title={t('settings.settingsSectionTitle')} onPress={openSettings} />
      )}
      {children}
    </ScrollView>
    <TransparentHeader
      withShadow={false}
      left={<BackButton title={t('header.back')} onPress={closeView} />}
    />
  </View>
);

/**
 * The scroller starts NAVIGATION_BAR_HEIGHT down, which leaves the header its room. flexGrow
 * stretches short content to the scroller's height, so that there is space to centre in, while
 * longer content still scrolls.
 */
const styles = StyleSheet.create({
  page: { ...StyleSheet.absoluteFill, backgroundColor: Color.WHITE },
  scroller: { marginTop: NAVIGATION_BAR_HEIGHT },
  content: {
    ...CENTRED,
    flexGrow: 1,
    gap: 5 * Padding.SMALL,
    padding: 3 * Padding.SMALL,
    paddingBottom: NAVIGATION_BAR_HEIGHT,
  },
  title: { ...FontStyle.TITLE_HUGE, color: Color.BLACK_100, textAlign: 'center' },
  advice: { ...FontStyle.TEXT_BIG, color: Color.BLACK_60, textAlign: 'center' },
});
