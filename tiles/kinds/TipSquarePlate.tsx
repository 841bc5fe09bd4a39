/*
 * Draws a tip as a square tile, with its own picture or a small icon, and on a press follows the
 * tip's payload to either a web page or a screen of the app.
 */
import { Image } from 'react-native';
import { ActionPionTypes, PionTypes } from '@/core/constants/pions';
import { openInAppBrowser } from '@/core/links';
import type { Pion } from '@/data/records';
import { openTipScreen } from '@/pions/kinds/tip/openTipScreen';
import { AppIcons } from '@/ui/icons/registry';
import { Color } from '@/ui/tokens';
import { type TileBodyProps, tileOf } from '../frame/tileOf';
import { FullPicture, getMiddleSize } from './parts/pictures';

type Tip = Pion<'tip'>;

function Body({ item: { image }, size }: TileBodyProps<Tip>) {
  // Without an address the icon takes a third of the tile's side, rounded down: 42 for a tile of
  // 128.
  if (image?.url) return <FullPicture uri={image.url} size={size} />;
  const icon = { width: getMiddleSize(size), height: getMiddleSize(size) };
  return <Image source={AppIcons.TIPS.free} style={icon} />;
}

export const TipSquarePlate = tileOf<Tip>({
  type: PionTypes.TIP,
  name: 'TipSquarePlate',
  caption: ({ title }) => title,
  Body,
  open: ({ home, payload }, { homeTitle }) => {
    // A tip without a payload matches neither case below, so a press does nothing.
    const { actionType, url, toScreen } = payload ?? {};
    if (actionType === ActionPionTypes.URL && url) void openInAppBrowser(url);
    if (actionType === ActionPionTypes.NAVIGATION && toScreen)
      openTipScreen(toScreen, { parentTitle: homeTitle, home });
  },
  look: () => ({ contentContainerStyle: { backgroundColor: Color.TIPS_BACKGROUND } }),
});
