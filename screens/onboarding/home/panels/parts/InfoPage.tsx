/*
 * Lays a title, a text and the caller's buttons over the whole window in a modal layer. InfoPage
 * controls visibility and closing, while the inner Page fades in and draws the content.
 */
import type { ReactNode } from 'react';
import { Animated, ScrollView, StyleSheet, Text, View } from 'react-native';
import { HORIZONTAL_PADDINGS } from '@/auth/kit/styles';
import { useFade } from '@/ui/hooks/animatedValues';
import { ModalLayer } from '@/ui/layers/ModalLayer';
import { Color, FontStyle, Padding, SCREEN_ANIMATION_DURATION } from '@/ui/tokens';

type Props = {
  visible: boolean;
  title: string;
  text: string;
  /**
   * Only a request: the page stays for as long as `visible` is true.
   */
  onClose: () => void;
  /** The buttons. */
  children: ReactNode;
};

/**
 * Kept apart because its fade starts on mounting. HomeTypePicker renders InfoPage while it is
 * still hidden, so a fade held there could be over before the page opens.
 */
function Page({ title, text, children }: Pick<Props, 'title' | 'text' | 'children'>) {
  const opacity = useFade(1, { from: 0, duration: SCREEN_ANIMATION_DURATION });
  return (
    <Animated.View style={[styles.page, { opacity }]}>
      <ScrollView contentContainerStyle={styles.content}>
        <View style={styles.texts}>
          <Text role="heading" style={styles.title}>
            {title}
          </Text>
          <Text style={styles.text}>{text}</Text>
        </View>
        {children}
      </ScrollView>
    </Animated.View>
  );
}

/** A few words over the whole window. */
export const InfoPage = ({ visible, onClose, ...page }: Props) => (
  <ModalLayer visible={visible} level="modalScreen" onRequestClose={onClose}>
    <Page {...page} />
  </ModalLayer>
);

/**
 * The content fills at least the window and the texts take the spare height, which centres them
 * and pushes the buttons to the bottom. Longer texts make the content grow and scroll.
 */
const styles = StyleSheet.create({
  page: { ...StyleSheet.absoluteFill, backgroundColor: Color.GRAY_1 },
  content: { flexGrow: 1 },
  texts: {
    flexGrow: 1,
    justifyContent: 'center',
    gap: 2 * Padding.MEDIUM,
    paddingHorizontal: HORIZONTAL_PADDINGS,
    paddingVertical: 2 * Padding.MEDIUM,
  },
  title: { ...FontStyle.TITLE_BIG, color: Color.BLACK(80), textAlign: 'center' },
  text: { ...FontStyle.TEXT_BIG, color: Color.BLACK(80), textAlign: 'center' },
});
