/*
 * Makes the tile of a note. The start of its text is drawn in the square, cut to a number of lines
 * that depends on the tile and on the system's font size, and a press opens the note.
 */
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { PionTypes } from '@/core/constants/pions';
import { getLocalizedDateString } from '@/core/dates/dates';
import { RouteNames } from '@/core/routeNames';
import type { Pion } from '@/data/records';
import { Color, FontStyle, Padding } from '@/ui/tokens';
import { belowHeader, getTextLines, TILE_FONT_SCALE } from '../frame/measures';
import { type TileBodyProps, tileOf } from '../frame/tileOf';

type Note = Pion<'note'>;

function Body({ item, size }: TileBodyProps<Note>) {
  // The hook draws the tile again when the user changes the font size, so the line count keeps up
  // with the letters.
  const { fontScale } = useWindowDimensions();
  return (
    <View style={styles.body}>
      <Text
        numberOfLines={getTextLines(size, fontScale)}
        maxFontSizeMultiplier={TILE_FONT_SCALE}
        style={styles.text}
      >
        {item.content}
      </Text>
    </View>
  );
}

export const NoteSquarePlate = tileOf<Note>({
  type: PionTypes.NOTE,
  name: 'NoteSquarePlate',
  // An empty title counts as none, and the date steps in.
  caption: ({ title, createdAt }) => title || getLocalizedDateString(createdAt),
  Body,
  open: (item, { navigation, pion }) =>
    navigation.push(RouteNames.NOTE, { cardId: item.card, id: item.id, pion }),
  look: () => ({ contentContainerStyle: [belowHeader, styles.square] }),
});

/**
 * `body` stretches over the square, so even a short text begins at its top left.
 */
const styles = StyleSheet.create({
  square: { paddingBottom: Padding.SMALL },
  body: {
    flex: 1,
    alignSelf: 'stretch',
    paddingTop: Padding.SMALL + Padding.MINIMAL,
    paddingHorizontal: Padding.SMALL,
  },
  text: { ...FontStyle.TEXT_SMALL, color: Color.BLACK(100) },
});
