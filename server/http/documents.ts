import {
  type DocumentNode,
  type FieldNode,
  type FragmentDefinitionNode,
  type FragmentSpreadNode,
  type GraphQLError,
  type GraphQLNamedType,
  type GraphQLSchema,
  getNamedType,
  getNullableType,
  type InlineFragmentNode,
  isInterfaceType,
  isListType,
  isObjectType,
  Kind,
  NoSchemaIntrospectionCustomRule,
  type OperationDefinitionNode,
  OverlappingFieldsCanBeMergedRule,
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
/** Aliases: under how many names one field of a record may be asked for. */
const MOST_NAMES = 3;
/** How often one name may stand in one place, as it does once for each kind of pion. Checking compares every pair. */
const MOST_REPEATS = 40;
/** As JSON; the app's largest has 60,000 letters. */
const LONGEST_TREE = 400_000;
/** Of all that are remembered, as JSON; those of the app have 1,400,000 letters. */
const MOST_REMEMBERED = 10_000_000;
/** How many records one path may bring, guessed from the lists on it. */
const WIDEST = 100_000;
const LIST = 10;
const LONG_LISTS: Record<string, number> = { 'Home.cards': 1000, 'Cards.items': 1000 };

/** The schema is a file to read. Asked for over the line, it could keep the server busy without a session. */
const QUICK_RULES = [
  ...specifiedRules.filter((rule) => rule !== OverlappingFieldsCanBeMergedRule),
  NoSchemaIntrospectionCustomRule,
];
/** The slow rule comes by itself, once the others have refused fragments that nothing uses and so nothing measured. */
const STAGES = [QUICK_RULES, [OverlappingFieldsCanBeMergedRule]];

export interface Prepared {
  operation: OperationDefinitionNode;
  fragments: ReadonlyMap<string, FragmentDefinitionNode>;
  /** Some fields hang on variables (@skip, @include). */
  conditional: boolean;
  /** "Query.cards" and so on. */
  roots: string[];
}

/** Whether a JSON text or a document is nested too deep or has too many values, without reading it. */
export function isTooIntricate(text: string, deepest: number, mostValues = Number.POSITIVE_INFINITY) {
  let depth = 0;
  let values = 0;
  let quoted = false;
  for (let i = 0; i < text.length; i += 1) {
    const code = text.charCodeAt(i);
    if (code === 92)
      i += 1; // what follows a backslash counts for nothing
    else if (code === 34) quoted = !quoted;
    else if (quoted) continue;
    else if (code === 125 || code === 93) depth -= 1;
    else if (code === 123 || code === 91 || code === 44) {
      if (code !== 44) depth += 1; // a comma only begins the next value
      values += 1;
      if (depth > deepest || values > mostValues) return true;
    }
  }
  return false;
}

/** A place in the answer, with all that the document asks for there, in whichever fragment. */
class Place {
  private repeats = 0;
  private readonly below = new Map<string, Place>();
  private readonly names = new Map<string, Set<string>>();

  /** The place of a field of this one. Names are counted for each type, since a record is of one. */
  enter({ name, alias }: FieldNode, typeName: string | undefined, mostNames: number): Place {
    const key = alias?.value ?? name.value;
    const field = `${typeName}.${name.value}`;
    const place = this.below.get(key) ?? new Place();
    const names = (this.names.get(field) ?? new Set<string>()).add(key);
    place.repeats += 1;
    if (names.size > mostNames || place.repeats > MOST_REPEATS) throw refuse(400, 'tooComplex');
    this.below.set(key, place);
    this.names.set(field, names);
    return place;
  }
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
    place: Place,
  ) => {
    if (depth > DEEPEST || width > WIDEST || spreads > DEEPEST * 3) throw refuse(400, 'tooComplex');
    for (const selection of set.selections) {
      fields += 1;
      if (fields > MOST_FIELDS) throw refuse(400, 'tooComplex');
      if (selection.kind === Kind.FIELD) {
        const below = place.enter(selection, type?.name, depth === 1 ? MOST_ROOTS : MOST_NAMES);
        if (!selection.selectionSet) continue;
        const field =
          isObjectType(type) || isInterfaceType(type) ? type.getFields()[selection.name.value] : undefined;
        const list = field && isListType(getNullableType(field.type));
        const next = width * (list ? (LONG_LISTS[`${type?.name}.${selection.name.value}`] ?? LIST) : 1);
        walk(selection.selectionSet, field && getNamedType(field.type), depth + 1, next, spreads, below);
      } else {
        const fragment = opened(selection, fragments);
        const condition = fragment?.typeCondition?.name.value;
        const inner = condition ? schema.getType(condition) : type;
        if (fragment) walk(fragment.selectionSet, inner, depth, width, spreads + 1, place);
      }
    }
  };
  const root = schema.getRootType(operation.operation);
  if (!root) throw refuse(400, 'badRequest'); // a subscription
  walk(operation.selectionSet, root, 1, 1, 0, new Place());
  if (rootsOf(fragments, operation.selectionSet).length > MOST_ROOTS) throw refuse(400, 'tooComplex');
}

export class InvalidDocument extends Error {
  constructor(readonly errors: readonly GraphQLError[]) {
    super(errors[0]?.message ?? 'The document does not fit the schema.');
  }
}

/** Reads documents, as text or as the syntax tree that most requests of the app carry, and remembers the good ones. */
export class Documents {
  /** With their sizes, the oldest first. */
  private readonly known = new Map<string, Prepared & { size: number }>();
  private size = 0;

  constructor(private readonly schema: GraphQLSchema) {}

  prepare(query: unknown, operationName?: unknown): Prepared {
    const key = `${typeof operationName === 'string' ? operationName : ''}\n${typeof query === 'string' ? query : JSON.stringify(query)}`;
    const known = this.known.get(key);
    if (known) return known;
    if (key.length > LONGEST_TREE) throw refuse(400, 'tooComplex');
    const prepared = this.read(query, operationName);
    const size = key.length + JSON.stringify([prepared.operation, ...prepared.fragments.values()]).length;
    this.known.set(key, { ...prepared, size });
    this.size += size;
    for (const [oldest, { size: freed }] of this.known) {
      if (this.size <= MOST_REMEMBERED) break;
      this.known.delete(oldest);
      this.size -= freed;
    }
    return prepared;
  }

  private read(query: unknown, operationName: unknown): Prepared {
    const text = this.textOf(query);
    if (text.length > LONGEST_TEXT || isTooIntricate(text, DEEPEST * 5)) throw refuse(400, 'tooComplex');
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
    for (const rules of STAGES) {
      const errors = validate(this.schema, document, rules, { maxErrors: 5 });
      if (errors.length > 0) throw new InvalidDocument(errors);
    }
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

/** The fragment that stands here, or that is named here. */
export const opened = (
  selection: InlineFragmentNode | FragmentSpreadNode,
  fragments: Prepared['fragments'],
) => (selection.kind === Kind.INLINE_FRAGMENT ? selection : fragments.get(selection.name.value));

const rootsOf = (fragments: Prepared['fragments'], set: SelectionSetNode): string[] =>
  set.selections.flatMap((selection) => {
    if (selection.kind === Kind.FIELD) return [selection.name.value];
    const fragment = opened(selection, fragments);
    return fragment ? rootsOf(fragments, fragment.selectionSet) : [];
  });
