/*
 * Makes the tile of an AR note, which can hold several notes of one scene. The first note gives
 * the picture and is the one a press opens at, while the caption counts them all when there is no
 * title.
 */
import { PionTypes } from '@/core/constants/pions';
import { t } from '@/core/i18n/translate';
import { RouteNames } from '@/core/routeNames';
import { sceneNotes } from '@/data/pions/sceneNotes';
import type { Pion } from '@/data/records';
import { type TileBodyProps, tileOf } from '../frame/tileOf';
import { FullPicture } from './parts/pictures';

type ARNote = Pion<'arNote'>;

function Body({ item, size }: TileBodyProps<ARNote>) {
  // Without notes the address is undefined. An empty `mediumUrl` falls through to the small one.
  const image = sceneNotes(item)[0]?.image;
  return <FullPicture uri={image?.mediumUrl || image?.smallUrl} size={size} />;
}

export const ARNoteSquarePlate = tileOf<ARNote>({
  type: PionTypes.AR_NOTE,
  name: 'ARNoteSquarePlate',
  // With 3 notes the key is `arNotes`; with 1, and also with 0, it is `arNote`.
  caption: (item) => {
    const count = sceneNotes(item).length;
    return item.title || t(`squarePlates.${count > 1 ? 'arNotes' : 'arNote'}`, { count });
  },
  Body,
  open: (item, { navigation, homeTitle, pion }) =>
    navigation.navigate(RouteNames.AR_CAROUSEL, {
      cardId: item.card,
      title: homeTitle,
      pion,
      id: item.id,
      noteId: sceneNotes(item)[0]?.noteAnchorId,
    }),
});
