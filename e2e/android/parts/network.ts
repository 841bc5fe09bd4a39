import { readFile } from 'node:fs/promises';
import type * as Socket from '@/platform/connection/socket';
import { node } from '../../homeServer';

type Header = [name: string, value: string];
type FormPart = { fieldName: string; string?: string; uri?: string; name?: string; type?: string };
type Body = { string?: string; formData?: FormPart[] };
type Emit = (event: string, values: unknown[]) => void;

/** What the stand-ins for the camera and the image tools make lies on no disk: this is sent in its place. */
const ANY_PICTURE = require.resolve('../../gallery/qrCode.png');

async function formOf(parts: FormPart[]) {
  const form = new node.FormData();
  for (const { fieldName, string = '', uri, name, type } of parts) {
    if (!uri) form.append(fieldName, string);
    else {
      const bytes = await readFile(uri.replace('file://', '')).catch(() => readFile(ANY_PICTURE));
      form.append(fieldName, new node.Blob([bytes], { type }), name);
    }
  }
  return form;
}

/** The phone's network, which reaches this machine and nothing else. It knows when an answer is still to come. */
export class Network {
  private readonly requests = new Map<unknown, AbortController>();
  private readonly sockets = new Set<Socket.Connection>();
  private readonly connecting = new Set<Socket.Connection>();

  get isBusy() {
    return this.requests.size + this.connecting.size > 0;
  }

  /** Ends all that is open. The app hears nothing of it. */
  close() {
    for (const request of this.requests.values()) request.abort();
    for (const socket of this.sockets) socket.close();
  }

  readonly fetch = async (url: string, options?: RequestInit, id: unknown = Symbol()) => {
    if (new node.URL(url).hostname !== 'localhost') throw new TypeError('Network request failed');
    const request = new node.AbortController();
    this.requests.set(id, request);
    try {
      const response = await node.fetch(url, { ...options, signal: request.signal });
      await response.clone().arrayBuffer();
      return response;
    } finally {
      this.requests.delete(id);
    }
  };

  /** The native module below the toolkit's own `XMLHttpRequest`. */
  nativeModule(emit: Emit) {
    const exchange = async (method: string, url: string, id: number, headers: Header[], sent: Body) => {
      this.requests.set(id, new node.AbortController());
      const body = sent.formData ? await formOf(sent.formData) : sent.string;
      const response = await this.fetch(url, { method, headers, body }, id);
      const text = await response.text();
      emit('didSendNetworkData', [id, 1, 1]);
      emit('didReceiveNetworkResponse', [id, response.status, Object.fromEntries(response.headers), url]);
      emit('didReceiveNetworkData', [id, text]);
    };
    return {
      sendRequest: (method: string, url: string, id: number, headers: Header[], body: Body) =>
        void exchange(method, url, id, headers, body)
          .then(
            () => null,
            (error) => String(error),
          )
          .then((failure) => {
            this.requests.delete(id);
            emit('didCompleteNetworkResponse', [id, failure]);
          }),
      abortRequest: (id: number) => this.requests.get(id)?.abort(),
    };
  }

  /** The real `connect`. Until the server has answered, a notice could be missed, so the network counts as busy. */
  watched(connect: typeof Socket.connect): typeof Socket.connect {
    return (host, listeners) => {
      const answered =
        <Values extends unknown[]>(listener: (...values: Values) => void) =>
        (...values: Values) => {
          this.connecting.delete(socket);
          listener(...values);
        };
      const socket = connect(host, {
        ...listeners,
        onEvent: answered(listeners.onEvent),
        onError: answered(listeners.onError),
        onDisconnect: answered(listeners.onDisconnect),
      });
      this.sockets.add(socket);
      this.connecting.add(socket);
      return { ...socket, close: answered(socket.close) };
    };
  }
}
