import { type ChildProcess, spawn } from 'node:child_process';
import { once } from 'node:events';
import { existsSync, mkdtempSync, readdirSync, readFileSync, rmSync } from 'node:fs';
import { createServer, type Server } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { setTimeout as pause } from 'node:timers/promises';
import { runInThisContext } from 'node:vm';
import { simpleParser } from 'mailparser';
import type { SampleFile } from './sampleFiles';

const ROOT = join(__dirname, '..');
const POLL = 50;
/** `npm test` compiles it once for all stories. None lasts long enough for the engine's second compiling to pay. */
const PROGRAM = process.env.COMPILED_SERVER
  ? ['--no-opt', process.env.COMPILED_SERVER]
  : ['--import', 'tsx', 'server/test/storyServer.ts'];

async function listenTo(port: number): Promise<Server> {
  const listener = createServer().listen(port, '127.0.0.1').unref();
  await once(listener, 'listening');
  return listener;
}

/**
 * A port below those that the system gives out by itself, or another program could have it while the server is down. Other
 * stories, also of other runners, leave it alone for as long as the port above it is taken.
 */
export async function claimPort(): Promise<{ port: number; claim: Server }> {
  const port = 20_000 + 2 * Math.floor(Math.random() * 5000);
  try {
    const claim = await listenTo(port + 1);
    const probe = await listenTo(port);
    await once(probe.close(), 'close');
    return { port, claim };
  } catch {
    return claimPort();
  }
}

/** The Android stories run in a sandbox with the phone's own forms and files, which this machine cannot send. */
export const node: typeof globalThis = runInThisContext('globalThis');

/**
 * Processes whose story is over. Loading the program anew for the next one would cost two seconds. They stay outside the
 * sandbox, since each file of tests has one of its own.
 */
const runner: typeof node & { idleServers?: ChildProcess[] } = node;
runner.idleServers ??= [];
const idle = runner.idleServers;

const spawnServer = () =>
  spawn(process.execPath, PROGRAM, { cwd: ROOT, stdio: ['ignore', 'inherit', 'inherit', 'ipc'] });

function formOf(operations: string, { name, mimeType, buffer }: SampleFile) {
  const form = new node.FormData();
  form.append('operations', operations);
  form.append('variables.upload', new node.File([new Uint8Array(buffer)], name, { type: mimeType }));
  return form;
}

/** The real home server in a process beside this one, on an empty folder. */
export class HomeServer {
  readonly url: string;
  readonly dataDir = mkdtempSync(join(tmpdir(), 'vorla-story-'));
  private readonly port: number;
  private readonly claim: Server;
  private readonly settings: Record<string, string>;
  private readonly printed: string[] = [];
  private process: ChildProcess | undefined;

  private constructor(port: number, claim: Server, settings: Record<string, string>) {
    this.settings = settings;
    this.port = port;
    this.claim = claim;
    this.url = `http://localhost:${port}`;
  }

  static async started(settings: Record<string, string> = {}) {
    const { port, claim } = await claimPort();
    const server = new HomeServer(port, claim, settings);
    await server.start();
    return server;
  }

  /** Starts it, also again after `kill`, with what it had kept. */
  async start() {
    const child = idle.pop() ?? spawnServer();
    this.process = child;
    await this.serve(child, {
      PORT: `${this.port}`,
      HOST: '127.0.0.1',
      DATA_DIR: this.dataDir,
      LOG: 'off',
      WEB_DIR: join(ROOT, 'dist/web'),
      FETCH_OUTSIDE: 'off',
      OPEN_CALLS_PER_MINUTE: '10000',
      ...this.settings,
    });
    if (!child.connected) throw new Error('The home server did not start.');
  }

  /** Resolves when the process runs a server with these settings, or none any more, or has ended. */
  private serve(child: ChildProcess, settings: Record<string, string> | null) {
    return new Promise<void>((resolve) => {
      child
        .removeAllListeners('message')
        .on('message', (mail: string | null) => (mail === null ? resolve() : this.printed.push(mail)))
        .removeAllListeners('disconnect')
        .on('disconnect', resolve)
        .send({ settings });
    });
  }

  /** Pulls the plug. */
  async kill() {
    const child = this.process;
    this.process = undefined;
    if (child?.exitCode === null && child.kill('SIGKILL')) await once(child, 'exit');
  }

  async remove() {
    await this.kill();
    this.claim.close();
    rmSync(this.dataDir, { recursive: true, force: true });
  }

  /** Removes it too, but leaves its process to the next story of this runner, which ends it at last. */
  async release() {
    const child = this.process;
    if (child?.connected) await this.serve(child, null);
    if (child?.connected) {
      child.unref();
      child.channel?.unref();
      idle.push(child);
      this.process = undefined;
    }
    await this.remove();
  }

  /** Asks as another device would, and answers the data. A refusal fails the story. */
  // biome-ignore lint/suspicious/noExplicitAny: each document has its own answer
  async ask(query: string, variables: object = {}, token?: string, upload?: SampleFile): Promise<any> {
    const operations = JSON.stringify({ query, variables });
    const response = await node.fetch(`${this.url}/graphql`, {
      method: 'POST',
      headers: {
        ...(!upload && { 'content-type': 'application/json' }),
        ...(token && { authorization: `Bearer ${token}` }),
      },
      body: upload ? formOf(operations, upload) : operations,
    });
    const { data, errors } = await response.json();
    if (errors) throw new Error(`The server refused (${response.status}): ${errors[0].message}`);
    return data;
  }

  /** Waits for a link with `path` in it among the mails to an address that the server has printed; the newest counts. */
  async printedLink(address: string, path: string): Promise<string> {
    while (this.process) {
      const line = this.printed.findLast(
        (one) => one.startsWith(`Mail to ${address}: `) && one.includes(path),
      );
      if (line) return line.slice(line.lastIndexOf(' ') + 1);
      await pause(POLL);
    }
    throw new Error(`No link to ${path} was printed for ${address}.`);
  }

  /** The texts of the mails that have gone to an address, the oldest first. */
  async mailsTo(address: string): Promise<string[]> {
    const folder = join(this.dataDir, 'mail');
    const names = existsSync(folder) ? readdirSync(folder).filter((name) => name.endsWith('.eml')) : [];
    const mails = await Promise.all(
      names.sort().map((name) => simpleParser(readFileSync(join(folder, name)))),
    );
    return mails
      .filter(({ to }) => [to].flat().some((receiver) => receiver?.text.includes(address)))
      .map(({ text }) => text ?? '');
  }
}
