/*
 * Checks for each operation of the graph that a stranger can neither read nor change what another
 * home holds. Anna's household is filled with the word SECRET and its rows are recorded once.
 * Every test then builds a document for its operation and sends it as a newly made Bo, with ids of
 * hers wherever the `access` rules name a place for one, and in free JSON. The word must not turn
 * up in an answer, and at the end her rows must equal the record.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import {
  type GraphQLField,
  type GraphQLNamedType,
  type GraphQLObjectType,
  getNamedType,
  getNullableType,
  isAbstractType,
  isInterfaceType,
  isLeafType,
  isListType,
  isObjectType,
} from 'graphql';
import { pathsOf } from '../access.ts';
import { areas } from '../areas.ts';
import { newId, newSecret } from '../db/ids.ts';
import { Refusal } from '../errors.ts';
import { buildGraph } from '../graph.ts';
import { Documents } from '../http/documents.ts';
import { type Person, testServer } from './server.ts';

// Every operation is tried with the things of somebody else's home. An operation added later is tried too.

const { schema, operations } = buildGraph(areas);
const documents = new Documents(schema);
const server = await testServer();
const { db } = server.services;

type Belongings = Record<string, string>;

/** A home with one of each thing, all marked with the same word. */
function household(owner: Person, word: string): Belongings {
  const time = server.clock.now().toISOString();
  const home = server.home(owner);
  const row = { home_id: home, owner_id: owner.id, created_at: time, updated_at: time };
  const ids = { home, ownedHome: home, self: owner.id, card: server.card(home, word, owner) };
  const [pion, file, task, taskList, asset, invitation] = Array.from({ length: 6 }, newId) as [
    string,
    string,
    string,
    string,
    string,
    string,
  ];
  db.update('homes', home, { title: word, address_line1: word });
  db.insert('pions', { ...row, id: pion, card_id: ids.card, type: 'photo', payload: { title: word } });
  db.insert('files', {
    ...row,
    id: file,
    pion_id: pion,
    key: newSecret(),
    kind: 'image',
    name: word,
    caption: word,
    original: 'a.jpg',
    mime: 'image/jpeg',
    size: 1,
  });
  db.insert('task_lists', { ...row, id: taskList, title: word });
  db.insert('tasks', { ...row, id: task, list_id: taskList, title: word, position: 1 });
  db.insert('assets', { ...row, id: asset, asset_id: asset, title: word });
  db.insert('invitations', {
    id: invitation,
    home_id: home,
    inviter_id: owner.id,
    email: `${word.toLowerCase()}@example.com`,
    created_at: time,
    expires_at: '2999',
  });
  // The keys are the names that `access` rules use, looked up as `things[thing]`, so one id can
  // stand under several: `crow` is the task and `favourite` the card.
  return { ...ids, pion, file, task, taskList, asset, crow: task, favourite: ids.card, invitation };
}

const TABLES = [
  'homes',
  'home_members',
  'cards',
  'pions',
  'files',
  'tasks',
  'task_lists',
  'assets',
  'invitations',
];
/**
 * Whole rows, so that any changed column shows, and rows added to the home or gone from it too.
 */
const stateOf = (home: string) =>
  TABLES.map((table) =>
    db.all(`SELECT * FROM ${table} WHERE ${table === 'homes' ? 'id' : 'home_id'} = ?`, home),
  );

/** Asks for all that a type has, down to a depth. */
function selection(type: GraphQLNamedType, depth: number, prefix = ''): string {
  if (isLeafType(type)) return '';
  const fields = isObjectType(type) || isInterfaceType(type) ? Object.values(type.getFields()) : [];
  const own = isAbstractType(type)
    ? []
    : fields.flatMap((field) => {
        const inner = getNamedType(field.type);
        // A field with fields of its own has to be left out at depth 0, since GraphQL refuses it
        // without a selection.
        if (!isLeafType(inner) && depth === 0) return [];
        return [`${prefix}${field.name}: ${field.name}${selection(inner, depth - 1)}`];
      });
  // Each possible type puts its name before its aliases. Two types may have a field of the same
  // name but of different type, and GraphQL refuses both under one key.
  const possible = isAbstractType(type)
    ? schema
        .getPossibleTypes(type)
        .map((one) => `... on ${one.name}${selection(one, Math.min(depth, 1), `${one.name}_`)}`)
    : [];
  // `__typename` keeps the braces from being empty, which GraphQL does not allow.
  return ` { __typename ${[...own, ...possible].join(' ')} }`;
}

function documentFor(root: 'Query' | 'Mutation', field: GraphQLField<unknown, unknown>) {
  const declared = field.args.map(({ name, type }) => `$${name}: ${type}`).join(', ');
  const passed = field.args.map(({ name }) => `${name}: $${name}`).join(', ');
  const text = (depth: number) =>
    `${root.toLowerCase()}${declared && `(${declared})`} { ${field.name}${passed && `(${passed})`}${selection(getNamedType(field.type), depth)} }`;
  // As deep as the server lets anybody ask.
  for (const depth of [4, 3, 2, 1]) {
    try {
      documents.prepare(text(depth));
      return text(depth);
    } catch (error) {
      // Only a refusal leads on to the next, shallower depth; another error is thrown on and fails
      // the test.
      if (!(error instanceof Refusal)) throw error;
    }
  }
  return text(0);
}

/** Puts an id at a path like "payload.files" of the variables. */
function put(
  variables: Record<string, unknown>,
  field: GraphQLField<unknown, unknown>,
  path: string,
  id: string | undefined,
) {
  const [name = '', ...rest] = path.replace('?', '').split('.');
  const argument = field.args.find((one) => one.name === name);
  // Builds the nesting from the inside out: for "payload.files" and the id "x", `name` is
  // "payload" and `value` is { files: "x" }. A path without a dot leaves the id as it is.
  const value = rest.reduceRight<unknown>((inner, key) => ({ [key]: inner }), id);
  const list = argument && isListType(getNullableType(argument.type));
  const before = variables[name];
  // A list argument gets a list of one. An object is merged into the one before, so that rules for
  // two keys of `payload` both keep theirs; the same key is overwritten.
  variables[name] = list
    ? [value]
    : typeof value === 'object' && typeof before === 'object'
      ? { ...before, ...(value as object) }
      : value;
}

const anna = server.person('Anna');
const hers = household(anna, 'SECRET');
const before = stateOf(hers.home as string);

/** Free JSON in which every likely key names something of hers. */
const trap = {
  ...hers,
  id: hers.card,
  ids: [hers.card],
  file: hers.file,
  files: [hers.file],
  image: hers.file,
  cards: [hers.card],
  pions: { all: false, ids: [hers.pion] },
  pionId: hers.pion,
  crow_list_id: hers.taskList,
  prev_task: hers.task,
  notes: [{ image: hers.file }],
  title: 'Trap',
};

for (const [name, operation] of Object.entries(operations)) {
  const [root, fieldName] = name.split('.') as ['Query' | 'Mutation', string];
  const field = (schema.getType(root) as GraphQLObjectType).getFields()[fieldName] as GraphQLField<
    unknown,
    unknown
  >;
  const { access } = operation;

  test(`${name} gives a stranger nothing`, async () => {
    const document = documentFor(root, field);
    if (access !== 'open') {
      // No variables are sent, even where arguments are required, so the 401 has to come before
      // they are examined.
      const { status, message } = await server.nobody().send(document, {});
      assert.deepEqual({ status, message }, { status: 401, message: 'Unauthorized' });
    }

    const rules =
      typeof access === 'string'
        ? []
        : Object.entries(access).flatMap(([thing, paths]) => pathsOf(paths).map((path) => ({ thing, path })));
    const mine = (bo: Person) => {
      const things = household(bo, 'Mine');
      const variables: Record<string, unknown> = {};
      for (const { thing, path } of rules)
        if (thing !== 'checked') put(variables, field, path, things[thing]);
      return variables;
    };

    for (const { thing, path } of rules) {
      // A new Bo with a new home for each rule: the other ids in the variables are his own, so
      // that the refusal is down to hers.
      const bo = server.person('Bo');
      const variables = mine(bo);
      // An id that the operation checks by itself can be of any kind.
      for (const id of thing === 'checked' ? Object.values(hers) : [hers[thing]]) {
        put(variables, field, path, id);
        const { status, data } = await bo.send(document, variables);
        // With `checked` any status will do, since ids of all kinds are tried; the answer must
        // still not hold the word.
        if (thing !== 'checked')
          assert.ok(status === 403 || status === 404, `${thing} "${path}" was answered with ${status}`);
        // `data` can be undefined, for which `JSON.stringify` gives no string to match against;
        // hence the null.
        assert.doesNotMatch(JSON.stringify(data ?? null), /SECRET/);
      }
    }

    // Ids can also hide in free JSON. They may be refused or ignored, but never used.
    const bo = server.person('Bo');
    const variables = mine(bo);
    for (const { name: key, type } of field.args) {
      if (getNamedType(type).name !== 'JSON') continue;
      for (const value of [trap, [trap], [hers.card]]) {
        const { status, data } = await bo.send(document, { ...variables, [key]: value });
        assert.ok(status < 500, `free JSON in "${key}" made the server fail`);
        assert.doesNotMatch(JSON.stringify(data ?? null), /SECRET/);
      }
    }
    const { status, data } = await bo.send(document, variables);
    assert.ok(status < 500, `a plain call made the server fail`);
    assert.doesNotMatch(JSON.stringify(data ?? null), /SECRET/);
    // The record was made once before all tests, so a row changed by one operation fails this test
    // and also those after it.
    assert.deepEqual(stateOf(hers.home as string), before);
  });
}
