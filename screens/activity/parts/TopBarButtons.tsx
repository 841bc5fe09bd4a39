/*
 * Draws two icon buttons that lead to the account page of the settings and to the search screen. A
 * press goes through the light haptic wrapper, logs an analytics event and then navigates with the
 * `navigation` object that the host screen hands in.
 */
import { StyleSheet, View } from 'react-native';
import { Analytics } from '@/core/analytics/analytics';
import { ACTIONS, EVENTS } from '@/core/analytics/events';
import { t } from '@/core/i18n/translate';
import type { ScreenNavigation } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import { IconButton } from '@/ui/buttons/IconButton';
import { withLightHapticTouchPress } from '@/ui/device/haptics';
import { openSettingsPage } from '@/ui/settings/pages';
import { Color, Padding, STATUS_BAR_HEIGHT } from '@/ui/tokens';

const LOOK = {
  width: 56,
  height: 36,
  borderRadius: 12,
  iconSize: 20,
  color: Color.BLACK_30,
  backgroundColor: Color.BLACK_3,
};

/** To the settings and the search, over the top right of a screen. */
export function TopBarButtons({ navigation }: { navigation: ScreenNavigation }) {
  const openSettings = () => {
    // Logging is started but not awaited, so the page opens without waiting for it.
    void Analytics.logEvent(EVENTS.SETTINGS_SCREEN);
    openSettingsPage('account', { navigation });
  };
  const openSearch = () => {
    void Analytics.logEvent(EVENTS.SEARCH_SCREEN, { action: ACTIONS.OPEN_SEARCH });
    navigation.navigate(RouteNames.SEARCH);
  };

  return (
    <View style={styles.buttons}>
      <IconButton
        {...LOOK}
        iconName="settingsCog"
        accessibilityLabel={t('controls.settings')}
        onPress={withLightHapticTouchPress(openSettings)}
      />
      <IconButton
        {...LOOK}
        iconName="search"
        accessibilityLabel={t('search.placeholder')}
        onPress={withLightHapticTouchPress(openSearch)}
      />
    </View>
  );
}

/**
 * Being absolute, the buttons take no room in the layout. The offsets count from the edges of the
 * parent, so the parent has to begin at the very top of the window for the status bar height to
 * fit.
 */
const styles = StyleSheet.create({
  buttons: {
    position: 'absolute',
    top: STATUS_BAR_HEIGHT + Padding.SMALL,
    right: 2 * Padding.SMALL,
    flexDirection: 'row',
    gap: Padding.SMALL,
  },
});
