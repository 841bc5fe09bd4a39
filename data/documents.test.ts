/*
 * Validates the GraphQL documents exported by the `documents.ts` files below this folder against
 * the server's schema, so that a query for an unknown field fails here.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { buildSchema, type DocumentNode, validate } from 'graphql';

const schema = buildSchema(readFileSync(join(__dirname, '../server/schema.graphql'), 'utf8'));

const files = (readdirSync(__dirname, { recursive: true }) as string[]).filter((file) =>
  /(^|[\\/])documents\.ts$/.test(file),
);
/**
 * Exports that are not parsed documents are passed over by their `kind`.
 */
const documents = files.flatMap((file) =>
  Object.entries(require(join(__dirname, file)) as Record<string, DocumentNode>)
    .filter(([, value]) => value?.kind === 'Document')
    .map(([name, document]) => [`${file}: ${name}`, document] as const),
);

test.each(documents)('the server understands %s', (_, document) => {
  expect(validate(schema, document).map(({ message }) => message)).toEqual([]);
});
