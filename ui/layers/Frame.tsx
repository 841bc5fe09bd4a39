import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { isWeb, MAX_FRAME_WIDTH } from '@/core/config';
import { useFontsReady } from '@/platform/fonts';
import { appFonts } from '../icons/fonts';
import { Color } from '../tokens';

/** The ground that everything is drawn on: the whole screen of a phone, a phone's width of a browser window. */
export function Frame({ children }: { children: ReactNode }) {
  const canDraw = useFontsReady(appFonts);
  return (
    <GestureHandlerRootView style={styles.window}>
      <View style={styles.frame}>
        <SafeAreaProvider>{canDraw ? children : null}</SafeAreaProvider>
      </View>
    </GestureHandlerRootView>
  );
}

const styles = StyleSheet.create({
  window: { flex: 1, alignItems: 'center', backgroundColor: '#E4E2DC' },
  frame: {
    flex: 1,
    width: '100%',
    maxWidth: isWeb ? MAX_FRAME_WIDTH : undefined,
    overflow: 'hidden',
    backgroundColor: Color.WHITE,
  },
});
