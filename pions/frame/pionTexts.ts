import { type PionType, PionTypes } from '@/core/constants/pions';
import { t } from '@/core/i18n/translate';
import type { Pion } from '@/data/records';

/** Stands between two facts in an item's text, with a blank on each side. */
export const DOT_SYMBOL = '•';

/** What an item goes by in a list of many kinds. */
export const pionTitle = (pion: Pion): string =>
  pion.eventTitle ||
  pion.documentName ||
  pion.urlTitle ||
  pion.title ||
  [pion.brand, pion.model].filter(Boolean).join(' ') ||
  t('squarePlates.untitled');

/** What a kind of item is called: "Note", "Images". Those that have no frame have no name. */
export function getPionTypeName(type: PionType): string {
  if (type === PionTypes.TIP) return t('pion.tip.title');
  if (type === PionTypes.CARD || type === PionTypes.PENDING || type === PionTypes.ACTION) return '';
  return t(`pion.pionHeaderTitles.${type}`);
}
