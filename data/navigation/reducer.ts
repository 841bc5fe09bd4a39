import { sliceReducer } from '@/core/actions/slices';
import { EMPTY_OBJECT } from '@/core/constants/empty';
import type { Unconverted } from '@/core/typedMap';
import {
  GO_BACK_TO,
  GO_BACK_TO_PREVIOUS,
  NAVIGATION_BACK,
  NAVIGATION_INIT,
  NAVIGATION_NAVIGATE,
  NAVIGATION_POP,
  NAVIGATION_PUSH,
  NAVIGATION_RESET,
  SET_PARAMS,
} from './actionTypes';

export type SliceRoute = { name: string; params?: Record<string, unknown> };
/** The navigator's state as it was last reported. Unlike the other slices it is a plain record. */
export type NavigationSlice = Unconverted<{ index?: number; routes?: SliceRoute[] }>;

/** The store is made before any navigator. */
export const initialState: NavigationSlice = EMPTY_OBJECT;

const replace = (_: NavigationSlice, reported?: NavigationSlice) => reported ?? initialState;

export const reducer = sliceReducer(initialState, {
  [NAVIGATION_INIT]: replace,
  [NAVIGATION_NAVIGATE]: replace,
  [SET_PARAMS]: replace,
  [NAVIGATION_BACK]: replace,
  [NAVIGATION_POP]: replace,
  [NAVIGATION_PUSH]: replace,
  [GO_BACK_TO]: replace,
  [GO_BACK_TO_PREVIOUS]: replace,
  [NAVIGATION_RESET]: replace,
});
