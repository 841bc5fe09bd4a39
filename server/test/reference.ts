// What the `graphql` package makes of the very rows that the server's own executor is given. A change cannot be made
// twice, so each operation hands its result to both.
import { type DocumentNode, type ExecutionResult, executeSync, parse, visit } from 'graphql';
import { areas } from '../areas.ts';
import type { Context } from '../context.ts';
import { buildGraph } from '../graph.ts';

const { schema, operations, readers, typeOf } = buildGraph(areas);

let awaited: { document: DocumentNode; result?: ExecutionResult } | undefined;

function answerToo(value: unknown, context: Context) {
  if (awaited)
    awaited.result = executeSync({
      schema,
      document: awaited.document,
      fieldResolver: (row, args, _, { parentType, fieldName, path }) =>
        path.prev ? readers[parentType.name]?.[fieldName]?.(row, args, context) : value,
      typeResolver: typeOf,
    });
  awaited = undefined;
  return value;
}

for (const operation of Object.values(operations)) {
  if ('perform' in operation) {
    const { perform } = operation;
    operation.perform = async (args, context) => answerToo(await perform(args, context), context);
  } else {
    const { resolve } = operation;
    operation.resolve = (args, context) => answerToo(resolve(args, context), context);
  }
}

/** Call it before a document of one operation is sent, and what it answers once the reply is there. */
export function referenceFor(text: string): () => ExecutionResult | undefined {
  // The operation has had its arguments by then.
  const document = visit(parse(text), { VariableDefinition: () => null, Argument: () => null });
  const own: typeof awaited = { document };
  awaited = own;
  return () => own.result;
}
