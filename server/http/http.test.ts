import assert from 'node:assert/strict';
import { test } from 'node:test';
import { parse } from 'graphql';
import { testServer } from '../test/server.ts';

const server = await testServer();
const nobody = server.nobody();
const anna = server.person('Anna');

test('a stub answers', async () => {
  console.log(
    await anna.send('{ home(id: "x") { id } }'),
    await nobody.send(parse('{ home(id: "x") { id } }')),
  );
});
