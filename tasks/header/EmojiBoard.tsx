import { useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { useFade } from '@/ui/hooks/animatedValues';
import { useSystemBar } from '@/ui/hooks/useSystemBar';
import { OUT_OF_REACH } from '@/ui/layers/Unreachable';
import { useFrame } from '@/ui/layers/useFrame';
import { Color, SCREEN_ANIMATION_DURATION, shadow } from '@/ui/tokens';
import { EmojiPicker, type EmojiPickerProps } from './parts/EmojiPicker';

const SHARE_OF_FRAME = 0.7;
/** Hidden, it lies so far below the edge that nothing of its shadow shows. */
const BELOW_EDGE = 100;

/** Slides up over the bottom of its parent. It is empty until first shown, and then keeps its tab and its search. */
export function EmojiBoard({ showBoard, ...picker }: EmojiPickerProps & { showBoard: boolean }) {
  const height = useFrame().height * SHARE_OF_FRAME;
  const translateY = useFade(showBoard ? 0 : height + BELOW_EDGE, { duration: SCREEN_ANIMATION_DURATION });
  const paddingBottom = useSystemBar();
  const [wasShown, setWasShown] = useState(showBoard);
  if (showBoard && !wasShown) setWasShown(true);

  return (
    <Animated.View
      testID="EmojiBoard"
      aria-hidden={!showBoard}
      {...(!showBoard && OUT_OF_REACH)}
      style={[styles.board, { height, paddingBottom, transform: [{ translateY }] }]}
    >
      {wasShown && <EmojiPicker {...picker} />}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  board: {
    ...shadow(0, 0.2, 12, 10),
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    // The keyboard of its search field makes the screen lower.
    maxHeight: `${SHARE_OF_FRAME * 100}%`,
    backgroundColor: Color.WHITE,
  },
});
