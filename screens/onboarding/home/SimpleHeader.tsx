/*
 * Lays a white back arrow and a centred one-line title absolutely over the page, so the content
 * beneath keeps its whole height. The row takes its width from the frame, and two side boxes of
 * equal width hold the title in the middle.
 */
import { StyleSheet, Text, View } from 'react-native';
import { t } from '@/core/i18n/translate';
import { IconButton } from '@/ui/buttons/IconButton';
import { useStatusBarStyle } from '@/ui/hooks/useStatusBarStyle';
import { useFrame } from '@/ui/layers/useFrame';
import { Color, FontFamily } from '@/ui/tokens';

const TOP = 30;
const MARGIN = 8;
/**
 * Both sides get this width although only the left one holds a button. Without the empty right
 * side the title would sit 50 points too far right. In a frame 390 wide the row is 390 - 16 = 374,
 * which leaves 174 for the title.
 */
const SIDE = 100;
const BUTTON = 32;
const GLYPH = 16;

/**
 * goBack is handed over unbound as the press handler, so it must work without its object as
 * `this`.
 */
type Props = { title: string; navigation: { goBack: () => void }; testID?: string };

/** A see-through bar with a title and a way back, for a page over a dark picture. */
export function SimpleHeader({ title, navigation, testID = 'SimpleHeader' }: Props) {
  const { width } = useFrame();
  useStatusBarStyle('light-content');
  return (
    <View testID={testID} style={styles.bar}>
      <View style={[styles.row, { width: width - 2 * MARGIN }]}>
        <View style={styles.side}>
          <IconButton
            iconName="chevron-left"
            accessibilityLabel={t('header.back')}
            testID="BackButton"
            iconSize={GLYPH}
            diameter={BUTTON}
            color={Color.WHITE}
            onPress={navigation.goBack}
          />
        </View>
        <Text numberOfLines={1} role="heading" style={styles.title}>
          {title}
        </Text>
        <View style={styles.side} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { position: 'absolute', top: TOP, left: 0, right: 0, zIndex: 1, alignItems: 'center' },
  row: { flexDirection: 'row', alignItems: 'center', borderRadius: 6 },
  side: { width: SIDE, alignItems: 'flex-start' },
  title: {
    flex: 1,
    textAlign: 'center',
    fontFamily: FontFamily.SF_UI_DISPLAY_SEMI_BOLD,
    fontSize: 16,
    letterSpacing: 1.14,
    color: Color.WHITE,
  },
});
