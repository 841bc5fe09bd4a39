/*
 * Keeps a modal layer shown for a while after its owner has hidden it, so that the fade out can be
 * seen. `visible` drives the opacity, and the delayed `isShown` drives the layer.
 */
import { type ReactNode, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { useFade } from '@/ui/hooks/animatedValues';
import { useTimeout } from '@/ui/hooks/useTimeout';
import { ModalLayer } from '@/ui/layers/ModalLayer';
import { SCREEN_ANIMATION_DURATION } from '@/ui/tokens';

type Props = { visible: boolean; onRequestClose: () => void; children: ReactNode };

function Fading({ visible, onFaded, children }: Omit<Props, 'onRequestClose'> & { onFaded: () => void }) {
  const opacity = useFade(visible ? 1 : 0, { from: 0, duration: SCREEN_ANIMATION_DURATION });
  // The wait is as long as the fade: if it were shorter, the content would vanish half faded.
  useTimeout(onFaded, visible ? null : SCREEN_ANIMATION_DURATION);
  return <Animated.View style={[StyleSheet.absoluteFill, { opacity }]}>{children}</Animated.View>;
}

/** Covers the whole frame. It fades in, and its content stays until it has faded out. */
export function FadingLayer({ visible, onRequestClose, children }: Props) {
  const [isShown, setShown] = useState(visible);
  // Set while rendering, so React starts over with the layer shown. The check on `isShown` keeps
  // this from looping.
  if (visible && !isShown) setShown(true);
  return (
    <ModalLayer visible={isShown} onRequestClose={onRequestClose}>
      <Fading visible={visible} onFaded={() => setShown(false)}>
        {children}
      </Fading>
    </ModalLayer>
  );
}
