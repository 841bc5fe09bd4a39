/*
 * Starts the real app in the test's own process and gives tests people who talk to it over HTTP
 * and a socket. `testServer` writes users, homes and folders straight into the database, and
 * `person` opens a session, so no test has to sign up first. A `Person` then sends documents with
 * that token, and what comes back passes through `read` into a `Reply`; `call` and `upload` throw
 * on a failure, `refused` on a success. A `Listener` gathers notices from the socket as they come,
 * and `next` takes them out.
 */
import { mkdtemp, rm } from 'node:fs/promises';
import os from 'node:os';
import path from 'node:path';
import { after } from 'node:test';
import { io, type Socket } from 'socket.io-client';
import { openSession } from '../accounts/sessions.ts';
import { startServer } from '../app.ts';
import { newId, titled } from '../db/ids.ts';
import type { Notice, Notices } from '../notify.ts';
import { readSettings, type Settings } from '../settings.ts';

type Variables = Record<string, unknown>;
// biome-ignore lint/suspicious/noExplicitAny: each document has its own answer
type Data = any;

export interface Reply {
  status: number;
  data: Data;
  message: string | undefined;
  details: Data;
}

export interface FilePart {
  name: string;
  content: Uint8Array | string;
  type?: string;
}

/** Somebody with the app; without a token, somebody who is not signed in. */
export class Person {
  constructor(
    readonly url: string,
    readonly id: string,
    readonly email: string,
    public token: string | null,
  ) {}

  private headers() {
    // The token is read anew for each request, so a test can change or clear it midway. With null
    // no `authorization` header is sent at all.
    return { ...(this.token && { authorization: `Bearer ${this.token}` }), 'accept-language': 'en' };
  }

  private async read(response: Response): Promise<Reply> {
    const body = (await response.json()) as Data;
    return {
      status: response.status,
      data: body.data,
      message: body.errors?.[0]?.message,
      details: body.errors?.[0]?.details,
    };
  }

  /** Sends a document, as text or as a syntax tree, and answers whatever comes back. */
  async send(
    query: unknown,
    variables?: Variables,
    headers: Record<string, string> = {},
    more: { isLate?: boolean } = {},
  ): Promise<Reply> {
    const body = JSON.stringify({ query, variables, ...more });
    return this.read(
      await fetch(`${this.url}/graphql`, {
        method: 'POST',
        headers: { 'content-type': 'application/json', ...this.headers(), ...headers },
        body,
      }),
    );
  }

  /** The `data` of a request that must succeed. */
  async call(query: unknown, variables?: Variables): Promise<Data> {
    return succeeded(await this.send(query, variables));
  }

  /** The refusal of a request that must fail. */
  async refused(query: unknown, variables?: Variables): Promise<Reply> {
    const reply = await this.send(query, variables);
    if (reply.status < 400) throw new Error(`Expected a refusal, got ${JSON.stringify(reply.data)}`);
    return reply;
  }

  /** The request as a form: `{ 'variables.upload': { name, content } }`. */
  async sendForm(query: unknown, variables: Variables, files: Record<string, FilePart>): Promise<Reply> {
    const form = new FormData();
    form.append('operations', JSON.stringify({ query, variables }));
    for (const [path, { name, content, type }] of Object.entries(files))
      form.append(
        path,
        new Blob([typeof content === 'string' ? content : Buffer.from(content)], { type }),
        name,
      );
    // No `content-type` here: `fetch` writes it itself, with the boundary that separates the parts
    // of the form.
    return this.read(
      await fetch(`${this.url}/graphql`, { method: 'POST', headers: this.headers(), body: form }),
    );
  }

  async upload(query: unknown, variables: Variables, files: Record<string, FilePart>): Promise<Data> {
    return succeeded(await this.sendForm(query, variables, files));
  }

  /** Opens the socket and collects what it says. In a browser each window has its own. */
  async listen(window?: string): Promise<Listener> {
    const listener = new Listener(this.url, this.token, window);
    await listener.ready;
    return listener;
  }
}

/**
 * The HTTP status alone decides, here as in `refused`: 400 and above is a failure, whatever
 * `errors` holds.
 */
function succeeded(reply: Reply): Data {
  if (reply.status >= 400) throw new Error(`${reply.status}: ${reply.message}`);
  return reply.data;
}

/**
 * Sockets of every server in the test file, dropped together in `after`; an open one would keep
 * the process alive.
 */
const listeners = new Set<Socket>();

export class Listener {
  readonly socket: Socket;
  readonly ready: Promise<void>;
  readonly heard: { notice: string; payload: Data }[] = [];
  private readonly waiting = new Set<() => void>();

  constructor(url: string, token: string | null, window?: string) {
    // `forceNew` gives each listener a connection of its own, even for the same url. Without
    // reconnection a socket stays down after `restart`, so a test has to listen again.
    this.socket = io(url, { transports: ['websocket'], forceNew: true, reconnection: false });
    listeners.add(this.socket);
    this.socket.on('connect', () => this.socket.emit('authenticate', { token, window }));
    // Each notice is stored before the waiting calls look, as they search `heard`. A call that
    // finds its notice takes it out, so two calls waiting for the same name get two different
    // ones.
    this.socket.onAny((notice: string, payload: Data) => {
      this.heard.push({ notice, payload });
      for (const look of this.waiting) look();
    });
    this.ready = new Promise((resolve) => this.socket.on('authorized', () => resolve()));
  }

  /** The next notice of this name, also one that has come already; each is given once. */
  next<N extends Notice>(notice: N, within = 3000): Promise<Notices[N]> {
    return new Promise((resolve, reject) => {
      const done = setTimeout(() => {
        this.waiting.delete(look);
        reject(new Error(`No ${notice} within ${within} ms; heard ${JSON.stringify(this.heard)}`));
      }, within);
      const look = () => {
        // The oldest match wins: with A, B, A heard, asking for A takes the first and leaves B, A.
        const place = this.heard.findIndex((one) => one.notice === notice);
        if (place < 0) return;
        clearTimeout(done);
        this.waiting.delete(look);
        resolve(this.heard.splice(place, 1)[0]?.payload);
      };
      this.waiting.add(look);
      look();
    });
  }
}

/** A whole server on an empty folder and a free port. It stops when the tests of the file are done. */
export async function testServer(settings: Partial<Settings> = {}) {
  const dataDir = settings.dataDir ?? (await mkdtemp(path.join(os.tmpdir(), 'home-')));
  let ahead = 0;
  // Real time plus an offset, so time keeps running after a jump. `restart` passes the same
  // function on, and the offset with it.
  const now = () => new Date(Date.now() + ahead);
  const options: Settings = {
    ...readSettings({}),
    port: 0,
    host: '127.0.0.1',
    openCallsPerMinute: 10_000,
    log: false,
    fetchOutside: false,
    dataDir,
    ...settings,
  };
  let running = await startServer(options, now);

  after(async () => {
    for (const socket of listeners) socket.disconnect();
    await running.close();
    if (!settings.dataDir) await rm(dataDir, { recursive: true, force: true });
  });

  return {
    // Getters, because `restart` replaces `running`; a copied `services` would still be that of
    // the stopped server.
    get url() {
      return running.url;
    },
    get services() {
      return running.services;
    },
    dataDir,
    clock: {
      now,
      forward(ms: number) {
        // Jumps add up: two of 1000 put the clock 2000 ms ahead. No real time has passed, so the
        // jobs are woken by hand.
        ahead += ms;
        running.services.jobs.wake();
      },
    },

    /** Jobs that are due are done, and mails have left. */
    async settled() {
      // Jobs come first, as a mail handed over by a job would be missed if the mails were awaited
      // before.
      await running.services.jobs.settled();
      await running.services.mail.settled();
    },

    async restart() {
      // Folder and options stay the same, but with port 0 the new server may get another port,
      // while a `Person` keeps the url it was made with.
      await running.close();
      running = await startServer(options, now);
    },

    /** Somebody who is signed in. */
    person(name: string, language: 'en' | 'sv' = 'en'): Person {
      const id = newId();
      const email = `${name.toLowerCase()}-${id}@example.com`;
      running.services.db.insert('users', {
        id,
        email,
        email_confirmed: true,
        first_name: name,
        language,
        accept_terms: true,
        accept_privacy: true,
        created_at: now().toISOString(),
      });
      return new Person(running.url, id, email, openSession(running.services, id));
    },

    nobody: () => new Person(running.url, '', '', null),

    /** A bare home; the first person owns it. Answers its id. */
    home(...people: [Person, ...Person[]]): string {
      const { db } = running.services;
      const id = newId();
      const time = now().toISOString();
      // Home and members are stored together or not at all. The owner gets a row as a member too,
      // being the first of `people`.
      db.transaction(() => {
        db.insert('homes', {
          id,
          owner_id: people[0].id,
          title: 'Home',
          email: `${id}@home.localhost`,
          created_at: time,
          updated_at: time,
        });
        for (const person of people)
          db.insert('home_members', { home_id: id, user_id: person.id, joined_at: time });
      });
      return id;
    },

    /** A folder, as a row. Answers its id. */
    card(homeId: string, title: string, owner?: Person): string {
      const id = newId();
      const time = now().toISOString();
      running.services.db.insert('cards', {
        id,
        home_id: homeId,
        ...titled(title),
        owner_id: owner?.id,
        created_at: time,
        updated_at: time,
      });
      return id;
    },
  };
}

export type TestServer = Awaited<ReturnType<typeof testServer>>;
