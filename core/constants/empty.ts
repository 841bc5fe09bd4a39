import { type Map as ImmutableMap, List, Map as makeMap } from 'immutable';
import type { TypedMap } from '@/core/typedMap';

/**
 * One instance of each empty value for the whole app: what is empty stays identical from one drawing to the
 * next, so nothing is drawn again for it.
 */
export const EMPTY_ARRAY = Object.freeze([]) as unknown as never[];
export const EMPTY_OBJECT: Readonly<Record<string, never>> = Object.freeze({});
export const EMPTY_FUNCTION: () => void = Object.freeze(() => {});
export const EMPTY_STRING = '';
// biome-ignore lint/suspicious/noExplicitAny: stands in for a list of anything
export const IMMUTABLE_EMPTY_ARRAY: List<any> = List();
// biome-ignore lint/suspicious/noExplicitAny: stands in for a map of anything
export const IMMUTABLE_EMPTY_OBJECT = makeMap() as ImmutableMap<string, any> & TypedMap<any>;

/** The folder of what lies in no folder. */
// biome-ignore lint/suspicious/noExplicitAny: read like any other folder
export const EMPTY_CARD = makeMap({ id: null }) as unknown as TypedMap<any>;
