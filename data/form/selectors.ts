import { is } from 'immutable';
import { IMMUTABLE_EMPTY_OBJECT } from '@/core/constants/empty';
import type { RootState } from '@/core/store/types';
import type { Immutable } from '@/core/typedMap';
import type { FormValues } from './reducer';

export const getFormValues = (state: RootState, name: string): Immutable<FormValues> =>
  state.getIn(['form', name, 'values']) ?? IMMUTABLE_EMPTY_OBJECT;

/** Whether something was typed that differs from what the form started with. */
export const isFormDirty = (state: RootState, name: string): boolean =>
  !is(state.getIn(['form', name, 'values']), state.getIn(['form', name, 'initial']));
