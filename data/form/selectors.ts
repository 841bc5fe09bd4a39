import { type Map as ImmutableMap, is } from 'immutable';
import { IMMUTABLE_EMPTY_OBJECT } from '@/core/constants/empty';
import type { RootState } from '@/core/store/types';

// biome-ignore lint/suspicious/noExplicitAny: a form holds what its screen asks for
type Values = ImmutableMap<string, any>;

export const getFormValues = (state: RootState, name: string): Values =>
  state.getIn(['form', name, 'values'], IMMUTABLE_EMPTY_OBJECT) as Values;

/** Whether something was typed that differs from what the form started with. */
export const isFormDirty = (state: RootState, name: string): boolean =>
  !is(state.getIn(['form', name, 'values']), state.getIn(['form', name, 'initial']));
