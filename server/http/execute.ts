import { getHeapStatistics } from 'node:v8';
import {
  type FieldNode,
  GraphQLIncludeDirective,
  type GraphQLObjectType,
  type GraphQLOutputType,
  type GraphQLSchema,
  GraphQLSkipDirective,
  getArgumentValues,
  getDirectiveValues,
  getNullableType,
  isAbstractType,
  isEnumType,
  isLeafType,
  isListType,
  Kind,
  type SelectionNode,
  type SelectionSetNode,
} from 'graphql';
import type { Context } from '../context.ts';
import { keepTogether } from '../db/together.ts';
import { refuse } from '../errors.ts';
import { type Graph, runOperation } from '../graph.ts';
import type { FieldResolver, Operation } from '../operations.ts';
import { Turn } from '../turn.ts';
import { opened, type Prepared } from './documents.ts';
import { sizeOf } from './sizeOf.ts';

// Answers are put together in one go from rows that are there, with no waiting between fields. A general executor
// spends several times longer on a folder than its SQL does; this one plans a document once and then only reads.
// What is not done within a turn is filled in afterwards: all folders of a large home would hold up everybody.

/** What belongs to the rows of a long list is read for a piece of it at a time. */
const LONG_LIST = 500;
const PIECE = 100;
/**
 * A document can lead in circles (a folder's pions, their folder, its pions), and how much that brings shows only while
 * it is answered. The room is in bytes: more than all of a home of 100,000 items takes.
 */
const ROOM = 256 * 1024 * 1024;
/** However few fields it has, a record takes about as long as this many bytes. */
const LEAST_RECORD = 300;
/** Answers that each fit can fill the memory together. Past this share of it the long ones are given up. */
const MOST_MEMORY = 0.7;
/** The clock is read after this many bytes. So a small answer shows one moment, however long its operation took. */
const STEP = 10_000;

type Variables = Record<string, unknown>;
type Row = Record<string, unknown>;
/** One request being answered. `later` fills in what was left empty, in any order. */
type Answering = {
  context: Context;
  variables: Variables;
  later: (() => void)[];
  room: number;
  turn: Turn;
  /** What is left of `room` when the clock is read next. */
  nextLook: number;
};
type Complete = (value: unknown, answering: Answering) => unknown;

interface PlannedField {
  key: string;
  /** None for __typename. */
  read: FieldResolver | null;
  complete: Complete;
}

/** `blank` has the keys of the answer: filling in a copy of it is faster than letting a record grow. */
type Plan = { fields: PlannedField[]; blank: Row; size: number };

function spend(answering: Answering, bytes: number) {
  answering.room -= bytes;
  if (answering.room < 0) throw refuse(400, 'tooComplex');
}

function mustWait(answering: Answering) {
  if (answering.room > answering.nextLook) return false;
  if (answering.turn.isOver) return true;
  answering.nextLook = answering.room - STEP;
  return false;
}

async function nextTurn({ turn }: Answering) {
  await turn.next();
  const { used_heap_size: used, heap_size_limit: limit } = getHeapStatistics();
  if (used > limit * MOST_MEMORY) throw refuse(400, 'tooComplex');
}

const number = (value: unknown) =>
  typeof value === 'number' || (typeof value === 'string' && value.trim()) ? Number(value) : Number.NaN;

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
  ID: (value) => (typeof value === 'string' ? value : typeof value === 'number' ? String(value) : null),
  Int: (value) => {
    const whole = Math.round(number(value));
    return Math.abs(whole) < 2 ** 31 ? whole : null;
  },
  Float: (value) => (Number.isFinite(number(value)) ? number(value) : null),
  Boolean: (value) => {
    if (typeof value === 'number') return value !== 0;
    if (value === true || value === 'true') return true;
    return value === false || value === 'false' ? false : null;
  },
  JSON: (value) => value,
  Time: (value) => (typeof value === 'string' || typeof value === 'number' ? value : null),
};

/** What a document selects of a value, worked out once for each type that turns up. */
class Selection {
  private readonly plans = new Map<string, Plan>();

  constructor(
    private readonly graph: Graph,
    private readonly prepared: Prepared,
    private readonly sets: readonly SelectionSetNode[],
  ) {}

  read(row: Row, type: GraphQLObjectType, answering: Answering): Row {
    let plan = this.plans.get(type.name);
    if (!plan) {
      const asked = fieldsOf(this.graph.schema, this.prepared, type, this.sets, answering.variables);
      const fields = [...asked].map(([key, nodes]) => this.plan(type, key, nodes));
      const blank = Object.fromEntries(fields.map(({ key }) => [key, null]));
      plan = { fields, blank, size: Math.max(sizeOf(blank), LEAST_RECORD) };
      if (!this.prepared.conditional) this.plans.set(type.name, plan);
    }
    // A payload was read, and may be parsed, whether or not it is asked for.
    spend(answering, plan.size + (typeof row.payload === 'string' ? row.payload.length : 0));
    const { fields, blank } = plan;
    const answer = { ...blank };
    const fill = () => {
      for (const { key, read, complete } of fields)
        answer[key] = read ? complete(read(row, NONE, answering.context), answering) : type.name;
    };
    if (mustWait(answering)) answering.later.push(fill);
    else fill();
    return answer;
  }

  private plan(type: GraphQLObjectType, key: string, nodes: readonly FieldNode[]): PlannedField {
    const name = (nodes[0] as FieldNode).name.value;
    const field = type.getFields()[name];
    if (!field) return { key, read: null, complete: () => null };
    return {
      key,
      read: this.graph.readers[type.name]?.[name] ?? null,
      complete: completer(this.graph, this.prepared, field.type, nodes),
    };
  }
}

const NONE = {};

const isRecord = (value: unknown): value is object => typeof value === 'object' && value !== null;

/** Answers a list that is still empty. What belongs to its rows is read piece by piece too. */
function inPieces(rows: object[], each: Complete, answering: Answering) {
  const list: unknown[] = Array(rows.length).fill(null);
  for (let from = 0; from < rows.length; from += PIECE) {
    answering.later.push(() => {
      for (const [place, row] of keepTogether(rows.slice(from, from + PIECE)).entries())
        list[from + place] = each(row, answering);
    });
  }
  return list;
}

/** How a value of this type goes into the answer. */
function completer(
  graph: Graph,
  prepared: Prepared,
  outer: GraphQLOutputType,
  nodes: readonly FieldNode[],
): Complete {
  const type = getNullableType(outer);
  if (isListType(type)) {
    const each = completer(graph, prepared, type.ofType, nodes);
    return (value, answering) => {
      if (!Array.isArray(value)) return null;
      const isLong = value.length > LONG_LIST && value.every(isRecord);
      return isLong ? inPieces(value, each, answering) : value.map((item) => each(item, answering));
    };
  }
  if (isLeafType(type)) {
    const fit = isEnumType(type)
      ? (value: unknown) => (type.getValue(String(value)) ? value : null)
      : (SCALARS[type.name] ?? String);
    return (value, answering) => {
      if (value === null || value === undefined) return null;
      const fitted = fit(value);
      spend(answering, typeof fitted === 'string' ? fitted.length : sizeOf(fitted));
      return fitted;
    };
  }
  const selection = new Selection(
    graph,
    prepared,
    nodes.flatMap(({ selectionSet }) => selectionSet ?? []),
  );
  return (value, answering) => {
    if (!isRecord(value)) return null;
    if (value instanceof Promise)
      throw new Error(`The field ${nodes[0]?.name.value} must not wait; do that in "perform".`);
    const found = isAbstractType(type)
      ? (graph.schema.getType(graph.typeOf(value) ?? '') as GraphQLObjectType | undefined)
      : type;
    if (!found) throw new Error(`It is not clear which ${type.name} this is: ${Object.keys(value)}`);
    return selection.read(value as Row, found, answering);
  };
}

/** The fields asked for on a type, by their keys in the answer; fragments are opened. */
function fieldsOf(
  schema: GraphQLSchema,
  prepared: Prepared,
  type: GraphQLObjectType,
  sets: readonly SelectionSetNode[],
  variables: Variables,
  found = new Map<string, FieldNode[]>(),
) {
  const applies = (condition: string | undefined) => {
    const wanted = condition ? schema.getType(condition) : type;
    return wanted === type || (isAbstractType(wanted) && schema.isSubType(wanted, type));
  };
  const wanted = (node: SelectionNode) =>
    !prepared.conditional ||
    (getDirectiveValues(GraphQLSkipDirective, node, variables)?.if !== true &&
      getDirectiveValues(GraphQLIncludeDirective, node, variables)?.if !== false);
  for (const node of sets.flatMap((set) => set.selections).filter(wanted)) {
    if (node.kind === Kind.FIELD) {
      const key = node.alias?.value ?? node.name.value;
      found.set(key, [...(found.get(key) ?? []), node]);
    } else {
      const fragment = opened(node, prepared.fragments);
      if (fragment && applies(fragment.typeCondition?.name.value))
        fieldsOf(schema, prepared, type, [fragment.selectionSet], variables, found);
    }
  }
  return found;
}

const plans = new WeakMap<Prepared, Map<string, Complete>>();

/** Runs the root fields one after the other. The first that fails fails the request. `size` is in bytes, roughly. */
export async function executeDocument(
  graph: Graph,
  prepared: Prepared,
  variables: Variables,
  context: Context,
): Promise<{ data: Row; size: number }> {
  const { operation } = prepared;
  const root = graph.schema.getRootType(operation.operation) as GraphQLObjectType;
  const completers = (!prepared.conditional && plans.get(prepared)) || new Map<string, Complete>();
  plans.set(prepared, completers);

  const data: Row = {};
  const later: Answering['later'] = [];
  const answering = { context, variables, later, room: ROOM, turn: new Turn(), nextLook: ROOM - STEP };
  for (const [key, nodes] of fieldsOf(graph.schema, prepared, root, [operation.selectionSet], variables)) {
    const node = nodes[0] as FieldNode;
    const field = root.getFields()[node.name.value];
    if (!field) {
      data[key] = root.name; // __typename
      continue;
    }
    let complete = completers.get(key);
    if (!complete) {
      complete = completer(graph, prepared, field.type, nodes);
      completers.set(key, complete);
    }
    if (answering.turn.isOver) await answering.turn.next();
    const name = `${root.name}.${field.name}` as keyof Graph['operations'];
    const value = await runOperation(
      name,
      graph.operations[name] as Operation,
      getArgumentValues(field, node, variables),
      context,
    );
    data[key] = complete(value, answering);
    for (let piece = later.pop(); piece; piece = later.pop()) {
      if (mustWait(answering)) await nextTurn(answering);
      piece();
    }
  }
  return { data, size: ROOM - answering.room };
}
