import { ActionPionTypes, PionTypes } from '@/core/constants/pions';
import { openInAppBrowser } from '@/core/links';
import type { Pion } from '@/data/records';
import { openTipScreen } from '@/pions/kinds/tip/openTipScreen';
import { Color } from '@/ui/tokens';
import { type TileBodyProps, tileOf } from '../frame/tileOf';
import { FullPicture } from './parts/pictures';

type Tip = Pion<'tip'>;

const Body = ({ item: { image }, size }: TileBodyProps<Tip>) => <FullPicture uri={image?.url} size={size} />;

export const TipSquarePlate = tileOf<Tip>({
  type: PionTypes.TIP,
  name: 'TipSquarePlate',
  caption: ({ title }) => title,
  Body,
  open: ({ home, payload }, { homeTitle }) => {
    const { actionType, url, toScreen } = payload ?? {};
    if (actionType === ActionPionTypes.URL && url) void openInAppBrowser(url);
    if (actionType === ActionPionTypes.NAVIGATION && toScreen)
      openTipScreen(toScreen, { parentTitle: homeTitle, home });
  },
  look: () => ({ contentContainerStyle: { backgroundColor: Color.TIPS_BACKGROUND } }),
});
