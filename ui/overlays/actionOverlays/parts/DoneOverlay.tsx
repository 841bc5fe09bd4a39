/*
 * Plays a short stretch of the celebration over the whole screen, catching touches until the
 * animation reports its end through `onFinish`.
 */
import { Animated } from 'react-native';
import { celebration } from '@/ui/animations/celebration';
import { VectorAnimation } from '@/ui/animations/VectorAnimation';
import { useFade } from '@/ui/hooks/animatedValues';
import { TASK_DONE_ANIMATION_CONTAINER } from '@/ui/tokens';
import { OverlayScreen } from './OverlayScreen';

const SQUARE = { width: TASK_DONE_ANIMATION_CONTAINER, height: TASK_DONE_ANIMATION_CONTAINER };

/** The celebration of a finished task list. */
export function DoneOverlay({ onFinish }: { onFinish: () => void }) {
  // Fully visible for 200 ms, then gone by 500. The fade removes nothing: the overlay stays
  // mounted until `onFinish`, so the animation should not be made shorter than the fade.
  const opacity = useFade(0, { from: 1, delay: 200, duration: 300 });
  return (
    <OverlayScreen takesTouches="everywhere">
      <Animated.View style={{ opacity }}>
        <VectorAnimation
          source={celebration}
          frames={[5, 20]}
          speed={0.75}
          onFinish={onFinish}
          style={SQUARE}
        />
      </Animated.View>
    </OverlayScreen>
  );
}
