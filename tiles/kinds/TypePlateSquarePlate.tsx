/*
 * Draws the photo of a type plate as a square tile, turned as the item says, and opens it on the
 * capture screen.
 */
import { View } from 'react-native';
import { PionTypes } from '@/core/constants/pions';
import { getLocalizedDateString } from '@/core/dates/dates';
import { RouteNames } from '@/core/routeNames';
import type { Pion } from '@/data/records';
import { type TileBodyProps, tileOf } from '../frame/tileOf';
import { FullPicture, Uploading } from './parts/pictures';

type Plate = Pion<'typePlate'>;

function Body({ item: { photo, rotation }, size }: TileBodyProps<Plate>) {
  // An item without a photo is drawn like one whose photo is still uploading, as neither has a
  // picture to show.
  if (!photo || photo.uploading) return <Uploading size={size} />;
  return (
    <View style={{ transform: [{ rotate: `${rotation ?? 0}deg` }] }}>
      <FullPicture uri={photo.mediumUrl} size={size} />
    </View>
  );
}

export const TypePlateSquarePlate = tileOf<Plate>({
  type: PionTypes.TYPE_PLATE,
  name: 'TypePlateSquarePlate',
  // An empty title also gives way to the date, which ?? would not do.
  caption: ({ title, createdAt }) => title || getLocalizedDateString(createdAt),
  Body,
  open: (item, { navigation, homeTitle, pion }) => {
    // The screen is there to show the photo, so without one the press ends here.
    if (!item.photo) return;
    navigation.push(RouteNames.CAPTURE_CONTENT_SCREEN, {
      cardId: item.card,
      pionId: item.id,
      title: homeTitle,
      parentTitle: homeTitle,
      pion,
    });
  },
});
