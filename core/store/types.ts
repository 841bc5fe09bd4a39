import type { Map as ImmutableMap } from 'immutable';
import type { Epic } from 'redux-observable';
import type { Observable } from 'rxjs';

export type { MapOf } from 'immutable';

export type SliceName =
  | 'homes'
  | 'cards'
  | 'form'
  | 'general'
  | 'pions'
  | 'suggestions'
  | 'navigation'
  | 'search'
  | 'notification'
  | 'assistance'
  | 'analytics'
  | 'tasks'
  | 'asset'
  | 'quickStart'
  | 'information';

/** Each slice types its own state; a selector narrows what it reads here, so the tree itself stays open. */
// biome-ignore lint/suspicious/noExplicitAny: the value differs from slice to slice
export type RootState = ImmutableMap<SliceName, any>;

export type AppAction = {
  type: string;
  // biome-ignore lint/suspicious/noExplicitAny: every family has a payload of its own, typed at its creator
  payload?: any;
  // biome-ignore lint/suspicious/noExplicitAny: a few actions carry a field beside the payload
  [field: string]: any;
};

export type EpicDependencies = {
  // biome-ignore lint/suspicious/noExplicitAny: an answer is typed where its document is
  request: (document: any, variables?: Record<string, unknown>) => Observable<any>;
};

export type AppEpic = Epic<AppAction, AppAction, RootState, EpicDependencies>;
