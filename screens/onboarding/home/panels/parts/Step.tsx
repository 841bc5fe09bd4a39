import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { FadeableView } from '@/auth/kit/FadeableView';
import { HORIZONTAL_PADDINGS } from '@/auth/kit/styles';
import { Color, FontStyle, WORDS_OVER_PICTURE } from '@/ui/tokens';

/** Between the parts of a step. */
export const STEP_AIR = 40;

const PICTURE_SHADE = [Color.TRANSPARENT_GRADIENT, Color.TRANSPARENT_BLACK, Color.BLACK(90)] as const;
const SHADE_STOPS = [0, 0.5, 0.8] as const;

type Props = {
  visible: boolean;
  /** Between the picture of the street and the texts. */
  ground?: ReactNode;
  children: ReactNode;
  testID?: string;
};

/** One step over the whole window. Its content stands at the bottom, and scrolls where the screen is too small. */
export const Step = ({ visible, ground, children, testID }: Props) => (
  <FadeableView visible={visible} testID={testID} style={StyleSheet.absoluteFill}>
    {ground}
    <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
      {children}
    </ScrollView>
  </FadeableView>
);

/** Leaves the upper half of the picture clear, and lets light texts be read on the lower one. */
export const PictureShade = () => (
  <LinearGradient colors={PICTURE_SHADE} locations={SHADE_STOPS} style={StyleSheet.absoluteFill} />
);

type TitleProps = {
  /** A smaller line before the title, and one after it. */
  lead: string;
  title?: string;
  end?: string;
  /** Over a dark ground. */
  light?: boolean;
};

export function StepTitle({ lead, title, end, light = false }: TitleProps) {
  const small = [styles.line, light && styles.lightLine];
  return (
    <View style={styles.title}>
      <Text allowFontScaling={false} style={small}>
        {lead}
      </Text>
      {title ? (
        <Text role="heading" allowFontScaling={false} style={[styles.name, light && styles.lightName]}>
          {title}
        </Text>
      ) : null}
      {end && (
        <Text allowFontScaling={false} style={small}>
          {end}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, justifyContent: 'flex-end' },
  title: { paddingHorizontal: HORIZONTAL_PADDINGS, marginBottom: STEP_AIR },
  line: { ...FontStyle.TITLE_NORMAL, color: Color.BLACK(80), textAlign: 'center' },
  lightLine: { ...WORDS_OVER_PICTURE, color: Color.WHITE_80 },
  name: { ...FontStyle.TITLE_BIG, color: Color.BLACK(80), textAlign: 'center' },
  lightName: { ...WORDS_OVER_PICTURE, color: Color.WHITE },
});
