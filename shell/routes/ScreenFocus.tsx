import { useFocusEffect, useIsFocused } from '@react-navigation/native';
import { type ReactNode, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { isWeb } from '@/core/config';
import type { ScreenNavigation } from '@/core/navigation/types';
import { pressBack } from '@/core/navigation/useBackButton';
import { listenToEscape } from '@/platform/input/focus';
import { dismissKeyboard, isKeyboardUp } from '@/platform/input/keyboard';
import { useFocusMemory } from '@/ui/hooks/useFocusMemory';
import { useLatest } from '@/ui/hooks/useLatest';
import { letBackRepeat } from '@/ui/layers/doubleTap';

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

/** In a browser Escape leaves a screen as Back does, and the screen below has the focus where it was. */
export function ScreenFocus(screen: Props) {
  const letRepeat = useLatest(() => {
    if (screen.navigation.canGoBack()) letBackRepeat();
  });
  useFocusEffect(letRepeat);
  return isWeb ? <ScreenFocusInBrowser {...screen} /> : screen.children;
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
