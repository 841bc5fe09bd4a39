import { readdirSync, readFileSync } from 'node:fs';
import {
  type ASTNode,
  type FragmentDefinitionNode,
  Kind,
  type OperationDefinitionNode,
  parse,
  print,
  Source,
  TokenKind,
  visit,
} from 'graphql';

// The documents that the app sends, in `documents/<area>.graphql`. Their names repeat, so each is known by the label
// in the comment right above it: `# UpdateHomeTags`. A fragment is looked for in the same file, then in the others.

const FOLDER = new URL('./documents/', import.meta.url);

const files = readdirSync(FOLDER)
  .filter((name) => name.endsWith('.graphql'))
  .map((name) => {
    const { definitions } = parse(new Source(readFileSync(new URL(name, FOLDER), 'utf8'), name));
    return {
      name,
      operations: definitions.filter((one) => one.kind === Kind.OPERATION_DEFINITION),
      fragments: definitions.filter((one) => one.kind === Kind.FRAGMENT_DEFINITION),
    };
  });
type File = (typeof files)[number];

function labelOf(operation: OperationDefinitionNode, file: File) {
  const above = operation.loc?.startToken.prev;
  if (above?.kind !== TokenKind.COMMENT)
    throw new Error(`${file.name}: ${operation.name?.value} has no label.`);
  return above.value.trim();
}

/** The fragments that a node uses, also through other fragments. */
function fragmentsOf(node: ASTNode, file: File, found = new Map<string, FragmentDefinitionNode>()) {
  visit(node, {
    FragmentSpread({ name: { value: name } }) {
      if (found.has(name)) return;
      const fragment = [file, ...files]
        .flatMap((one) => one.fragments)
        .find((one) => one.name.value === name);
      if (!fragment) throw new Error(`${file.name}: there is no fragment ${name}.`);
      found.set(name, fragment);
      fragmentsOf(fragment, file, found);
    },
  });
  return [...found.values()];
}

const texts = new Map<string, () => string>();
for (const file of files) {
  for (const operation of file.operations) {
    const label = labelOf(operation, file);
    if (texts.has(label)) throw new Error(`${file.name}: two documents have the label "${label}".`);
    texts.set(label, () => [operation, ...fragmentsOf(operation, file)].map(print).join('\n\n'));
  }
}

export const labels = [...texts.keys()];

/** The text of a document with all its fragments: `anna.call(document('CreateCrow'), { ... })`. */
export function document(label: string): string {
  const text = texts.get(label);
  if (!text) throw new Error(`No document has the label "${label}".`);
  return text();
}
