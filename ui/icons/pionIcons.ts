import { PionTypes } from '@/core/constants/pions';
import { SquarePlateTypes } from '@/data/tiles';
import type { AppIcon, AppImage } from './entry';
import { AppIcons } from './registry';

/** The icon of each kind of pion, whole: headers take its squared variant, lists and titles the free one. */
export const PION_ICONS: Partial<Record<string, AppIcon>> = {
  [PionTypes.BRAND]: AppIcons.BRAND,
  [PionTypes.PDF]: AppIcons.DOCUMENT,
  [PionTypes.NOTE]: AppIcons.PEN,
  [PionTypes.PHOTO]: AppIcons.CAMERA,
  [PionTypes.RECEIPT]: AppIcons.RECEIPT,
  [PionTypes.TIMELINE]: AppIcons.CALENDAR,
  [PionTypes.TYPE_PLATE]: AppIcons.DATAPLATE,
  [PionTypes.URL]: AppIcons.LINK,
  [PionTypes.YOUTUBE]: AppIcons.VIDEO,
  [PionTypes.TIP]: AppIcons.TIPS,
  [PionTypes.AR_NOTE]: AppIcons.AR,
};

/** The icon in the header of a tile. */
export const SQUARE_PLATE_ICONS: Partial<Record<string, AppImage>> = {
  [SquarePlateTypes.NOTE]: AppIcons.PEN.squared,
  [SquarePlateTypes.PHOTO]: AppIcons.CAMERA.squared,
  [SquarePlateTypes.PDF]: AppIcons.DOCUMENT.squared,
  [SquarePlateTypes.RECEIPT]: AppIcons.RECEIPT.squared,
  [SquarePlateTypes.TYPE_PLATE]: AppIcons.DATAPLATE.squared,
  [SquarePlateTypes.BRAND]: AppIcons.BRAND.squared,
  [SquarePlateTypes.URL]: AppIcons.LINK.squared,
  [SquarePlateTypes.YOUTUBE]: AppIcons.VIDEO_FAT.squared,
  [SquarePlateTypes.AR_NOTE]: AppIcons.AR.squared,
  [SquarePlateTypes.TIMELINE]: AppIcons.CALENDAR_FAT.squared,
  [SquarePlateTypes.ACTION]: AppIcons.TO_DO.squared,
  [SquarePlateTypes.MULTI_ACTION]: AppIcons.TO_DO.squared,
  [SquarePlateTypes.TIP]: AppIcons.TIPS.squared,
  [SquarePlateTypes.FEED]: AppIcons.FEED.squared,
  [SquarePlateTypes.INBOX]: AppIcons.INBOX.squared,
  [SquarePlateTypes.CARD]: AppIcons.FOLDER.squared,
  [SquarePlateTypes.HOME_IMAGE]: AppIcons.FAVOURITE.squared,
};
