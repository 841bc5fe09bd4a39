import type { FastifyInstance } from 'fastify';
import type { Access } from './access.ts';
import type { Context, Services } from './context.ts';
import type { LaneName } from './jobs.ts';

// Arguments were checked against the schema before; an operation names the ones it takes in its own signature.
// biome-ignore lint/suspicious/noExplicitAny: each operation has its own arguments
type Arguments = any;

/** What happens for one root field of the schema. Its `access` is checked before anything else runs. */
export type Operation = { access: Access } & (
  | {
      /** Must not wait for anything. A mutation runs as one transaction: when it throws, nothing has happened. */
      resolve(args: Arguments, context: Context): unknown;
    }
  | {
      /** For what must wait (files, other services). Writes go into `db.transaction` of its own. */
      perform(args: Arguments, context: Context): Promise<unknown>;
    }
);

type OperationName = `Query.${string}` | `Mutation.${string}`;
export type Operations = { [name: OperationName]: Operation };

/** How the fields of an object type are read from its row, where the column of the same name is not the answer. */
export type FieldResolver = (row: Arguments, args: Arguments, context: Context) => unknown;
export type Types = Record<string, Record<string, FieldResolver>>;

/** The type in the schema of a table's rows, for fields that can hold several (`Pion`, `File`, `HomeItem`). */
export type RowTypes = Record<string, (row: Arguments) => string | undefined>;

type JobHandler = (payload: Arguments, services: Services) => Promise<void> | void;

export interface Job {
  lane: LaneName;
  run: JobHandler;
  /** After the last try in vain: people may be waiting for it. */
  giveUp?: JobHandler;
}

/** What a folder of the server adds to it. */
export interface Area {
  operations: Operations;
  types?: Types;
  rowTypes?: RowTypes;
  /** Work by its kind, with a lane if it may take long; see `jobs.ts`. */
  jobs?: Record<string, JobHandler | Job>;
  /** Pages and addresses outside /graphql. */
  routes?(app: FastifyInstance, services: Services): void;
  /** Timers and listeners. Answers how to stop them. */
  start?(services: Services): Stop | Promise<Stop>;
}

type Stop = undefined | (() => Promise<void> | void);
