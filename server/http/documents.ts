import {
  type DocumentNode,
  type FragmentDefinitionNode,
  type GraphQLError,
  type GraphQLNamedType,
  type GraphQLSchema,
  getNamedType,
  getNullableType,
  isInterfaceType,
  isListType,
  isObjectType,
  Kind,
  NoSchemaIntrospectionCustomRule,
  type OperationDefinitionNode,
  parse,
  print,
  type SelectionSetNode,
  specifiedRules,
  validate,
} from 'graphql';
import { refuse } from '../errors.ts';

/** The largest documents of the app have 6,000 letters, 700 words and a depth of 9. */
const LONGEST_TEXT = 100_000;
const MOST_WORDS = 6_000;
const DEEPEST = 15;
const MOST_FIELDS = 2_500;
const MOST_ROOTS = 10;
/** How many records one path may bring, guessed from the lists on it. */
const WIDEST = 100_000;
const LIST = 10;
const LONG_LISTS: Record<string, number> = { 'Home.cards': 1000, 'Cards.items': 1000 };

/** The schema is a file to read. Asked for over the line, it could keep the server busy without a session. */
const RULES = [...specifiedRules, NoSchemaIntrospectionCustomRule];

export interface Prepared {
  operation: OperationDefinitionNode;
  fragments: ReadonlyMap<string, FragmentDefinitionNode>;
  /** Some fields hang on variables (@skip, @include). */
  conditional: boolean;
  /** "Query.cards" and so on. */
  roots: string[];
}

/** How deep the braces and brackets of a JSON text or a document are nested, without reading it. */
export function nesting(text: string, enough: number): number {
  let depth = 0;
  let deepest = 0;
  let quoted = false;
  for (let i = 0; i < text.length && deepest <= enough; i += 1) {
    const code = text.charCodeAt(i);
    if (code === 92)
      i += 1; // what follows a backslash counts for nothing
    else if (code === 34) quoted = !quoted;
    else if (quoted) continue;
    else if (code === 123 || code === 91) deepest = Math.max(deepest, ++depth);
    else if (code === 125 || code === 93) depth -= 1;
  }
  return deepest;
}

/** Refuses what would be slow to check or to answer, before it is either. */
function measure(
  schema: GraphQLSchema,
  fragments: Prepared['fragments'],
  operation: OperationDefinitionNode,
) {
  let fields = 0;
  const walk = (
    set: SelectionSetNode,
    type: GraphQLNamedType | undefined,
    depth: number,
    width: number,
    spreads: number,
  ) => {
    if (depth > DEEPEST || width > WIDEST || spreads > DEEPEST * 3) throw refuse(400, 'tooComplex');
    for (const selection of set.selections) {
      fields += 1;
      if (fields > MOST_FIELDS) throw refuse(400, 'tooComplex');
      if (selection.kind === Kind.FIELD) {
        if (!selection.selectionSet) continue;
        const field =
          isObjectType(type) || isInterfaceType(type) ? type.getFields()[selection.name.value] : undefined;
        const list = field && isListType(getNullableType(field.type));
        const next = width * (list ? (LONG_LISTS[`${type?.name}.${selection.name.value}`] ?? LIST) : 1);
        walk(selection.selectionSet, field && getNamedType(field.type), depth + 1, next, spreads);
      } else if (selection.kind === Kind.INLINE_FRAGMENT) {
        const condition = selection.typeCondition?.name.value;
        walk(selection.selectionSet, condition ? schema.getType(condition) : type, depth, width, spreads + 1);
      } else {
        const fragment = fragments.get(selection.name.value);
        if (fragment)
          walk(
            fragment.selectionSet,
            schema.getType(fragment.typeCondition.name.value),
            depth,
            width,
            spreads + 1,
          );
      }
    }
  };
  const root = schema.getRootType(operation.operation);
  if (!root) throw refuse(400, 'badRequest'); // a subscription
  walk(operation.selectionSet, root, 1, 1, 0);
  if (rootsOf(fragments, operation.selectionSet).length > MOST_ROOTS) throw refuse(400, 'tooComplex');
}

export class InvalidDocument extends Error {
  readonly errors: readonly GraphQLError[];
  constructor(errors: readonly GraphQLError[]) {
    super(errors[0]?.message ?? 'The document does not fit the schema.');
    this.errors = errors;
  }
}

/** Reads documents, as text or as the syntax tree that most requests of the app carry, and remembers the good ones. */
export class Documents {
  private readonly schema: GraphQLSchema;
  private readonly known = new Map<string, Prepared>();

  constructor(schema: GraphQLSchema) {
    this.schema = schema;
  }

  prepare(query: unknown, operationName?: unknown): Prepared {
    const key = `${typeof operationName === 'string' ? operationName : ''}\n${typeof query === 'string' ? query : JSON.stringify(query)}`;
    const known = this.known.get(key);
    if (known) return known;
    const prepared = this.read(query, operationName);
    if (key.length <= LONGEST_TEXT * 4) {
      if (this.known.size >= 500) this.known.delete(this.known.keys().next().value as string);
      this.known.set(key, prepared);
    }
    return prepared;
  }

  private read(query: unknown, operationName: unknown): Prepared {
    const text = this.textOf(query);
    if (text.length > LONGEST_TEXT || nesting(text, DEEPEST * 5) > DEEPEST * 5)
      throw refuse(400, 'tooComplex');
    let document: DocumentNode;
    try {
      document = parse(text, { noLocation: true, maxTokens: MOST_WORDS });
    } catch (error) {
      const fault = error as GraphQLError;
      throw fault.message.includes(`more that ${MOST_WORDS} tokens`)
        ? refuse(400, 'tooComplex')
        : new InvalidDocument([fault]);
    }
    const operations = document.definitions.filter(
      (one): one is OperationDefinitionNode => one.kind === Kind.OPERATION_DEFINITION,
    );
    const operation =
      typeof operationName === 'string' && operationName
        ? operations.find((one) => one.name?.value === operationName)
        : operations[0];
    if (!operation || (operations.length > 1 && !operationName)) throw refuse(400, 'badRequest');
    const fragments = new Map(
      document.definitions
        .filter((one): one is FragmentDefinitionNode => one.kind === Kind.FRAGMENT_DEFINITION)
        .map((fragment) => [fragment.name.value, fragment]),
    );
    for (const one of operations) measure(this.schema, fragments, one);
    const errors = validate(this.schema, document, RULES, { maxErrors: 5 });
    if (errors.length > 0) throw new InvalidDocument(errors);
    const root = operation.operation === 'mutation' ? 'Mutation' : 'Query';
    return {
      operation,
      fragments,
      conditional: /@(skip|include)\b/.test(text),
      roots: rootsOf(fragments, operation.selectionSet).map((name) => `${root}.${name}`),
    };
  }

  /** A tree is written out and read again, so that nothing in it is taken on trust. */
  private textOf(query: unknown): string {
    if (typeof query === 'string') return query;
    if (typeof query !== 'object' || query === null || (query as DocumentNode).kind !== Kind.DOCUMENT)
      throw refuse(400, 'badRequest');
    try {
      return print(query as DocumentNode);
    } catch {
      throw refuse(400, 'badRequest');
    }
  }
}

const rootsOf = (fragments: Prepared['fragments'], set: SelectionSetNode): string[] =>
  set.selections.flatMap((selection) => {
    if (selection.kind === Kind.FIELD) return [selection.name.value];
    const inner = selection.kind === Kind.INLINE_FRAGMENT ? selection : fragments.get(selection.name.value);
    return inner ? rootsOf(fragments, inner.selectionSet) : [];
  });
