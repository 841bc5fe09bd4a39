import { ActionPionTypes } from '@/core/constants/pions';
import type { ImmutablePion } from '@/data/records';

const actionTypeOf = (pion: ImmutablePion) => pion.getIn(['payload', 'actionType']);

export const isRoomActionTile = (pion: ImmutablePion): boolean =>
  actionTypeOf(pion) === ActionPionTypes.TAKE_ROOM_PHOTOS;

/** One of the two to-dos that the app suggests for a card by itself. */
export const isDefaultActionTile = (pion: ImmutablePion): boolean =>
  isRoomActionTile(pion) || actionTypeOf(pion) === ActionPionTypes.ENTER_BRAND_AND_MODEL;
