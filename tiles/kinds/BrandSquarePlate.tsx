/*
 * Makes the tile of a product. Its photo fills the square, or a box icon is drawn when there is no
 * address to load, and a press opens the product's screen.
 */
import { Image } from 'react-native';
import { PionTypes } from '@/core/constants/pions';
import { RouteNames } from '@/core/routeNames';
import { STATUS } from '@/data/pions/actionTypes';
import type { Pion } from '@/data/records';
import { isSmallPlateSize } from '@/data/tiles';
import { DOT_SYMBOL } from '@/pions/frame/pionTexts';
import { AppIcons } from '@/ui/icons/registry';
import { type TileBodyProps, tileOf } from '../frame/tileOf';
import { FullPicture, getMiddleSize } from './parts/pictures';

type Product = Pion<'brand'>;

function Body({ item: { productPhoto }, size }: TileBodyProps<Product>) {
  // A pending photo uses its small address on a tile of any size; otherwise the size of the tile
  // decides.
  const isSmall = productPhoto?.status === STATUS.PENDING || isSmallPlateSize(size);
  const uri = isSmall ? productPhoto?.smallUrl : productPhoto?.mediumUrl;
  const icon = { width: getMiddleSize(size), height: getMiddleSize(size) };
  return uri ? <FullPicture uri={uri} size={size} /> : <Image source={AppIcons.BOX.free} style={icon} />;
}

export const BrandSquarePlate = tileOf<Product>({
  type: PionTypes.BRAND,
  name: 'BrandSquarePlate',
  // Empty parts are dropped before each join, so no stray dot or line break remains. Title "Oven"
  // and model "200" without a brand give "Oven" above "200".
  caption: ({ title, brand, model, productInfo }) =>
    [title, [brand, model, productInfo].filter(Boolean).join(` ${DOT_SYMBOL} `)].filter(Boolean).join('\n'),
  Body,
  open: (item, { navigation, homeTitle, pion }) =>
    navigation.push(RouteNames.BRAND, {
      cardId: item.card,
      title: homeTitle,
      id: item.id,
      pion,
    }),
});
