/*
 * Makes the tile of a folder, with the folder's picture across the whole square. A press opens the
 * folder and passes on its title and picture details.
 */
import { PionTypes } from '@/core/constants/pions';
import { RouteNames } from '@/core/routeNames';
import type { Card } from '@/data/records';
import { getCardTitleOrPlaceholder } from '@/ui/looks/cardLook';
import { getGenericPlateStyle } from '@/ui/looks/tileSizes';
import { CardPicture } from '@/ui/media/CardPicture';
import { type TileBodyProps, tileOf } from '../frame/tileOf';

function Body({ item: card, size }: TileBodyProps<Card>) {
  // Sizes both the container and the image. In the container the later entry wins, so the margin
  // there is zero.
  const square = getGenericPlateStyle(size);
  return (
    <CardPicture
      card={card}
      containerStyle={[square, { marginBottom: 0, overflow: 'hidden' }]}
      imageStyle={square}
    />
  );
}

export const CardSquarePlate = tileOf<Card>({
  type: PionTypes.CARD,
  name: 'CardSquarePlate',
  caption: ({ title, createdAt }) => getCardTitleOrPlaceholder(title, createdAt),
  Body,
  open: ({ id, title, home, image }, { navigation }) =>
    navigation.navigate(RouteNames.CARD, {
      id,
      title,
      home,
      cardImage: image ? { uri: image.mediumUrl, averageColor: image.averageColor } : null,
    }),
  // The look is spread after the default tag text, so this empty string replaces it.
  look: () => ({ tagText: '' }),
});
