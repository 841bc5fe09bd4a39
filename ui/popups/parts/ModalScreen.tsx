/*
 * Shows the screen a popup was given in a modal layer, lets it slide or fade in, and decides what
 * going back does. The screen inside can put its own handlers into a shared ref; without them,
 * going back just hides the modal.
 */
import { memo, type ReactNode, useRef } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { getFrame, isWeb } from '@/core/config';
import { useFade } from '@/ui/hooks/animatedValues';
import { ModalLayer } from '@/ui/layers/ModalLayer';
import { Color, SCREEN_ANIMATION_DURATION } from '@/ui/tokens';
import { usePopup } from '../context';
import type { ModalScreenOptions } from '../types';
import { type BackOfScreen, ModalScreenBack } from '../useModalScreenBack';

type Props = Pick<ModalScreenOptions, 'renderModalScreen' | 'animationType' | 'transparent'>;

function Entering({ animationType = 'slide', transparent, children }: Props & { children: ReactNode }) {
  // With 'none' the value begins at its end, 1, so the screen stands in place from the first
  // frame.
  const entered = useFade(1, { from: animationType === 'none' ? 1 : 0, duration: SCREEN_ANIMATION_DURATION });
  // In a frame 800 high the screen starts 800 points down, and at 0.5 it is 400 from its place.
  const translateY = entered.interpolate({ inputRange: [0, 1], outputRange: [getFrame().height, 0] });
  const entry = animationType === 'fade' ? { opacity: entered } : { transform: [{ translateY }] };
  return (
    <Animated.View style={[styles.screen, !transparent && styles.opaque, entry]}>{children}</Animated.View>
  );
}

/** Fills the frame, the status bar's place included. A popup that opens above it does not draw it anew. */
export const ModalScreen = memo(function ModalScreen({ renderModalScreen, ...look }: Props) {
  const { hideModalScreen } = usePopup();
  // Stays null until something inside registers through `ModalScreenBack`, so it is read at the
  // time of the call.
  const own = useRef<BackOfScreen>(null);
  // Tells the screen, if it registered, and hides the modal in either case.
  const cancel = () => {
    own.current?.cancel();
    hideModalScreen();
  };
  // Hands the decision to a registered screen: here the modal is hidden directly only when there
  // is none.
  const leave = () => (own.current ? own.current.leave() : hideModalScreen());
  return (
    <ModalLayer level="modalScreen" onRequestClose={cancel} onBack={isWeb ? leave : cancel}>
      <ModalScreenBack value={own}>
        <Entering {...look}>{renderModalScreen?.()}</Entering>
      </ModalScreenBack>
    </ModalLayer>
  );
});

/**
 * The white ground is left out for a transparent screen, so what lies beneath shows through.
 */
const styles = StyleSheet.create({
  screen: { flex: 1 },
  opaque: { backgroundColor: Color.WHITE },
});
