import { once } from 'node:events';
import { request } from 'node:http';
import { text } from 'node:stream/consumers';
import { setTimeout as pause } from 'node:timers/promises';
import type * as Http from '@/platform/connection/http';
import type { Connection } from '@/platform/connection/socket';

/**
 * `down`: nothing reaches the server. `away`: nor here, but a proxy answers in its place. `deaf`: the server does what it
 * is asked, but its answer is lost. `patchy`: every other answer is.
 */
export type Cut = 'down' | 'away' | 'deaf' | 'patchy';

/**
 * What befalls one request: how long it and its answer take, in milliseconds, and which of the two gets lost, or whether the
 * server `fails` at it.
 */
export type Fate = { there: number; back: number; lost?: 'request' | 'answer'; fails?: boolean };

type NetworkListener = (state: { isConnected: boolean }) => void;

const FAULT = { status: 500, statusText: '', text: '{"errors":[{"message":"Something went wrong"}]}' };
const FROM_PROXY = { status: 502, statusText: 'Bad Gateway', text: '<html></html>' };

/** The name of an operation, whether that is sent as text or as its syntax tree. */
const OPERATION = /"(?:query|mutation)(?:","name":{"kind":"Name","value":"| )(\w+)/;

/** A phone's way to the server, over real HTTP, with a hand on the cable. */
export class Line {
  cut: Cut | null = null;
  /** Requests that have not ended. */
  running = 0;
  /** Sockets are still coming up, until `restore`. */
  holdsSockets = false;
  /** Whom the device tells of its network. */
  readonly listeners = new Set<NetworkListener>();
  /** What did not arrive, the oldest first. `text` is that of the request. */
  readonly losses: { operation: string; part: 'request' | 'answer'; text: string }[] = [];
  /** Decides by the name of the operation, such as "UpdatePion". */
  fateOf: (operation: string) => Fate = () => ({ there: 0, back: 0 });
  private readonly sockets = new Set<{ open: () => Connection; current?: Connection }>();
  private halfway: Promise<void> | undefined;
  private answers = 0;

  /** The network or the server goes, and takes the sockets and whatever is on its way with it. */
  breakOff(cut: 'down' | 'away' = 'down') {
    this.cut = cut;
    for (const socket of this.sockets) {
      socket.current?.close();
      socket.current = undefined;
    }
    if (cut === 'down') for (const listener of [...this.listeners]) listener({ isConnected: false });
  }

  /** All is back, and the device says that it has a network. */
  restore() {
    this.cut = null;
    this.holdsSockets = false;
    for (const socket of this.sockets) socket.current ??= socket.open();
    for (const listener of [...this.listeners]) listener({ isConnected: true });
  }

  /** A socket that goes and comes back with the network. */
  connect(open: () => Connection): Connection {
    const socket: { open: () => Connection; current?: Connection } = { open };
    if (!this.holdsSockets) socket.current = open();
    this.sockets.add(socket);
    return {
      isConnected: () => socket.current?.isConnected() ?? false,
      close: () => {
        this.sockets.delete(socket);
        socket.current?.close();
      },
    };
  }

  /** Uploads stop in the middle until the result is called. */
  holdUploads() {
    let release = () => {};
    this.halfway = new Promise((resolve) => {
      release = resolve;
    });
    return release;
  }

  /** Takes the place of the device's `send`. */
  sender({ HttpError, readAnswer }: typeof Http): typeof Http.send {
    return (url, options = {}) => {
      const givenUp = new AbortController();
      this.running += 1;
      const answer = Promise.race([
        this.exchange(url, options, givenUp.signal)
          .catch(() => {
            throw new HttpError('The server could not be reached');
          })
          .then(readAnswer),
        once(givenUp.signal, 'abort').then(() => Promise.reject(givenUp.signal.reason)),
      ]).finally(() => {
        this.running -= 1;
      });
      return { answer, cancel: (reason) => givenUp.abort(new Error(reason)) };
    };
  }

  private async exchange(url: string, options: Http.HttpOptions, signal: AbortSignal) {
    const { method = 'POST', onProgress } = options;
    const packed = new Response(await options.body);
    const bytes = Buffer.from(await packed.arrayBuffer());
    const headers = { 'Content-Type': packed.headers.get('content-type') ?? '', ...(await options.headers) };
    const [, operation = ''] = OPERATION.exec(bytes.toString('latin1')) ?? [];
    const { there, back, lost, fails } = this.fateOf(operation);
    const lose = (part: 'request' | 'answer') => {
      this.losses.push({ operation, part, text: bytes.toString() });
      if (this.cut === 'away') return FROM_PROXY;
      throw new Error(`The ${part} was lost`);
    };
    const isGone = () => this.cut === 'down' || this.cut === 'away';
    if (there) await pause(there);
    if (isGone() || lost === 'request') return lose('request');
    if (fails) return FAULT;

    const sending = request(url, { method, headers, agent: false });
    signal.addEventListener('abort', () => sending.destroy());
    const write = async () => {
      const half = Math.floor(bytes.length / 2);
      sending.write(bytes.subarray(0, half));
      onProgress?.(half, bytes.length);
      if (onProgress) await this.halfway;
      sending.end(bytes.subarray(half));
      onProgress?.(bytes.length, bytes.length);
    };
    const [[response]] = await Promise.all([once(sending, 'response'), write()]);
    const answer = {
      status: response.statusCode,
      statusText: response.statusMessage,
      text: await text(response),
    };
    if (back) await pause(back);
    this.answers += 1;
    const isCut = this.cut === 'deaf' || (this.cut === 'patchy' && this.answers % 2);
    if (isCut || lost === 'answer' || (back && isGone())) return lose('answer');
    return answer;
  }
}
