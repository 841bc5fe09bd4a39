/*
 * Makes the tile of an item that holds photos. The first photo fills the square, and when there
 * are more, their number is laid over it.
 */
import { StyleSheet, Text } from 'react-native';
import { PionTypes } from '@/core/constants/pions';
import { getLocalizedDateString } from '@/core/dates/dates';
import { RouteNames } from '@/core/routeNames';
import type { Pion } from '@/data/records';
import { Color, FontStyle, Padding } from '@/ui/tokens';
import { type TileBodyProps, tileOf } from '../frame/tileOf';
import { FullPicture, Layer } from './parts/pictures';

type Photos = Pion<'photo'>;

/** The number grows with the tile. */
function getNumberStyle(size: number) {
  // At a size of 160 the tile adds 20 - 10 = 10 to the title's font size; below 80 it takes some
  // away.
  const fontSize = FontStyle.TITLE_HUGE.fontSize + Math.floor(size / 8) - 10;
  return { fontSize, lineHeight: Math.floor(fontSize * 2.5) };
}

function Body({ item: { photos }, size }: TileBodyProps<Photos>) {
  // A missing list counts as 0. The number is drawn from 2 on, without the system's font scaling,
  // since its size is already fitted to the tile.
  const count = photos?.length ?? 0;
  return (
    <>
      <FullPicture uri={photos?.[0]?.mediumUrl} size={size} />
      {count > 1 && (
        <Layer size={size}>
          <Text allowFontScaling={false} style={[styles.number, getNumberStyle(size)]}>
            {count}
          </Text>
        </Layer>
      )}
    </>
  );
}

export const PhotoSquarePlate = tileOf<Photos>({
  type: PionTypes.PHOTO,
  name: 'PhotoSquarePlate',
  caption: ({ title, createdAt }) => title || getLocalizedDateString(createdAt),
  Body,
  // `photoId` is null: the route names no single photo, though the tile shows the first.
  open: (item, { navigation, homeTitle, pion }) =>
    navigation.push(RouteNames.PHOTO, {
      cardId: item.card,
      id: item.id,
      title: homeTitle,
      pion,
      pionType: item.type,
      photoId: null,
    }),
});

/**
 * Only the family is taken from the title's font, as `getNumberStyle` sets the size and line
 * height.
 */
const styles = StyleSheet.create({
  number: {
    fontFamily: FontStyle.TITLE_HUGE.fontFamily,
    color: Color.WHITE,
    paddingHorizontal: Padding.MEDIUM,
    textShadowColor: Color.BLACK(40),
    textShadowOffset: { width: 0, height: 2 },
    textShadowRadius: 1,
  },
});
