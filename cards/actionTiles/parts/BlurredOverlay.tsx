import type { ReactNode } from 'react';
import { Animated, Pressable, StyleSheet, View } from 'react-native';
import { Blur } from '@/ui/components/Blur';
import { useFade } from '@/ui/hooks/animatedValues';
import { ModalLayer } from '@/ui/layers/ModalLayer';
import { useFrame } from '@/ui/layers/useFrame';
import { SCREEN_ANIMATION_DURATION } from '@/ui/tokens';

type Props = {
  visible: boolean;
  /** Back, Escape or a press beside the content. */
  onClose: () => void;
  children: ReactNode;
  /** Of the blur. Text that lies on it needs a strong one. */
  strength?: number;
  testID?: string;
};

function Content({ onClose, children, strength = 14, testID }: Omit<Props, 'visible'>) {
  const { height } = useFrame();
  const translateY = useFade(0, { from: height, duration: SCREEN_ANIMATION_DURATION });
  return (
    <View testID={testID} style={StyleSheet.absoluteFill}>
      <Blur tint="light" strength={strength} />
      <Pressable accessible={false} tabIndex={-1} onPress={onClose} style={StyleSheet.absoluteFill} />
      <Animated.View style={[styles.content, { transform: [{ translateY }] }]}>{children}</Animated.View>
    </View>
  );
}

/** Slides in over the frosted screen, its content in the middle. */
export const BlurredOverlay = ({ visible, ...content }: Props) => (
  <ModalLayer visible={visible} onRequestClose={content.onClose}>
    <Content {...content} />
  </ModalLayer>
);

const styles = StyleSheet.create({
  content: { flex: 1, justifyContent: 'center', pointerEvents: 'box-none' },
});
