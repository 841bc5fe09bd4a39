/*
 * Puts one button below the top safe area inset: back when the store has a home and navigation can
 * go back, sign-out in the other cases. A change in whether a home exists renders the bar anew
 * through the selector.
 */
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useSelector } from 'react-redux';
import { useLogout } from '@/auth/useLogout';
import { t } from '@/core/i18n/translate';
import type { ScreenNavigation } from '@/core/navigation/types';
import { hasAtLeastOneHome } from '@/data/homes/selectors';
import { BackButton } from '@/ui/headers/BackButton';
import { BarButton } from '@/ui/headers/BarButton';
import { Padding } from '@/ui/tokens';

const HEIGHT = 44;

/** Back, or for somebody without a home the only way out, which is to sign out: the tabs would have nothing to show. */
export function WayOut({ navigation }: { navigation: Pick<ScreenNavigation, 'canGoBack' | 'goBack'> }) {
  const { top } = useSafeAreaInsets();
  const logout = useLogout();
  // Not enough by itself for the back button: a person with a home but no earlier screen gets
  // sign-out too, as there is nothing to go back to.
  const hasHome = useSelector(hasAtLeastOneHome);
  return (
    <View style={[styles.bar, { top }]}>
      {hasHome && navigation.canGoBack() ? (
        <BackButton title={t('header.back')} onPress={navigation.goBack} />
      ) : (
        <BarButton title={t('settings.logoutTitle')} onPress={logout} style={styles.logout} />
      )}
    </View>
  );
}

/**
 * The bar spans the whole width, and box-none lets presses beside the button reach the page.
 */
const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    left: 0,
    right: 0,
    height: HEIGHT,
    justifyContent: 'center',
    pointerEvents: 'box-none',
  },
  logout: { alignSelf: 'flex-end', marginRight: 2 * Padding.SMALL },
});
