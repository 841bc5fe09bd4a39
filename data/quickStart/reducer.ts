import { Map as ImmutableMap } from 'immutable';
import { type Parts, sliceReducer } from '@/core/actions/slices';
import { DEAUTHENTICATE, DELETE_USER } from '@/core/session/actions';
import { REHYDRATE } from '@/core/store/rehydrate';
import type { AppAction } from '@/core/store/types';
import type { TypedMap } from '@/core/typedMap';
import { AUTHENTICATE } from '../general/actions';
import { arranged, type Data, initialData, quickStartDataReducer } from './parts/data';
import { initialView, quickStartViewReducer, type View } from './parts/view';

/**
 * People may use one device in turn. What they have arranged is kept nowhere else, so each finds it again as they left
 * it when they signed out, and nobody that of another.
 */
export type QuickStartSlice = Parts<Data, View> & {
  /** Who is signed in. */
  userId: string | null;
  leftBy: Record<string, Parts<Data, View>>;
};
type State = TypedMap<QuickStartSlice>;

const initialState = ImmutableMap({
  data: initialData,
  view: initialView,
  userId: null,
  leftBy: ImmutableMap(),
}) as unknown as State;

/** Older versions kept nothing but the messages for each person, in `messagesOf` of the view. */
const withMessages = (messages: unknown) => ImmutableMap({ view: ImmutableMap({ messages }) });

const passOn = sliceReducer(initialState, {
  [AUTHENTICATE.REQUEST]: (slice, { userId }: { userId: string }) => {
    const left = slice.getIn(['leftBy', userId]);
    return slice
      .set('userId', userId)
      .update('data', (data) => data.merge(left?.get('data') ?? {}))
      .update('view', (view) => view.merge(left?.get('view') ?? {}));
  },
  [DEAUTHENTICATE.REQUEST]: (slice) => {
    const userId = slice.get('userId');
    const next = initialState.set('leftBy', slice.get('leftBy'));
    return userId
      ? next
          .setIn(['leftBy', userId, 'data'], arranged(slice.get('data')))
          .setIn(['leftBy', userId, 'view'], slice.get('view'))
      : next;
  },
  [DELETE_USER.REQUEST]: (slice) =>
    initialState.set('leftBy', slice.get('leftBy').delete(slice.get('userId') ?? '')),
  [REHYDRATE]: (slice, { quickStart, general } = {}) =>
    slice.merge({
      userId: general?.get('userId') ?? null,
      leftBy:
        quickStart?.get('leftBy') ??
        quickStart?.getIn(['view', 'messagesOf'])?.map(withMessages) ??
        slice.get('leftBy'),
    }),
});

export const reducer = (state: State | undefined, action: AppAction): State =>
  passOn(state, action)
    .update('data', (data) => quickStartDataReducer(data, action))
    .update('view', (view) => quickStartViewReducer(view, action));
