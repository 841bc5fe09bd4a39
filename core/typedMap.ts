import type { Map as ImmutableMap, List } from 'immutable';

/**
 * The types of immutable values, derived from those of the plain values that they were made from. A record is
 * described once, as the server sends it: `Immutable<Card>` is the same in the store, and knows its keys at any depth.
 */

declare const UNCONVERTED: unique symbol;

/** A plain record that lies in a map as it is. */
export type Unconverted<Value> = Value & { readonly [UNCONVERTED]?: never };

type Leaf = string | number | boolean | null | undefined | ((...args: never[]) => unknown);

/** An array becomes a `List`, a `Record<string, …>` a `Map`, and a record with named fields a `TypedMap`. */
export type Immutable<Value> = unknown extends Value
  ? Value
  : Value extends Leaf
    ? Value
    : Value extends readonly (infer Entry)[]
      ? List<Immutable<Entry>>
      : string extends keyof Value
        ? ImmutableMap<string, Immutable<Value[string & keyof Value]>>
        : typeof UNCONVERTED extends keyof Value
          ? Value
          : TypedMap<Value>;

/** The way back. */
export type Plain<Value> = unknown extends Value
  ? Value
  : Value extends List<infer Entry>
    ? Plain<Entry>[]
    : Value extends ImmutableMap<string, infer Entry>
      ? Record<string, Plain<Entry>>
      : Value extends { toJS(): infer Fields }
        ? Fields
        : Value;

// Paths. An id that is missing finds nothing, so it may stand in one.

type KeyOf<Value> = Value extends readonly unknown[]
  ? number
  : string extends keyof Value
    ? string | null | undefined
    : keyof Value;

type Child<Value, Key> = Value extends readonly (infer Entry)[]
  ? Entry | undefined
  : string extends keyof Value
    ? Value[string & keyof Value] | undefined
    : Key extends keyof Value
      ? Value[Key]
      : undefined;

/** What `Path` must look like to lead into `Value`. */
export type PathIn<Value, Path> = Path extends readonly [infer Key, ...infer Rest]
  ? readonly [KeyOf<NonNullable<Value>>, ...PathIn<Child<NonNullable<Value>, Key>, Rest>]
  : readonly [];

type At<Value, Path> = Path extends readonly [infer Key, ...infer Rest] ? At<Child<Value, Key>, Rest> : Value;

/** Some fields of a record, each as the store holds it. */
export type ImmutableFields<Fields> = { [Key in keyof Fields]?: Immutable<Fields[Key]> };

/** An immutable `Map` that holds a record. The package's own `MapOf` takes any key wherever a path or a default is given. */
export interface TypedMap<Fields> {
  readonly size: number;

  has(key: keyof Fields): boolean;
  get<Key extends keyof Fields>(key: Key): Immutable<Fields[Key]>;
  set<Key extends keyof Fields>(key: Key, value: Immutable<Fields[Key]>): this;
  update<Key extends keyof Fields>(
    key: Key,
    change: (value: Immutable<Fields[Key]>) => Immutable<Fields[Key]>,
  ): this;
  delete(key: keyof Fields): this;
  merge(values: ImmutableFields<Fields> | { toJS(): Partial<Fields> }): this;

  hasIn<const Path extends readonly unknown[]>(path: Path & PathIn<Fields, Path>): boolean;
  getIn<const Path extends readonly unknown[]>(
    path: Path & PathIn<Fields, Path>,
  ): Immutable<At<Fields, Path>>;
  setIn<const Path extends readonly unknown[]>(
    path: Path & PathIn<Fields, Path>,
    value: NoInfer<Immutable<At<Fields, Path>>>,
  ): this;
  updateIn<const Path extends readonly unknown[]>(
    path: Path & PathIn<Fields, Path>,
    change: (value: NoInfer<Immutable<At<Fields, Path>>>) => NoInfer<Immutable<At<Fields, Path>>>,
  ): this;
  deleteIn<const Path extends readonly unknown[]>(path: Path & PathIn<Fields, Path>): this;

  withMutations(change: (mutable: this) => void): this;
  toJS(): Fields;
}
