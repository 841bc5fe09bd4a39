/*
 * Lays a blurred, dark shade over its parent, with a title, an optional picture and a text at the
 * top and the caller's buttons at the bottom. All but the shade lies in a scroll view, so it stays
 * reachable on a low screen.
 */
import type { ReactNode } from 'react';
import { ScrollView, type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native';
import { Blur } from '@/ui/components/Blur';
import { useSystemBar } from '@/ui/hooks/useSystemBar';
import { Color, FontStyle } from '@/ui/tokens';

type Props = {
  title: string;
  text: string;
  /** The room above the title. */
  top: number;
  /** Between the title and the text. */
  picture?: ReactNode;
  /**
   * Applied last, so it overrides the look of the text; the title is not affected.
   */
  textStyle?: StyleProp<TextStyle>;
  /** The buttons at the bottom. */
  children: ReactNode;
};

/** Covers a camera and explains it, before it is first used. */
export function IntroOverlay({ title, text, top, picture, textStyle, children }: Props) {
  // Added to the bottom padding, to keep the buttons clear of the system bar: a bar of 34 gives 56
  // + 34 = 90.
  const systemBar = useSystemBar();
  return (
    <View style={styles.overlay}>
      <Blur tint="dark" strength={3} />
      <ScrollView
        contentContainerStyle={[styles.content, { paddingTop: top, paddingBottom: BOTTOM + systemBar }]}
      >
        <View style={styles.upper}>
          <Text role="heading" allowFontScaling={false} style={[styles.words, FontStyle.TITLE_HUGE]}>
            {title}
          </Text>
          {picture}
          <Text
            allowFontScaling={false}
            style={[styles.words, styles.text, FontStyle.TITLE_MEDIUM, textStyle]}
          >
            {text}
          </Text>
        </View>
        <View style={styles.buttons}>{children}</View>
      </ScrollView>
    </View>
  );
}

const BOTTOM = 56;

/**
 * `flexGrow` stretches the content to the screen's height, and `space-between` then pushes the
 * buttons down. When there is no height to spare, their `marginTop` still keeps them 24 from the
 * text.
 */
const styles = StyleSheet.create({
  overlay: { ...StyleSheet.absoluteFill, backgroundColor: Color.BLACK(85) },
  content: { flexGrow: 1, alignItems: 'center', justifyContent: 'space-between' },
  upper: { width: '100%', alignItems: 'center' },
  words: { color: Color.WHITE, textAlign: 'center' },
  text: { marginHorizontal: 24 },
  buttons: { width: 296, marginTop: 24, gap: 24 },
});
