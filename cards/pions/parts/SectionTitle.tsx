/*
 * Draws the heading of a section in capitals, and shares its top margin so that strips without
 * such a heading can keep the same distance.
 */
import { StyleSheet, Text } from 'react-native';
import { Color, FontStyle, Padding } from '@/ui/tokens';

/**
 * Also used by `SuggestionsListContainer`, so a change here moves that strip too.
 */
export const SECTION_MARGIN = 7 * Padding.SMALL + Padding.TINY;

export const SectionTitle = ({ title, isLightMode }: { title: string; isLightMode: boolean }) => (
  <Text role="heading" style={[styles.title, { color: isLightMode ? Color.BLACK_60 : Color.WHITE_60 }]}>
    {title.toUpperCase()}
  </Text>
);

const styles = StyleSheet.create({
  title: {
    ...FontStyle.CAPS_BIG,
    marginTop: SECTION_MARGIN,
    marginBottom: Padding.TINY,
    marginHorizontal: 2 * Padding.SMALL,
  },
});
