import { readFileSync } from 'node:fs';
import {
  buildSchema,
  GraphQLError,
  type GraphQLField,
  type GraphQLFieldResolver,
  type GraphQLObjectType,
  type GraphQLScalarType,
  type GraphQLSchema,
  getNamedType,
  getNullableType,
  isAbstractType,
  isListType,
  isObjectType,
  valueFromASTUntyped,
} from 'graphql';
import { pathsOf } from './access.ts';
import type { Context } from './context.ts';
import { FILE_TYPES } from './files/objects.ts';
import { Upload } from './files/store.ts';
import type { Area, Operation, Operations, Types } from './operations.ts';
import { PION_TYPES } from './pions/objects.ts';
import { json } from './related.ts';

const SCHEMA = new URL('./schema.graphql', import.meta.url);

/**
 * Values as the schema promises them. Much of what people keep is free JSON that older apps wrote, and one odd
 * value must not spoil the answer of a whole home: it shows as nothing.
 */
const SCALARS: Record<string, (value: unknown) => unknown> = {
  String: (value) =>
    typeof value === 'string'
      ? value
      : typeof value === 'number' || typeof value === 'boolean'
        ? String(value)
        : null,
  ID: (value) => (typeof value === 'string' || typeof value === 'number' ? String(value) : null),
  Int: (value) => {
    const number =
      typeof value === 'number' || (typeof value === 'string' && value.trim())
        ? Math.round(Number(value))
        : Number.NaN;
    return Number.isFinite(number) && Math.abs(number) < 2 ** 31 ? number : null;
  },
  Float: (value) => {
    const number =
      typeof value === 'number' || (typeof value === 'string' && value.trim()) ? Number(value) : Number.NaN;
    return Number.isFinite(number) ? number : null;
  },
  Boolean: (value) =>
    typeof value === 'boolean'
      ? value
      : typeof value === 'number'
        ? value !== 0
        : value === 'true'
          ? true
          : value === 'false'
            ? false
            : null,
};

/** The column of a field's name, else the payload's key of that name, made fit for the field's type. */
function readField(
  field: GraphQLField<unknown, Context>,
  fromPayload: boolean,
): GraphQLFieldResolver<unknown, Context> {
  const column = field.name.replace(/[A-Z]|\d+$/g, (part) =>
    /\d/.test(part) ? part : `_${part.toLowerCase()}`,
  );
  const scalar = SCALARS[getNamedType(field.type).name];
  const list = isListType(getNullableType(field.type));
  return (source) => {
    const row = source as Record<string, unknown>;
    let value = row[field.name];
    if (value === undefined) value = row[column];
    if (value === undefined && fromPayload) value = json(row)?.[field.name];
    if (value === null || value === undefined) return null;
    if (list) return Array.isArray(value) ? (scalar ? value.map(scalar) : value) : null;
    if (scalar) return scalar(value);
    return value;
  };
}

/** Which type a row is, where the schema leaves it open. Rows say it by their columns, others by `__typename`. */
function typeOf(value: unknown): string | undefined {
  const row = value as Record<string, unknown>;
  if (typeof row.__typename === 'string') return row.__typename;
  if ('title_key' in row) return 'Card';
  if ('kind' in row) return FILE_TYPES[row.kind as string];
  if ('asset_id' in row) return 'KavloCrowAsset';
  if ('list_id' in row) return 'CrowTask';
  if ('color' in row) return 'TasksList';
  return PION_TYPES[row.type as string];
}

const JSON_SCALAR = {
  serialize: (value: unknown) => value,
  parseValue: (value: unknown) => value,
  parseLiteral: valueFromASTUntyped,
};

const UPLOAD_SCALAR = {
  parseValue(value: unknown) {
    if (value instanceof Upload) return value;
    throw new GraphQLError('A file must be sent as a part of a form.');
  },
  parseLiteral() {
    throw new GraphQLError('A file must be sent as a part of a form.');
  },
};

const ROOTS = ['Query', 'Mutation'] as const;

/** The schema with everything behind it. Refuses what could be forgotten: fields without code, ids without a rule. */
export function buildGraph(areas: readonly Area[]): { schema: GraphQLSchema; operations: Operations } {
  const schema = buildSchema(readFileSync(SCHEMA, 'utf8'));
  Object.assign(schema.getType('JSON') as GraphQLScalarType, JSON_SCALAR);
  Object.assign(schema.getType('UploadType') as GraphQLScalarType, UPLOAD_SCALAR);

  const operations: Operations = {};
  const types: Types = {};
  for (const area of areas) {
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
      else {
        faults.push(...uncheckedIds(`${root}.${field.name}`, field, operation));
        field.resolve = root === 'Query' ? answer(operation) : change(operation);
      }
    }
  }
  for (const name of Object.keys(operations)) {
    const [root = '', field = ''] = name.split('.');
    const type = schema.getType(root);
    if (!isObjectType(type) || !type.getFields()[field]) faults.push(`The schema has no ${name}.`);
  }
  if (faults.length > 0) throw new Error(`The server cannot start:\n${faults.join('\n')}`);

  const pion = schema.getType('Pion');
  for (const type of Object.values(schema.getTypeMap())) {
    if (isAbstractType(type) && !type.name.startsWith('__')) type.resolveType = typeOf;
    if (!isObjectType(type) || type.name.startsWith('__') || ROOTS.includes(type.name as 'Query')) continue;
    const fromPayload = type.getInterfaces().some((one) => one === pion);
    for (const field of Object.values(type.getFields())) {
      field.resolve = types[type.name]?.[field.name] ?? readField(field, fromPayload);
    }
  }
  return { schema, operations };
}

/** Every argument that is an id must be named by the rule, or the operation would trust it. */
function uncheckedIds(name: string, field: GraphQLField<unknown, unknown>, { access }: Operation): string[] {
  if (access === 'unbuilt') return [];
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

const answer =
  (operation: Operation): GraphQLFieldResolver<unknown, Context, Record<string, unknown>> =>
  (_, args, context) => {
    context.access.check(operation.access, args);
    return 'perform' in operation ? operation.perform(args, context) : operation.resolve(args, context);
  };

/** A change is whole or nothing, its access check included. */
const change =
  (operation: Operation): GraphQLFieldResolver<unknown, Context, Record<string, unknown>> =>
  (_, args, context) => {
    if ('perform' in operation) {
      context.access.check(operation.access, args);
      return operation.perform(args, context);
    }
    return context.db.transaction(() => {
      context.access.check(operation.access, args);
      return operation.resolve(args, context);
    });
  };
