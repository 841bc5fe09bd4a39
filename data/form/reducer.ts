import { fromJS, Map as ImmutableMap } from 'immutable';
import { sliceReducer } from '@/core/actions/slices';
import { DEAUTHENTICATE, DELETE_USER } from '@/core/session/actions';
import { FORM } from './actions';

// biome-ignore lint/suspicious/noExplicitAny: a form holds what its screen asks for
type FormEntry = ImmutableMap<'initial' | 'values', ImmutableMap<string, any>>;
export type FormState = ImmutableMap<string, FormEntry>;

export const initialState: FormState = ImmutableMap();

export const reducer = sliceReducer<FormState>(initialState, {
  [FORM.INITIALIZE]: (state, { name, values }) => {
    const initial = fromJS(values);
    return state.set(name, ImmutableMap({ initial, values: initial }) as FormEntry);
  },
  [FORM.CHANGE]: (state, { name, field, value }) => state.setIn([name, 'values', field], fromJS(value)),
  [FORM.RESET]: (state, { name }) =>
    state.has(name) ? state.setIn([name, 'values'], state.getIn([name, 'initial'])) : state,
  [FORM.DESTROY]: (state, { name }) => state.delete(name),
  [DEAUTHENTICATE.REQUEST]: () => initialState,
  [DELETE_USER.REQUEST]: () => initialState,
});
