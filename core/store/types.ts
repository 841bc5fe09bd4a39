import type { Epic } from 'redux-observable';
import type { request } from '@/core/request/request';
import type { TypedMap } from '@/core/typedMap';

/** What each slice holds, by its name. The slices lie above this room: `data/rootReducer.ts` enters them here. */
// biome-ignore lint/suspicious/noEmptyInterface: only an interface can be completed from another file
export interface Slices {}

export type SliceName = keyof Slices;
export type RootState = TypedMap<Slices>;

export type AppAction = {
  type: string;
  // biome-ignore lint/suspicious/noExplicitAny: every family has a payload of its own, typed at its creator
  payload?: any;
  // biome-ignore lint/suspicious/noExplicitAny: a few actions carry a field beside the payload
  [field: string]: any;
};

export type EpicDependencies = { request: typeof request };

export type AppEpic = Epic<AppAction, AppAction, RootState, EpicDependencies>;
