import { getIn, Map as ImmutableMap, List } from 'immutable';
import { createContext } from 'react';
import { showAlert } from '@/core/alerts/showAlert';
import { PionTypes } from '@/core/constants/pions';
import { DATE, getTimeString } from '@/core/dates/dates';
import { t } from '@/core/i18n/translate';
import type { ImmutableCard } from '@/data/records';
import { Color } from '@/ui/tokens';

/** What a card's content decides: its colours, its kind and what stands in for its title. */

type MaybeCard = ImmutableCard | null | undefined;

/** The two modes of the card screen's pion picker. */
export const PickerModes = { SHARE_MODE: 'SHARE_MODE', INBOX_PICKER: 'INBOX_PICKER' } as const;

/** Whether the card screen is in its light mode. */
export const ThemeContext = createContext(true);

const pionsOf = (card: MaybeCard): List<unknown> => {
  const pions = card?.get('pions');
  return List.isList(pions) ? pions : List();
};
const typeOf = (pion: unknown) => (ImmutableMap.isMap(pion) ? pion.get('type') : undefined);
const hasContent = (card: MaybeCard) => Boolean(card?.get('headerImage')) || pionsOf(card).size > 0;

// Colours

const LIGHT_FROM = 155;

/** The average colour of a card's image counts only when it is that of a photo. */
const photoColor = (card: MaybeCard) =>
  pionsOf(card).some((pion) => typeOf(pion) === PionTypes.PHOTO)
    ? (card?.getIn(['image', 'averageColor']) as string | undefined)
    : undefined;

export function isLightColor(card: MaybeCard): boolean {
  const color = photoColor(card);
  if (!color) return true;
  const channel = (start: number) => Number.parseInt(color.slice(start, start + 2), 16);
  return (299 * channel(1) + 587 * channel(3) + 114 * channel(5)) / 1000 > LIGHT_FROM;
}

type Background = {
  card?: MaybeCard;
  isNew?: boolean;
  cardImage?: { averageColor?: string | null } | ImmutableMap<string, unknown> | null;
  brightMode?: boolean;
};

export function getCardBackgroundColor({ card, isNew, cardImage, brightMode }: Background): string {
  const savedWithContent = card?.get('id') && (card.get('title') || hasContent(card));
  if (brightMode || (isNew && !savedWithContent)) return Color.NEW_CARD_BACKGROUND;
  const shownColor = getIn(cardImage ?? {}, ['averageColor']) as string | undefined;
  return photoColor(card) || shownColor || Color.NEW_CARD_BACKGROUND;
}

// Kinds

const areOfDocument = (types: unknown[]) =>
  types.includes(PionTypes.PDF) && !types.includes(PionTypes.PHOTO) && !types.includes(PionTypes.BRAND);

/** Such a card's image is drawn as a page. */
export function isDocumentCard(card: MaybeCard): boolean {
  const pions = pionsOf(card);
  return pions.every(ImmutableMap.isMap) && areOfDocument(pions.map(typeOf).toArray());
}

export function isDocumentCardJS(
  card?: { pions?: readonly ({ type?: string } | null)[] | null } | null,
): boolean {
  const pions = card?.pions;
  return Array.isArray(pions) && pions.every(Boolean) && areOfDocument(pions.map(({ type }) => type));
}

// Titles

/** A card with something in it and no title, which would be hard to find again. */
export const isCardTitleEmpty = (card: MaybeCard): boolean => !card?.get('title') && hasContent(card);

export const callEmptyTitleAlert = (onIgnore: () => void, onAddTitle: () => void) =>
  showAlert(t('card.emptyTitleAlert.title'), t('card.emptyTitleAlert.content'), [
    { text: t('card.emptyTitleAlert.ignore'), style: 'destructive', onPress: () => onIgnore() },
    { text: t('card.emptyTitleAlert.addTitle'), onPress: () => onAddTitle() },
  ]);

export const getCardTitleOrPlaceholder = (
  title: string | null | undefined,
  createdAt?: string | number,
): string => title || t('card.createdDate', { date: getTimeString(createdAt, DATE, true) });
