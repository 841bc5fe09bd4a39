/** What the server answered, whatever its status. `body` is absent when the answer is empty or not JSON. */
// biome-ignore lint/suspicious/noExplicitAny: the answer is typed by whoever asked
export type HttpAnswer = { status: number; statusText: string; body?: any };

/** An answer outside 200 to 299, or none of the server at all: `status` is then 0. */
export class HttpError extends Error {
  name = 'HttpError';

  constructor(
    message: string,
    readonly status = 0,
    readonly body?: HttpAnswer['body'],
  ) {
    super(message);
  }
}

/** The server may well be there, and only needs longer. */
export class TimeoutError extends HttpError {
  name = 'TimeoutError';
}

export type HttpOptions = {
  method?: 'GET' | 'POST';
  /** Headers and form may still be in the making. The "Content-Type" of a form is set by the device alone. */
  headers?: Record<string, string> | Promise<Record<string, string>>;
  body?: string | FormData | Promise<FormData>;
  /** In milliseconds; without it the request waits for as long as it takes. */
  timeout?: number;
  /** The same while nothing is sent and no answer comes. */
  longestSilence?: number;
  /** The request goes on when the page is closed. Only browsers know it, and only for a short text. */
  keepalive?: boolean;
  onProgress?: (sentBytes: number, totalBytes: number) => void;
};

export type RunningRequest<Answer = HttpAnswer> = {
  answer: Promise<Answer>;
  /** Ends the request; `answer` then fails with an error whose message is the reason. */
  cancel: (reason: string) => void;
};

const parsed = (text: string) => {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
};

const unreachable = () => new HttpError('The server could not be reached');
const tooLate = (timeout: number) =>
  new TimeoutError(`The server did not answer within ${timeout / 1000} seconds`);

type Received = { status: number; statusText?: string; text: string };

/** What a proxy answers while the server behind it is away. */
const FROM_PROXY = [502, 503, 504];

/** Every answer comes through here. One that a proxy gives in the server's place is none: that has errors of its own. */
export function readAnswer({ status, statusText = '', text }: Received): HttpAnswer {
  const body = parsed(text);
  if (FROM_PROXY.includes(status) && !body?.errors) throw unreachable();
  return { status, statusText, body };
}

/** A browser refuses more bytes than these for all such requests together. */
const MOST_KEPT_ALIVE = 65_536;
let keptAlive = 0;

const sizeOf = ({ body = '' }: HttpOptions) =>
  typeof body === 'string' ? new TextEncoder().encode(body).length : Number.POSITIVE_INFINITY;

const canKeepAlive = (options: HttpOptions) =>
  'keepalive' in Request.prototype && keptAlive + sizeOf(options) <= MOST_KEPT_ALIVE;

function sendKeptAlive(url: string, options: HttpOptions): RunningRequest {
  const { method = 'POST', headers, body, timeout } = options;
  const size = sizeOf(options);
  keptAlive += size;
  const stop = new AbortController();
  const timer = timeout ? setTimeout(() => stop.abort(tooLate(timeout)), timeout) : undefined;
  const exchange = async (): Promise<HttpAnswer> => {
    try {
      const init = { method, headers: await headers, body: await body, keepalive: true, signal: stop.signal };
      const response = await fetch(url, init);
      const { status, statusText } = response;
      return readAnswer({ status, statusText, text: await response.text() });
    } catch {
      // A page that closes fails its requests, though they go on, before it tells that it does. Whoever sends something
      // as it closes must still count on them.
      await new Promise((resolve) => setTimeout(resolve));
      throw stop.signal.aborted ? stop.signal.reason : unreachable();
    } finally {
      keptAlive -= size;
      clearTimeout(timer);
    }
  };
  return { answer: exchange(), cancel: (reason) => stop.abort(new Error(reason)) };
}

export function send(url: string, options: HttpOptions = {}): RunningRequest {
  if (options.keepalive && canKeepAlive(options)) return sendKeptAlive(url, options);
  const { method = 'POST', headers = {}, body, timeout = 0, longestSilence, onProgress } = options;
  const xhr = new XMLHttpRequest();
  let isOver = false;
  let fail: (error: Error) => void;
  let silence: ReturnType<typeof setTimeout> | undefined;

  const stop = (reason: Error) => {
    isOver = true;
    fail(reason);
    xhr.abort();
  };
  const listen = () => {
    clearTimeout(silence);
    if (longestSilence && !isOver) silence = setTimeout(() => stop(tooLate(longestSilence)), longestSilence);
  };

  const received = new Promise<Received>((resolve, reject) => {
    fail = reject;
    xhr.open(method, url);
    xhr.timeout = timeout;
    xhr.onload = () => {
      const { status, statusText, responseText: text } = xhr;
      resolve({ status, statusText, text });
    };
    xhr.onerror = () => reject(unreachable());
    xhr.onabort = () => reject(new HttpError('The request was stopped'));
    xhr.ontimeout = () => reject(tooLate(timeout));
    if (onProgress || longestSilence) {
      xhr.upload.onprogress = ({ loaded, total }) => {
        listen();
        // A device that does not know the total says 0 or -1.
        if (total > 0) onProgress?.(loaded, total);
      };
    }
    Promise.all([headers, body])
      .then(([readyHeaders, readyBody]) => {
        if (isOver) return;
        for (const [name, value] of Object.entries(readyHeaders)) xhr.setRequestHeader(name, value);
        xhr.send(readyBody);
        listen();
      })
      .catch(reject);
  });

  const finish = () => {
    isOver = true;
    clearTimeout(silence);
  };
  return { answer: received.finally(finish).then(readAnswer), cancel: (reason) => stop(new Error(reason)) };
}

/** For callers to whom only 200 to 299 is an answer. */
export const requireSuccess = (answer: HttpAnswer): HttpAnswer => {
  const { status, statusText, body } = answer;
  if (status >= 200 && status < 300) return answer;
  throw new HttpError(`${status} (${statusText})`, status, body);
};

/** The body of an answer. The sign-in page of a hotel's network also comes with status 200, and is no success. */
export const requireBody = ({ status, body }: HttpAnswer): HttpAnswer['body'] => {
  if (typeof body === 'object' && body !== null) return body;
  throw new HttpError('The server answered with nothing that can be read', status);
};
