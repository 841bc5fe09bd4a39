import { Map as ImmutableMap } from 'immutable';
import { untyped } from '@/core/immutable';
import type { TypedMap } from '@/core/typedMap';

/** Dispatched once a start, when the stored slices have been read. Its payload holds them by slice name. */
export const REHYDRATE = 'persist/REHYDRATE';

/** Dispatched when another window has written a slice. Its payload holds what this one takes over of it, by slice name. */
export const TAKE_OVER = 'vorla/Store/TAKE_OVER';

/**
 * A part of a slice with what was stored of it; the keys that the stored one lacks keep their values. The result is
 * a new map even when nothing differs, since a slice that stays the same is replaced by the stored one, gaps and all.
 */
export const withStored = <Fields extends object>(
  part: TypedMap<Fields>,
  stored: ImmutableMap<string, unknown> | undefined,
) => (stored ? (ImmutableMap([...untyped(part), ...stored]) as unknown as TypedMap<Fields>) : part);
