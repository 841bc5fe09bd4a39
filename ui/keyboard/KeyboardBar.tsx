import { StyleSheet, View, type ViewProps } from 'react-native';
import { isWeb } from '@/core/config';
import { KEEPS_TYPING } from '@/platform/input/focus';
import { PART_OF_KEYBOARD } from '@/platform/input/keyboard';
import { useSystemBar } from '@/ui/hooks/useSystemBar';
import { Color, Padding, ShadowStyles } from '@/ui/tokens';
import { useKeyboard } from './useKeyboard';

const KEYBOARD_BAR_HEIGHT = 6 * Padding.SMALL;

type Props = ViewProps & {
  /** Neither white nor with a shadow. */
  transparent?: boolean;
};

/**
 * A bar on top of the keyboard, or at the foot of the screen while there is none. It lies over the screen: make it the
 * last child of the view that fills it. A press on the bar leaves the keyboard up.
 */
export function KeyboardBar({ transparent = false, style, ...others }: Props) {
  const { height } = useKeyboard();
  const systemBar = useSystemBar();
  // On the phone the `Frame` has ended the screen at the keyboard already.
  const place = { bottom: isWeb ? height : 0, paddingBottom: systemBar };

  return (
    <View {...KEEPS_TYPING} {...PART_OF_KEYBOARD} style={[styles.dock, !transparent && styles.plate, place]}>
      <View style={[styles.bar, style]} {...others} />
    </View>
  );
}

const styles = StyleSheet.create({
  dock: { position: 'absolute', left: 0, right: 0 },
  plate: { ...ShadowStyles.SHADOW_16, backgroundColor: Color.WHITE },
  bar: { minHeight: KEYBOARD_BAR_HEIGHT, justifyContent: 'center' },
});
