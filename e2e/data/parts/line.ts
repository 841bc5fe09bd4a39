import { once } from 'node:events';
import { request } from 'node:http';
import { text } from 'node:stream/consumers';
import type * as Http from '@/platform/connection/http';

/**
 * `down`: nothing reaches the server. `deaf`: the server does what it is asked, but its answer is lost. `patchy`: every
 * other answer is.
 */
export type Cut = 'down' | 'deaf' | 'patchy';

type NetworkListener = (state: { isConnected: boolean }) => void;

/** A phone's way to the server, over real HTTP, with a hand on the cable. */
export class Line {
  cut: Cut | null = null;
  /** Requests that have not ended. */
  running = 0;
  /** Whom the device tells of its network. */
  readonly listeners = new Set<NetworkListener>();
  private halfway: Promise<void> | undefined;
  private answers = 0;

  /** The network is back, and the device says so. */
  restore() {
    this.cut = null;
    for (const listener of [...this.listeners]) listener({ isConnected: true });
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
  sender({ HttpError }: typeof Http): typeof Http.send {
    return (url, options = {}) => {
      const givenUp = new AbortController();
      this.running += 1;
      const answer = Promise.race([
        this.exchange(url, options, givenUp.signal).catch(() => {
          throw new HttpError('The server could not be reached');
        }),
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
    if (this.cut === 'down') throw new Error('down');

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
    const body = JSON.parse(await text(response));
    this.answers += 1;
    if (this.cut === 'deaf' || (this.cut === 'patchy' && this.answers % 2)) throw new Error('deaf');
    return { status: response.statusCode, statusText: response.statusMessage, body };
  }
}
