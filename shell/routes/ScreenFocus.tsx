import { useIsFocused } from '@react-navigation/native';
import { type ReactNode, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { isWeb } from '@/core/config';
import type { ScreenNavigation } from '@/core/navigation/types';
import { pressBack } from '@/core/navigation/useBackButton';
import { listenToEscape } from '@/platform/input/focus';
import { dismissKeyboard, isKeyboardUp } from '@/platform/input/keyboard';
import { useFocusMemory } from '@/ui/hooks/useFocusMemory';
import { useLatest } from '@/ui/hooks/useLatest';
import { DoubleTapShield } from '@/ui/layers/DoubleTapShield';
import { NAVIGATION_BAR_HEIGHT } from '@/ui/tokens';

type Props = { navigation: Pick<ScreenNavigation, 'canGoBack' | 'goBack'>; children: ReactNode };

function ScreenFocusInBrowser({ navigation, children }: Props) {
  const view = useFocusMemory(useIsFocused());

  const leave = useLatest(() => {
    // The first press ends the typing, and the second leaves the screen.
    if (isKeyboardUp()) dismissKeyboard();
    else if (!pressBack() && navigation.canGoBack()) navigation.goBack();
  });
  useEffect(() => listenToEscape(view.current, leave), [view, leave]);

  return (
    <View ref={view} style={styles.screen}>
      {children}
    </View>
  );
}

/** It goes up each time that the screen comes into view. */
const Shield = () => useIsFocused() && <DoubleTapShield style={styles.belowBack} />;

/**
 * In a browser Escape leaves a screen as Back does, and the screen below has the focus where it was. Everywhere the second
 * tap of a double one does not press what has come into view.
 */
export const ScreenFocus = (screen: Props) => (
  <>
    {isWeb ? <ScreenFocusInBrowser {...screen} /> : screen.children}
    <Shield />
  </>
);

const styles = StyleSheet.create({
  screen: { flex: 1 },
  // Somebody may go back several screens in quick succession.
  belowBack: { top: NAVIGATION_BAR_HEIGHT },
});
