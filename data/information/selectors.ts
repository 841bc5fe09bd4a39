/*
 * Reads the loose pions and the tab settings of a home out of the `information` slice. Lists, tabs
 * and views fall back to shared constants for a home that has none stored. Pions come out as plain
 * objects, except from `getCardlessPionById`, which hands out the immutable map.
 */
import { EMPTY_ARRAY } from '@/core/constants/empty';
import { toPlain } from '@/core/immutable';
import type { RootState } from '@/core/store/types';
import { hasId } from '../entries';
import { DEFAULT_SHORTCUTS, defaultShortcutSorting } from '../filesTab';
import type { ImmutablePion, Pion, viewSelectorType } from '../records';
import { DEFAULT_SQUARE_PLATE_STEP } from '../tiles';
import type { Shortcut } from './actions';

type Id = string | null | undefined;

const view = (state: RootState) => state.getIn(['information', 'view']);
const cardlessByHome = (state: RootState) => state.getIn(['information', 'data', 'cardlessPions']);
/**
 * The cast is for the compiler alone: a null or undefined id finds no list, as homes are keyed by
 * strings.
 */
const cardlessPions = (state: RootState, homeId: Id) => cardlessByHome(state).get(homeId as string);

// Items that lie in no folder

export const getHomeCardlessPions = (state: RootState, homeId: Id): Pion[] =>
  toPlain(cardlessPions(state, homeId)) ?? EMPTY_ARRAY;

/**
 * The size is read off the immutable list, with no need to convert its pions.
 */
export const getHomeCardlessPionsCount = (state: RootState, homeId: Id): number =>
  cardlessPions(state, homeId)?.size ?? 0;

export const getCardlessPionById = (state: RootState, homeId: Id, id: Id): ImmutablePion | undefined =>
  cardlessPions(state, homeId)?.find(hasId(id));

export const getHomeCardlessPionById = (state: RootState, homeId: Id, id: Id): Pion | undefined =>
  toPlain(getCardlessPionById(state, homeId, id));

/**
 * Searches the lists of all homes, for callers that know just the pion; null means that it lies in
 * none of them.
 */
export const getHomeOfCardlessPion = (state: RootState, pionId: string): string | null =>
  cardlessByHome(state).findKey((pions) => pions.some(hasId(pionId))) ?? null;

// The pages of the Files tab

/** Until the person has said so, the kinds that the home has are shown. */
export const isShortcutShown = ({ active, count, cardlessCount, title }: Shortcut): boolean =>
  active ?? Boolean(count || cardlessCount || DEFAULT_SHORTCUTS.includes(title));

/**
 * Built once, so a home without stored tabs gets the same array at each call and does not seem
 * changed.
 */
const FIRST_SHORTCUTS: Shortcut[] = DEFAULT_SHORTCUTS.map((title) => ({ title, active: true }));

export const getInformationShortcuts = (state: RootState, homeId: Id): Shortcut[] =>
  toPlain(view(state).getIn(['shortcuts', homeId])) ?? FIRST_SHORTCUTS;

export const getViewSelectorsByType = (state: RootState, homeId: Id, pionType: string): viewSelectorType =>
  toPlain(view(state).getIn(['viewSelectors', homeId, pionType])) ?? defaultShortcutSorting;

/** The step of tile size that was chosen for a section of one kind of item. */
export const getShortcutPlatesSize = (
  state: RootState,
  homeId: Id,
  pionType: string,
  sectionId: string,
): number =>
  view(state).getIn(['sectionPlatesSize', homeId, pionType, sectionId]) ?? DEFAULT_SQUARE_PLATE_STEP;
