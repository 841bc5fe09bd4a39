import { EMPTY_ARRAY } from '@/core/constants/empty';
import { selectByValue } from '@/core/memo';
import type { RootState } from '@/core/store/types';
import type { Pion } from '../records';
import { DEFAULT_SQUARE_PLATE_STEP } from '../tiles';

const cardlessPions = (state: RootState, homeId: string | null | undefined) =>
  state.getIn(['information', 'data', 'cardlessPions', homeId]);

/** A home's items that lie in no folder. */
export const getHomeCardlessPions = selectByValue(
  [cardlessPions],
  (pions): Pion[] => (pions?.toJS() as Pion[] | undefined) ?? EMPTY_ARRAY,
);

export const getHomeCardlessPionsCount = (state: RootState, homeId: string | null | undefined): number =>
  cardlessPions(state, homeId)?.size ?? 0;

export const getHomeOfCardlessPion = (state: RootState, pionId: string): string | null =>
  state
    .getIn(['information', 'data', 'cardlessPions'])
    ?.findKey((pions) => pions.some((pion) => pion.get('id') === pionId)) ?? null;

/** The step of tile size that was chosen for a section of one kind of item. */
export const getShortcutPlatesSize = (
  state: RootState,
  homeId: string | null,
  pionType: string,
  sectionId: string,
) =>
  state.getIn(['information', 'view', 'sectionPlatesSize', homeId, pionType, sectionId]) ??
  DEFAULT_SQUARE_PLATE_STEP;
