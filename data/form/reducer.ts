/*
 * Keeps each form's starting values beside its current ones until the form is destroyed or the
 * person signs out.
 */
import { sliceReducer } from '@/core/actions/slices';
import { toImmutable } from '@/core/immutable';
import { atSignOut } from '../atSignOut';
import { FORM } from './actions';

/** A form holds what its screen asks for. */
export type FormValues = Record<string, unknown>;
type Form = { initial: FormValues; values: FormValues };
export type FormSlice = Record<string, Form>;

const initialState = toImmutable<FormSlice>({});

export const reducer = sliceReducer(initialState, {
  [FORM.INITIALIZE]: (state, { name, values }) => {
    // Both keys get the same immutable value, so an untouched form compares as equal.
    const form = toImmutable<Form>({ initial: values, values: {} });
    return state.set(name, form.set('values', form.get('initial')));
  },
  [FORM.CHANGE]: (state, { name, field, value }) => state.setIn([name, 'values', field], toImmutable(value)),
  // Without the check, `setIn` would create an entry for a form that does not exist.
  [FORM.RESET]: (state, { name }) =>
    state.has(name) ? state.setIn([name, 'values'], state.getIn([name, 'initial'])) : state,
  [FORM.DESTROY]: (state, { name }) => state.delete(name),
  ...atSignOut(() => initialState),
});
