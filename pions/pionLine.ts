/*
 * Maps a pion to what a plain page needs to list it: a title, a date, an icon and a press handler.
 * The handler is chosen while the line is built, by the pion's type first and its address second,
 * but it navigates only when pressed.
 */
import { PionTypes } from '@/core/constants/pions';
import { formattedDateString } from '@/core/dates/dates';
import { t } from '@/core/i18n/translate';
import { toImmutable } from '@/core/immutable';
import { openInAppBrowser } from '@/core/links';
import type { ScreenNavigation } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import type { Pion } from '@/data/records';
import { PION_ICONS } from '@/ui/icons/pionIcons';
import type { Line } from '@/ui/plainPage/PlainLine';

type PionScreen = 'Note' | 'Photo' | 'PDF' | 'Brand' | 'Receipt' | 'CaptureContentScreen' | 'ARNote';

/** The screen that opens an item of this type. */
export const PION_SCREENS: Partial<Record<string, PionScreen>> = {
  [PionTypes.NOTE]: RouteNames.NOTE,
  [PionTypes.PHOTO]: RouteNames.PHOTO,
  [PionTypes.PDF]: RouteNames.PDF,
  [PionTypes.BRAND]: RouteNames.BRAND,
  [PionTypes.RECEIPT]: RouteNames.RECEIPT,
  [PionTypes.TYPE_PLATE]: RouteNames.CAPTURE_CONTENT_SCREEN,
  [PionTypes.AR_NOTE]: RouteNames.AR_NOTE,
};

/**
 * The first text that is not empty wins, so brand and model serve only when the four names before
 * them are missing. With a brand alone, the filter avoids a stray space.
 */
export const pionTitle = (pion: Pion): string =>
  pion.eventTitle ||
  pion.documentName ||
  pion.urlTitle ||
  pion.title ||
  [pion.brand, pion.model].filter(Boolean).join(' ') ||
  t('squarePlates.untitled');

function opener(pion: Pion, navigation: ScreenNavigation) {
  const screen = PION_SCREENS[pion.type];
  // A function, so that the pion is converted on a press and not for each line that is built.
  const params = () => ({
    id: pion.id,
    pionId: pion.id,
    cardId: pion.card,
    pion: toImmutable(pion),
  });
  if (screen) return () => navigation.navigate(screen, params());
  const address = pion.url || pion.file?.url;
  // With neither a screen nor an address the line gets no handler.
  return address ? () => void openInAppBrowser(address) : undefined;
}

/** An item as a line of a plain page. It opens the item's screen, or the page that it links to. */
export const pionLine = (pion: Pion, navigation: ScreenNavigation): Line => ({
  id: pion.id,
  title: pionTitle(pion),
  value: pion.createdAt && formattedDateString(pion.createdAt),
  icon: PION_ICONS[pion.type]?.squared,
  onPress: opener(pion, navigation),
});
