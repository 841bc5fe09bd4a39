import { readFileSync } from 'node:fs';
import {
  buildSchema,
  GraphQLError,
  type GraphQLField,
  type GraphQLObjectType,
  type GraphQLScalarType,
  type GraphQLSchema,
  getNamedType,
  isObjectType,
  valueFromASTUntyped,
} from 'graphql';
import { pathsOf } from './access.ts';
import { requireSession } from './accounts/sessions.ts';
import type { Context } from './context.ts';
import { tableOf } from './db/database.ts';
import { rememberRequest } from './doneBefore.ts';
import { Upload } from './files/store.ts';
import type { Area, FieldResolver, Operation, Operations, RowTypes, Types } from './operations.ts';
import { json } from './related.ts';

const SCHEMA = new URL('./schema.graphql', import.meta.url);

/** The column of a field's name, else the payload's key of that name. */
function readerOf({ name }: GraphQLField<unknown, unknown>, fromPayload: boolean): FieldResolver {
  const column = name.replace(/[A-Z]+/g, (letters) => `_${letters.toLowerCase()}`);
  return (row) => {
    const value = row[name] === undefined ? row[column] : row[name];
    return value === undefined && fromPayload ? json(row)?.[name] : value;
  };
}

const JSON_SCALAR = {
  serialize: (value: unknown) => value,
  parseValue: (value: unknown) => value,
  parseLiteral: valueFromASTUntyped,
};

function uploadOf(value: unknown) {
  if (value instanceof Upload) return value;
  throw new GraphQLError('A file must be sent as a part of a form.');
}
const UPLOAD_SCALAR = { parseValue: uploadOf, parseLiteral: uploadOf };

const ROOTS = ['Query', 'Mutation'] as const;

export interface Graph {
  schema: GraphQLSchema;
  operations: Operations;
  /** How each field of each object type is read from its row. */
  readers: Types;
  /** The name of a record's type: a row's follows from its table, anything else says it as `__typename`. */
  typeOf(record: { __typename?: string }): string | undefined;
}

/** The schema with everything behind it. Refuses what could be forgotten: fields without code, ids without a rule. */
export function buildGraph(areas: readonly Area[]): Graph {
  const schema = buildSchema(readFileSync(SCHEMA, 'utf8'));
  Object.assign(schema.getType('JSON') as GraphQLScalarType, JSON_SCALAR);
  Object.assign(schema.getType('UploadType') as GraphQLScalarType, UPLOAD_SCALAR);

  const operations: Operations = {};
  const types: Types = {};
  const rowTypes: RowTypes = {};
  for (const area of areas) {
    Object.assign(rowTypes, area.rowTypes);
    for (const [name, operation] of Object.entries(area.operations)) {
      if (name in operations) throw new Error(`Two folders answer ${name}.`);
      operations[name as keyof Operations] = operation;
    }
    for (const [name, fields] of Object.entries(area.types ?? {}))
      types[name] = { ...types[name], ...fields };
  }

  const faults: string[] = [];
  for (const root of ROOTS) {
    for (const field of Object.values((schema.getType(root) as GraphQLObjectType).getFields())) {
      const operation = operations[`${root}.${field.name}`];
      if (!operation?.access) faults.push(`${root}.${field.name} has no code or no access rule.`);
      else faults.push(...uncheckedIds(`${root}.${field.name}`, field, operation));
    }
  }
  for (const name of Object.keys(operations)) {
    const [root = '', field = ''] = name.split('.');
    const type = schema.getType(root);
    if (!isObjectType(type) || !type.getFields()[field]) faults.push(`The schema has no ${name}.`);
  }
  if (faults.length > 0) throw new Error(`The server cannot start:\n${faults.join('\n')}`);

  const pion = schema.getType('Pion');
  const readers: Types = {};
  for (const type of Object.values(schema.getTypeMap())) {
    if (!isObjectType(type) || type.name.startsWith('__')) continue;
    const fromPayload = type.getInterfaces().some((one) => one === pion);
    const fields = Object.values(type.getFields()).map((field) => [field.name, readerOf(field, fromPayload)]);
    readers[type.name] = { ...Object.fromEntries(fields), ...types[type.name] };
  }
  const typeOf: Graph['typeOf'] = (record) => record.__typename ?? rowTypes[tableOf(record) ?? '']?.(record);
  return { schema, operations, readers, typeOf };
}

/** Every argument that is an id must be named by the rule, or the operation would trust it. */
function uncheckedIds(name: string, field: GraphQLField<unknown, unknown>, { access }: Operation): string[] {
  const named = typeof access === 'string' ? [] : Object.values(access).flatMap(pathsOf);
  const checked = new Set(named.map((path) => path.replace('?', '').split('.')[0]));
  const unknown = [...checked].filter((path) => !field.args.some((argument) => argument.name === path));
  return [
    ...field.args
      .filter((argument) => getNamedType(argument.type).name === 'ID' && !checked.has(argument.name))
      .map((argument) => `${name}: no access rule names the id "${argument.name}".`),
    ...unknown.map((path) => `${name}: its access rule names "${path}", which is no argument.`),
  ];
}

/** Runs an operation behind its access rule. A change is whole or nothing, the check included. */
export function runOperation(
  name: string,
  operation: Operation,
  args: Record<string, unknown>,
  context: Context,
): unknown {
  const isChange = name.startsWith('Mutation.');
  // The session was found when the request came, and may have ended since, even by the request's own doing.
  if (isChange && operation.access !== 'open') requireSession(context);
  if ('perform' in operation) {
    context.access.check(operation.access, args);
    return operation.perform(args, context);
  }
  const run = () => {
    context.access.check(operation.access, args);
    return operation.resolve(args, context);
  };
  if (!isChange) return run();
  return context.db.transaction(() => {
    rememberRequest(context);
    return run();
  });
}
