import type { Map as ImmutableMap } from 'immutable';
import type { Handlers } from '@/core/actions/slices';
import { untyped } from '@/core/immutable';
import { DEAUTHENTICATE, DELETE_USER } from '@/core/session/actions';
import { withStored } from '@/core/store/rehydrate';
import type { TypedMap } from '@/core/typedMap';
import { AUTHENTICATE } from '../../general/actions';

/**
 * People may use one device in turn. What they have arranged is kept nowhere else, so each finds it again as they left
 * it when they signed out, and nobody that of another.
 */
export type PerPerson<Fields> = Fields & {
  /** Who is signed in. */
  userId: string | null;
  leftBy: Record<string, Partial<Fields>>;
};

type Part = ImmutableMap<string, unknown>;
type People = ImmutableMap<string, Part>;

/** The rows of a reducer that pass the device on. `keep` takes out what nobody is to find again. */
export function perPerson<Fields extends PerPerson<object>>(
  empty: TypedMap<Fields>,
  keep = (part: TypedMap<Fields>) => part,
) {
  const initial = untyped(empty);
  const leftBy = (part: Part) => part.get('leftBy') as People;
  const userIdOf = (part: Part) => part.get('userId') as string | null;
  const handlers: Handlers<Part> = {
    [AUTHENTICATE.REQUEST]: (part, { userId }: { userId: string }) =>
      part.set('userId', userId).merge(leftBy(part).get(userId) ?? {}),
    [DEAUTHENTICATE.REQUEST]: (part) => {
      const userId = userIdOf(part);
      const own = untyped(keep(part as unknown as TypedMap<Fields>)).deleteAll(['userId', 'leftBy']);
      return initial.set('leftBy', userId ? leftBy(part).set(userId, own) : leftBy(part));
    },
    [DELETE_USER.REQUEST]: (part) => initial.set('leftBy', leftBy(part).delete(userIdOf(part) ?? '')),
  };
  return handlers as unknown as Handlers<TypedMap<Fields>>;
}

type General = { get(key: 'userId'): string | null };

/** The part as it was stored. Older versions did not say whose it is. */
export function restored<Fields extends PerPerson<object>>(
  part: TypedMap<Fields>,
  stored?: Part,
  general?: General,
) {
  const signedIn = (userId: unknown) => userId ?? general?.get('userId') ?? null;
  return untyped(withStored(part, stored)).update('userId', signedIn) as unknown as TypedMap<Fields>;
}
