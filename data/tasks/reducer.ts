import { Map as ImmutableMap } from 'immutable';
import { sliceReducer } from '@/core/actions/slices';

// biome-ignore lint/suspicious/noExplicitAny: task lists and tasks are kept by id
export type TasksState = ImmutableMap<string, any>;

export const initialState: TasksState = ImmutableMap({ data: ImmutableMap(), view: ImmutableMap() });

export const reducer = sliceReducer<TasksState>(initialState, {});
