import type { TypedDocumentNode } from '@apollo/client';
import type { DocumentNode, Kind } from 'graphql';
import { parse } from 'graphql/language/parser';

export type Variables = Record<string, unknown>;

/** A parsed document. It is typed beside its text, which gives its answer a type everywhere it is asked. */
export type Document<Answer> = TypedDocumentNode<Answer, Variables>;

/** A document from its text, into which shared selections may be set. It is parsed when first sent, not at start. */
export function gql(parts: TemplateStringsArray, ...selections: string[]): DocumentNode {
  let parsed: DocumentNode | undefined;
  return {
    kind: 'Document' as Kind.DOCUMENT,
    get definitions() {
      parsed ??= parse(String.raw(parts, ...selections), { noLocation: true });
      return parsed.definitions;
    },
  };
}

/** The name of the operation, as the first definition of its document gives it. */
export const operationName = (document: DocumentNode): string => {
  const [first] = document.definitions;
  return (first && 'name' in first && first.name?.value) || '';
};

export const isChange = ({ definitions: [first] }: DocumentNode): boolean =>
  first?.kind === 'OperationDefinition' && first.operation === 'mutation';

const texts = new WeakMap<DocumentNode, string>();

/** The syntax tree as JSON, without the places in the source. Made once a document, since it never changes. */
const treeText = (document: DocumentNode) => {
  const known = texts.get(document);
  if (known) return known;
  const text = JSON.stringify(document, (key, value) => (key === 'loc' ? undefined : value));
  texts.set(document, text);
  return text;
};

/** The JSON text of `{query, variables}`, and whatever else the request says; what is not given is left out. */
export const operationText = (
  document: DocumentNode | string,
  variables?: Variables,
  more: object = {},
): string => {
  const query = typeof document === 'string' ? JSON.stringify(document) : treeText(document);
  const rest = JSON.stringify({ variables, ...more }).slice(1);
  return `{"query":${query}${rest === '}' ? '' : ','}${rest}`;
};
