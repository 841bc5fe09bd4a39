import { PionTypes } from '@/core/constants/pions';
import { requireRecord } from '@/core/request/epics';
import { getState } from '@/core/store/storeRef';
import { getCardTitleById } from '../cards/selectors';
import { getHomeTitleById } from '../homes/selectors';
import type { Card, Home, Pion } from '../records';

/**
 * The phone's own search finds folders and items only on iOS. Here there is nothing to keep, and callers need
 * not ask which device they are on.
 */
const nothing = (..._unused: unknown[]): void => {};

export const indexHome = nothing;
export const reIndexHome = nothing;
export const deIndexHome = nothing;
export const deleteHomeCardsFromIndex = nothing;
export const indexCard = nothing;
export const reIndexCard = nothing;
export const deIndexCard = nothing;
export const deleteCardPionsFromIndex = nothing;
export const indexPion = nothing;
export const reIndexPion = nothing;
export const deIndexPion = nothing;
export const clearSearchIndex = (): null => null;
const addToIndex = nothing;

// What the index is told of a home, a folder and an item

/** Everything under one of these, with the id of what it lies in, can be taken out of the index at once. */
export const SEARCH_DOMAINS = {
  HOMES: 'vorla:homes:',
  CARDS: 'vorla:cards:',
  PIONS: 'vorla:pions:',
} as const;

export const SEARCH_ITEM_TYPES = {
  HOME: 'home',
  CARD: 'card',
  /** The kinds of items that are entered. */
  PIONS: { BRAND: PionTypes.BRAND, NOTE: PionTypes.NOTE },
} as const;

const SEARCH_LOGO = require('@/src/images/searchLogo.png');

export type IndexEntry = {
  /** JSON, which the device gives back when the entry is tapped. */
  uniqueIdentifier: string;
  domain: string;
  title?: string | null;
  description?: string;
  keywords: (string | null | undefined)[];
  thumbnail: unknown;
};

const homeTitle = (id?: string | null) =>
  requireRecord(getHomeTitleById(getState(), id), 'The home is not stored');

export const prepareHomesForIndex = (homes: readonly Home[] = []): IndexEntry[] =>
  homes.map(({ id, title }) => ({
    uniqueIdentifier: JSON.stringify({ id, type: SEARCH_ITEM_TYPES.HOME }),
    domain: `${SEARCH_DOMAINS.HOMES}${id}`,
    title,
    keywords: ['vorla', title],
    thumbnail: SEARCH_LOGO,
  }));

export const prepareCardsForIndex = (cards: readonly Card[] = []): IndexEntry[] =>
  cards.map(({ id, title, home }) => ({
    uniqueIdentifier: JSON.stringify({ id, type: SEARCH_ITEM_TYPES.CARD }),
    domain: `${SEARCH_DOMAINS.CARDS}${home}`,
    title,
    description: homeTitle(home),
    keywords: [title],
    thumbnail: SEARCH_LOGO,
  }));

const isIndexed = ({ type }: Pion) => type === PionTypes.BRAND || type === PionTypes.NOTE;

export const preparePionsForIndex = (pions: readonly Pion[] = []): IndexEntry[] =>
  pions.filter(isIndexed).map(({ id, card, home, type, title, brand }) => ({
    uniqueIdentifier: JSON.stringify({ id, card, home, type }),
    domain: `${SEARCH_DOMAINS.PIONS}${card}`,
    title: type === PionTypes.BRAND ? brand : title || `${type} pion`,
    description: `${homeTitle(home)} - ${getCardTitleById(getState(), card) ?? ''}`,
    keywords: [title],
    thumbnail: SEARCH_LOGO,
  }));

type Records = { homes?: readonly Home[]; cards?: readonly Card[]; pions?: readonly Pion[] };

/** Makes the whole index anew. What goes wrong here must not disturb the caller. */
export function indexItems({ homes, cards, pions }: Records): void {
  clearSearchIndex();
  try {
    addToIndex([
      ...prepareHomesForIndex(homes),
      ...prepareCardsForIndex(cards),
      ...preparePionsForIndex(pions),
    ]);
  } catch {
    // Something lies in a home that is not stored: the index stays empty until it is made again.
  }
}
