import { fromJS, Map as ImmutableMap } from 'immutable';
import { logError } from '@/core/errors/report';
import { untyped } from '@/core/immutable';
import type { AppAction } from '@/core/store/types';
import type { ImmutableFields, TypedMap } from '@/core/typedMap';

/** `steps('vorla/General/FETCH_USER', 'FETCH', 'SUCCESS')` gives `{FETCH: 'vorla/General/FETCH_USER/FETCH', …}`. */
export const steps = <Step extends string>(base: string, ...names: Step[]) =>
  Object.fromEntries(names.map((name) => [name, `${base}/${name}`])) as Record<Step, string>;

/** The same, for the families whose first step is the base string itself. */
export const stepsFromBase = <Step extends string>(base: string, ...names: Step[]) =>
  ({ FETCH: base, ...steps(base, ...names) }) as Record<Step | 'FETCH', string>;

// biome-ignore lint/suspicious/noExplicitAny: each handler names the payload of its own action
export type Handler<State> = (state: State, payload: any, action: AppAction) => State;
export type Handlers<State> = Record<string, Handler<State>>;

/**
 * A reducer as a table from action type to pure function. What is not in the table returns the very state it
 * was given. With an error name, a handler that throws is reported and changes nothing.
 */
export const sliceReducer = <State>(initialState: State, handlers: Handlers<State>, errorName?: string) => {
  const table = new Map(Object.entries(handlers));
  return (state: State = initialState, action: AppAction): State => {
    const handler = table.get(action.type);
    if (!handler) return state;
    if (!errorName) return handler(state, action.payload, action);
    try {
      return handler(state, action.payload, action);
    } catch (error) {
      logError(errorName, error, { report: true });
      return state;
    }
  };
};

type Part<State> = (state: State | undefined, action: AppAction) => State;

export type Parts<Data, View> = { data: Data; view: View };

/** A slice of fetched data in two parts: what was fetched, and how the requests for it stand. */
export const partsReducer =
  <Data, View>(data: Part<TypedMap<Data>>, view: Part<TypedMap<View>>) =>
  (state: TypedMap<Parts<Data, View>> | undefined, action: AppAction) =>
    (state ? untyped(state) : ImmutableMap<string, unknown>())
      .update('data', (part) => data(part as TypedMap<Data>, action))
      .update('view', (part) => view(part as TypedMap<View>, action)) as unknown as TypedMap<
      Parts<Data, View>
    >;

type Family = Partial<Record<'FETCH' | 'SUCCESS' | 'ERROR' | 'RESET', string>>;
type FlagNames<Name> = { loading?: Name; done?: Name; error?: Name };

/**
 * The flags of one request family: FETCH starts loading, SUCCESS is done, ERROR keeps the error, RESET clears.
 * Names that a family does not have are left out.
 */
export const requestFlags = <View>(
  family: Family,
  names: FlagNames<NoInfer<keyof View & string>>,
): Handlers<TypedMap<View>> => {
  const set = (loading: boolean, done: boolean, error: (payload: { error?: unknown }) => unknown) => {
    return ((state, payload) => {
      const values: Record<string, unknown> = {};
      if (names.loading) values[names.loading] = loading;
      if (names.done) values[names.done] = done;
      if (names.error) values[names.error] = error(payload ?? {});
      return state.merge(values as ImmutableFields<View>);
    }) as Handler<TypedMap<View>>;
  };
  const none = () => null;
  const handlers: Handlers<TypedMap<View>> = {};
  if (family.FETCH) handlers[family.FETCH] = set(true, false, none);
  if (family.SUCCESS) handlers[family.SUCCESS] = set(false, true, none);
  if (family.ERROR) handlers[family.ERROR] = set(false, false, (payload) => fromJS(payload.error ?? null));
  if (family.RESET) handlers[family.RESET] = set(false, false, none);
  return handlers;
};

type Requests = Record<string, readonly [done: string | null, ...families: Family[]]>;

/** The flags of a table of requests, by their names. */
export type RequestView<Table extends Requests> = Record<
  `${keyof Table & string}Loading` | NonNullable<Table[keyof Table][0]>,
  boolean
> &
  Record<`${keyof Table & string}Error`, unknown>;

/**
 * The flags of all requests of a slice: `homeCreate: ['homeCreated', CREATE_HOME]` has `homeCreateLoading`, `homeCreated` and
 * `homeCreateError`. Gives how they begin, and the rows of the reducer that keep them.
 */
export function requestView<const Table extends Requests>(requests: Table) {
  const idle: Record<string, unknown> = {};
  // biome-ignore lint/suspicious/noExplicitAny: they fit every state that has these flags
  const handlers: Handlers<any> = {};
  for (const [name, [done, ...families]] of Object.entries(requests)) {
    const [loading, error] = [`${name}Loading`, `${name}Error`];
    Object.assign(idle, { [loading]: false, ...(done && { [done]: false }), [error]: null });
    const names = { loading, done: done ?? undefined, error };
    for (const family of families)
      Object.assign(handlers, requestFlags<Record<string, unknown>>(family, names));
  }
  return { idle: idle as RequestView<Table>, handlers };
}
