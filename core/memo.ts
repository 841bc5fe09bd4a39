import { is } from 'immutable';
import { isEqual, reuse } from './immutable';

type Same = (a: unknown, b: unknown) => boolean;

// biome-ignore lint/suspicious/noExplicitAny: stands for every selector
type Selector = (state: any, ...args: any[]) => unknown;
type ResultsOf<Inputs extends readonly Selector[]> = { [Key in keyof Inputs]: ReturnType<Inputs[Key]> };
/** What a selector takes beside the state: as much as the input that takes most. */
type ArgsOf<Inputs> = Inputs extends readonly [(state: never, ...args: infer Args) => unknown, ...infer Rest]
  ? keyof ArgsOf<Rest> extends keyof Args
    ? Args
    : ArgsOf<Rest>
  : [];

/** One slot a selector: it keeps the last result and computes again only when an input differs. */
const selectorMaker =
  (same: Same) =>
  <Inputs extends readonly Selector[], Result>(
    inputs: readonly [...Inputs],
    compute: (...values: ResultsOf<Inputs>) => Result,
  ) => {
    let lastCall: unknown[] | undefined;
    let lastValues: ResultsOf<Inputs> | undefined;
    let result: Result;
    return (state: Parameters<Inputs[0]>[0], ...args: ArgsOf<Inputs>): Result => {
      const call = [state, ...args];
      if (lastCall && lastCall.length === call.length && call.every((value, i) => value === lastCall?.[i])) {
        return result;
      }
      const values = inputs.map((input) => input(state, ...args)) as ResultsOf<Inputs>;
      if (!lastValues || !values.every((value, i) => same(value, lastValues?.[i]))) {
        result = compute(...values);
        lastValues = values;
      }
      lastCall = call;
      return result;
    };
  };

/** Inputs compared by identity: for slices and plain values. */
export const selectByIdentity = selectorMaker(Object.is);
/** Inputs compared as immutable values: for maps and lists that are often built anew. */
export const selectByValue = selectorMaker(is);
/** Inputs compared key by key: for plain records and arrays. */
export const selectByContent = selectorMaker(isEqual);

/** Computes at every change, but hands back the last result, or the parts of it, that are the same again. */
export const selectWithReuse = <State, Args extends unknown[], Result>(
  select: (state: State, ...args: Args) => Result,
) => {
  let last: Result;
  const selected = selectByIdentity([select], (result) => {
    last = reuse(last, result);
    return last;
  });
  return selected as typeof select;
};

/** Remembers what was computed from a map or list for as long as that instance lives: for rows, which are many. */
export const weakMemoize = <From extends object, Result>(compute: (from: From) => Result) => {
  const known = new WeakMap<From, Result>();
  return (from: From): Result => {
    if (!known.has(from)) known.set(from, compute(from));
    return known.get(from) as Result;
  };
};

/** A selector of its own for each set of ids, so that screens which show different ones do not drive each other out. */
export const selectPerArguments = <Args extends (string | null | undefined)[], State, Result>(
  make: (...args: Args) => (state: State) => Result,
) => {
  const selectors = new Map<string, (state: State) => Result>();
  return (state: State, ...args: Args): Result => {
    const key = JSON.stringify(args);
    const select = selectors.get(key) ?? make(...args);
    selectors.set(key, select);
    return select(state);
  };
};
