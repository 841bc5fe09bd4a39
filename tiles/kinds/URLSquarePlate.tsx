/*
 * Draws a saved link as a square tile, with the best picture at hand: the preview over the whole
 * tile, else the site's favicon, else a globe, both small in the middle.
 */
import { Image } from 'react-native';
import { PionTypes } from '@/core/constants/pions';
import { getLinkHostName, isURL } from '@/core/links';
import type { Pion } from '@/data/records';
import { CachedImage } from '@/ui/components/CachedImage';
import { openPage } from '@/ui/device/openPage';
import { AppIcons } from '@/ui/icons/registry';
import { type TileBodyProps, tileOf } from '../frame/tileOf';
import { FullPicture, getMiddleSize } from './parts/pictures';

type Link = Pion<'url'>;

function Body({ item: { preview, favicon }, size }: TileBodyProps<Link>) {
  if (preview) return <FullPicture uri={preview} size={size} />;
  const icon = { width: getMiddleSize(size), height: getMiddleSize(size) };
  return favicon ? (
    <CachedImage source={{ uri: favicon }} contentFit="cover" priority="low" style={icon} />
  ) : (
    <Image source={AppIcons.GLOBE.free} style={icon} />
  );
}

export const URLSquarePlate = tileOf<Link>({
  type: PionTypes.URL,
  name: 'URLSquarePlate',
  // The filter drops a missing title or host, so no empty line is left.
  caption: ({ url, urlTitle }) => [urlTitle, url && getLinkHostName(url)].filter(Boolean).join('\n'),
  Body,
  open: ({ url }) => {
    const address = url?.trim();
    // Text that is no address, such as "a note", can be stored as a link; it is drawn but does not
    // open.
    if (address && isURL(address)) void openPage(address);
  },
});
