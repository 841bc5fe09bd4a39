import { ActionPionTypes, PionTypes } from '@/core/constants/pions';
import { openInAppBrowser } from '@/core/links';
import { NavigationService } from '@/core/navigation/NavigationService';
import { RouteActions } from '@/core/navigation/RouteActions';
import { RouteNames } from '@/core/routeNames';
import type { Pion } from '@/data/records';
import { Color } from '@/ui/tokens';
import { type TileBodyProps, tileOf } from '../frame/tileOf';
import { FullPicture } from './parts/pictures';

type Tip = Pion<'tip'>;

const Body = ({ item: { image }, size }: TileBodyProps<Tip>) => <FullPicture uri={image?.url} size={size} />;

/** Where the tip leads: to a new folder in the tip's own home, or to a screen that needs no parameters. */
const actionFor = ({ home, payload }: Tip, homeTitle: string) =>
  payload?.toScreen === RouteNames.ADD
    ? RouteActions.push(RouteNames.CARD, { id: null, parentTitle: homeTitle, tags: [], home })
    : RouteActions.navigate(payload?.toScreen as typeof RouteNames.SEARCH);

export const TipSquarePlate = tileOf<Tip>({
  type: PionTypes.TIP,
  name: 'TipSquarePlate',
  caption: ({ title }) => title,
  Body,
  open: (item, { homeTitle }) => {
    const { actionType, url, toScreen } = item.payload ?? {};
    if (actionType === ActionPionTypes.URL && url) void openInAppBrowser(url);
    if (actionType === ActionPionTypes.NAVIGATION && toScreen) {
      setTimeout(() => NavigationService.dispatch(actionFor(item, homeTitle)));
    }
  },
  look: () => ({ contentContainerStyle: { backgroundColor: Color.TIPS_BACKGROUND } }),
});
