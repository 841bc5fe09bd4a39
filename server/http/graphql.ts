import multipart from '@fastify/multipart';
import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify';
import { getVariableValues, Kind, type TypeNode } from 'graphql';
import { Permissions } from '../access.ts';
import { findSession } from '../accounts/sessions.ts';
import { originOf } from '../addresses.ts';
import type { Context, Services } from '../context.ts';
import { requestDoneBefore } from '../doneBefore.ts';
import { isDatabaseHeld, isDiskFault, isDiskFull, isRecord, Refusal, refuse } from '../errors.ts';
import { LARGEST_UPLOAD, type Upload } from '../files/store.ts';
import type { Graph } from '../graph.ts';
import { log } from '../log.ts';
import { type Language, message } from '../messages.ts';
import { answerText } from './answerText.ts';
import { announcedLength, BodyMemory, Busy } from './bodyMemory.ts';
import { Documents, InvalidDocument, isTooIntricate, type Prepared } from './documents.ts';
import { executeDocument } from './execute.ts';
import { LARGEST_OPEN_BODY } from './page.ts';
import { RequestsDone } from './requestsDone.ts';
import { tokenSealer, unsealToken } from './sessionCookie.ts';
import { sizeOf } from './sizeOf.ts';

/** A changed text comes with the one that it replaces, and either may be as long as what is kept of one thing. */
const LARGEST_BODY = 8 * 1024 * 1024;
/** The one field of a form: a document of the app and the names of a file. */
const LARGEST_FIELD = 1024 * 1024;
const DEEPEST_JSON = 150;
/** A change of a note of 2,000 rows has under 200,000. */
const MOST_VALUES = 400_000;
/** Of a variable that is checked against the schema item by item, which is slow. */
const LONGEST_LIST = 10_000;
const LARGEST_VARIABLE = 1024 * 1024;
const MOST_FILES = 100;
const MOST_BEFORE = 100;
const LONGEST_ID = 200;
/** By then the app has given up a request without files. */
const LONGEST_SENDING = 60_000;
const FILE_PART = /^variables\.(\w+)(?:\.(\d+))?$/;

interface Body {
  query?: unknown;
  operationName?: unknown;
  variables?: unknown;
  /** A request that comes again under the same one, from the same person, is not done again. */
  requestId?: unknown;
  /** In a request of `before`, in place of the header. */
  idempotencyKey?: unknown;
  /** An ended app has left it, perhaps days ago. */
  isLate?: unknown;
  /** Requests that were sent earlier, and may still be on their way: they are done first. */
  before?: unknown;
}

interface Answer {
  status: number;
  body: object;
}

export const languageOf = (request: FastifyRequest): Language =>
  /^\s*sv\b/i.test(request.headers['accept-language'] ?? '') ? 'sv' : 'en';

function tokenOf({ headers }: FastifyRequest): string | null {
  const given = /^Bearer (.{8,200})$/.exec(headers.authorization ?? '')?.[1];
  return given ? unsealToken(given, headers) : null;
}

/** Who sends a request, if anybody who is signed in. */
export function sessionOf({ db }: Services, request: FastifyRequest): Context['session'] {
  const token = tokenOf(request);
  return token ? findSession(db, token) : null;
}

/** The same, for what is only for people who are signed in. */
export function requireSessionOf(services: Services, request: FastifyRequest) {
  const session = sessionOf(services, request);
  if (!session) throw refuse(401, 'unauthorized');
  return session;
}

function idOf(body: unknown, name: 'requestId' | 'idempotencyKey') {
  const id = isRecord(body) ? (body as Body)[name] : null;
  return typeof id === 'string' && id.length <= LONGEST_ID ? id : null;
}

const deliveryOf = (body: unknown) => ({
  requestId: idOf(body, 'requestId'),
  isLate: isRecord(body) && body.isLate === true,
});

function readJson(text: string): unknown {
  if (isTooIntricate(text, DEEPEST_JSON, MOST_VALUES)) throw refuse(400, 'tooComplex');
  try {
    return JSON.parse(text);
  } catch {
    throw refuse(400, 'badRequest');
  }
}

/** One request of somebody, or of nobody. */
export function createContext(
  services: Services,
  request: FastifyRequest,
  reply: FastifyReply,
  {
    requestId = null,
    idempotencyKey = request.headers['idempotency-key']?.toString() || null,
    isLate = false,
  }: Partial<Pick<Context, 'requestId' | 'idempotencyKey' | 'isLate'>> = {},
): Context {
  const session = sessionOf(services, request);
  const context: Context = {
    ...services,
    notify: services.notify.except(session?.id ?? null, request.headers['x-vorla-window']?.toString()),
    session,
    language: languageOf(request),
    origin: originOf(request, services.settings),
    sealToken: tokenSealer(request, reply),
    idempotencyKey,
    requestId,
    isLate,
    isRepeated: false,
    get userId() {
      if (!session) throw refuse(401, 'unauthorized');
      return session.userId;
    },
    access: new Permissions(services.db, () => context.userId),
  };
  return context;
}

const inner = (type: TypeNode): string =>
  type.kind === Kind.NAMED_TYPE ? type.name.value : inner(type.type);

const isTooMuchToCheck = (value: unknown) =>
  (Array.isArray(value) && value.length > LONGEST_LIST) || sizeOf(value, LARGEST_VARIABLE) > LARGEST_VARIABLE;

/** Variables as the document declares them: the app sends some numbers (lat, lon) for texts. */
function variablesFor(
  { operation }: Prepared,
  given: unknown,
  uploads: Map<string, Upload>,
): Record<string, unknown> {
  if (given !== undefined && given !== null && !isRecord(given)) throw refuse(400, 'badRequest');
  const values: Record<string, unknown> = {};
  for (const { variable, type } of operation.variableDefinitions ?? []) {
    const name = variable.name.value;
    const value = given && Object.hasOwn(given, name) ? given[name] : undefined;
    if (inner(type) === 'UploadType') {
      const single = uploads.get(name);
      const several = [...uploads]
        .filter(([key]) => key.startsWith(`${name}.`))
        .sort(([a], [b]) => place(a) - place(b));
      if (single) values[name] = single;
      else if (several.length > 0) values[name] = several.map(([, upload]) => upload);
      else if ([value].flat().some((one) => one !== null && one !== undefined)) throw refuse(400, 'badFile');
    } else if (value !== undefined) {
      if (inner(type) !== 'JSON' && isTooMuchToCheck(value)) throw refuse(400, 'tooComplex');
      values[name] =
        type.kind === Kind.NAMED_TYPE && type.name.value === 'String' && typeof value === 'number'
          ? String(value)
          : value;
    }
  }
  return values;
}

/** A form that is cut off, cancelled or badly built is the sender's doing, but its reader throws plain errors. */
function brokenForm(error: unknown): never {
  const isKnown = error instanceof Refusal || isDiskFault(error) || 'statusCode' in Object(error);
  throw isKnown ? error : refuse(400, 'badRequest');
}

/** Of an IPv6 address its network: whoever has one address of it has them all. */
const networkOf = (address: string) =>
  address.includes('.')
    ? address
    : (address.split('::')[0] ?? '')
        .split(':', 4)
        .join(':')
        .replace(/(:0)+$/, '');

const place = (key: string) => Number(key.slice(key.lastIndexOf('.') + 1));

/** Counts calls without a session, by where they come from, so that nobody can guess passwords or flood mailboxes. */
export class OpenCalls {
  private readonly counts = new Map<string, number>();
  private minute = 0;

  constructor(private readonly most: number) {}

  count(address: string) {
    const minute = Math.floor(Date.now() / 60_000);
    if (minute !== this.minute) this.counts.clear();
    this.minute = minute;
    const network = networkOf(address);
    const count = (this.counts.get(network) ?? 0) + 1;
    this.counts.set(network, count);
    if (count > this.most) throw refuse(400, 'tooManyTries');
  }
}

export async function graphqlRoutes(app: FastifyInstance, services: Services, graph: Graph) {
  const { schema, operations } = graph;
  const documents = new Documents(schema);
  const openCalls = new OpenCalls(services.settings.openCallsPerMinute);
  const requestsDone = new RequestsDone();
  const bodyMemory = new BodyMemory();

  async function answer(
    request: FastifyRequest,
    context: Context,
    body: unknown,
    uploads = new Map<string, Upload>(),
  ) {
    if (!isRecord(body)) throw refuse(400, 'badRequest');
    const { query, operationName, variables } = body as Body;
    const prepared = documents.prepare(query, operationName);
    request.roots = prepared.roots;
    // Before the variables, whose checking is work.
    for (const name of prepared.roots) {
      const access = operations[name as keyof typeof operations]?.access;
      if (access === 'open') openCalls.count(request.ip);
      else if (access && !context.session) throw refuse(401, 'unauthorized');
    }
    const given = variablesFor(prepared, variables, uploads);
    const { coerced, errors } = getVariableValues(
      schema,
      prepared.operation.variableDefinitions ?? [],
      given,
      { maxErrors: 5 },
    );
    if (errors) throw new InvalidDocument(errors);
    return executeDocument(graph, prepared, coerced, context);
  }

  async function answerOnce(request: FastifyRequest, context: Context, body: unknown) {
    const { requestId, session } = context;
    if (!session || !requestId) return answer(request, context, body);
    return requestsDone.once(`${session.userId} ${requestId}`, async () => {
      // Its answer is no longer known. What has a key answers with the record as it is now; the rest would undo what is newer.
      context.isRepeated = requestDoneBefore(context);
      if (context.isRepeated && !context.idempotencyKey) throw refuse(409, 'changedMeanwhile');
      return answer(request, context, body);
    });
  }

  /**
   * What goes wrong with one of them is told to the request that it came with at first, if that still comes. Where one may
   * succeed later, nothing is done: the app would forget it.
   */
  async function answerEarlier(request: FastifyRequest, reply: FastifyReply, before: unknown) {
    if (!Array.isArray(before)) return;
    requireSessionOf(services, request);
    if (before.length > MOST_BEFORE) throw refuse(400, 'tooComplex');
    for (const body of before) {
      const ids = { ...deliveryOf(body), idempotencyKey: idOf(body, 'idempotencyKey') };
      const context = createContext(services, request, reply, ids);
      if (requestDoneBefore(context)) continue;
      await answerOnce(request, context, body).catch((error) => {
        if (isDiskFull(error) || isDatabaseHeld(error)) throw error;
        errorAnswer(error, context.language, request.roots);
      });
    }
  }

  /** The field "operations" holds the request; each file is a part named by the path of its variable. */
  async function readForm(request: FastifyRequest, uploads: Map<string, Upload>): Promise<unknown> {
    let body: unknown;
    let room = LARGEST_UPLOAD;
    for await (const part of request.parts({
      limits: { files: MOST_FILES, fields: 1, fieldSize: LARGEST_FIELD, fileSize: LARGEST_UPLOAD },
    })) {
      if (part.type === 'field') {
        if (part.fieldname === 'operations') body = readJson(String(part.value));
        continue;
      }
      const [, name, index] = FILE_PART.exec(part.fieldname) ?? [];
      const key = index === undefined ? name : `${name}.${Number(index)}`;
      if (!key || uploads.has(key)) throw refuse(400, 'badRequest');
      const upload = await services.files.receive(part.file, part.filename ?? '', part.mimetype, room);
      uploads.set(key, upload);
      room -= upload.size;
    }
    return body;
  }

  /** 401, since that is how an app whose session has ended learns of it, whatever it was sending. */
  function admit(request: FastifyRequest, bytes: number) {
    if (bytes > LARGEST_OPEN_BODY) requireSessionOf(services, request);
  }

  // By the announced length before anything is read, and again by the real one: a body need not announce any.
  app.addHook('preParsing', async (request, reply) => {
    const announced = announcedLength(request);
    if (announced <= LARGEST_BODY) admit(request, announced); // a larger one is refused whoever sends it
    const { raw, headers } = request;
    // The reader of forms has not seen it yet.
    const isForm = /^multipart\//i.test(headers['content-type'] ?? '');
    if (announced > LARGEST_OPEN_BODY) {
      // The files of a form go to the disk.
      const held = Math.min(announced, isForm ? LARGEST_FIELD : LARGEST_BODY);
      // All who are not signed in count as one: anybody can have any number of addresses.
      bodyMemory.take(sessionOf(services, request)?.userId ?? '', held, reply);
    }
    if (!isForm || !sessionOf(services, request))
      setTimeout(() => raw.complete || raw.destroy(), LONGEST_SENDING).unref();
  });
  // What a refusal leaves unread would hold up the next request on this connection, behind a proxy somebody else's. So it
  // is read all the same. Closing the connection would cut off a sender who looks for the answer after the last byte.
  app.addHook('onSend', async ({ raw }, reply) => {
    raw.unpipe().resume();
    if (!raw.complete) reply.removeHeader('connection'); // "close", from the reader of JSON
  });
  await app.register(multipart);
  app.removeContentTypeParser(['application/json', 'text/plain']);
  app.addContentTypeParser(
    'application/json',
    { parseAs: 'string', bodyLimit: LARGEST_BODY },
    (request, text, done) => {
      try {
        admit(request, text.length);
        done(null, readJson(text as string));
      } catch (error) {
        done(error as Error);
      }
    },
  );

  // Only asks whether the server is there.
  app.get('/graphql', async () => ({ status: 'ok' }));

  app.post('/graphql', async (request, reply) => {
    const context = createContext(services, request, reply, deliveryOf(request.body));
    const uploads = new Map<string, Upload>();
    try {
      let result: Awaited<ReturnType<typeof answer>>;
      if (request.isMultipart()) {
        void context.userId; // nobody else may fill the disk
        result = await answer(request, context, await readForm(request, uploads).catch(brokenForm), uploads);
      } else {
        await answerEarlier(request, reply, (request.body as Body | null)?.before);
        result = await answerOnce(request, context, request.body);
      }
      const { data, size } = result;
      return reply.type('application/json; charset=utf-8').send(answerText({ data }, size));
    } finally {
      for (const upload of uploads.values()) await services.files.forget(upload);
    }
  });
}

/** The error table: a refusal brings its own status, a document that does not fit is 400, a fault is 500, on a full disk 507, and 503 while another program holds the database. */
export function errorAnswer(error: unknown, language: Language, roots?: string[]): Answer {
  if (error instanceof Busy) return { status: error.statusCode, body: {} };
  if (error instanceof Refusal) return { status: error.status, body: { errors: [error.toBody(language)] } };
  if (error instanceof InvalidDocument) {
    return { status: 400, body: { errors: error.errors.map(({ message: text }) => ({ message: text })) } };
  }
  const { statusCode = 500, code = '' } = error as { statusCode?: number; code?: string };
  if (/^FST_.*(TOO_LARGE|LIMIT)/.test(code)) return errorAnswer(refuse(400, 'tooLarge'), language);
  if (statusCode === 404) return errorAnswer(refuse(404, 'gone'), language);
  if (statusCode < 500) return errorAnswer(refuse(400, 'badRequest'), language);
  // Apart from other faults: the same request succeeds once there is room.
  if (isDiskFull(error)) {
    log.error('A request failed.', error);
    return { status: 507, body: { errors: [{ message: message('diskFull', language) }] } };
  }
  log.error('A request failed.', error, { operation: roots });
  // Without a message the app takes the server for away, and keeps what it has sent.
  if (isDatabaseHeld(error)) return { status: 503, body: {} };
  return { status: 500, body: { errors: [{ message: message('failed', language) }] } };
}

declare module 'fastify' {
  interface FastifyRequest {
    /** What a request to /graphql asked for, for the log. */
    roots?: string[];
  }
}
