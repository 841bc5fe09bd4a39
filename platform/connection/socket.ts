import { io } from 'socket.io-client';

/** After these the client does not wait for its next attempt. After the first it would make none at all. */
export const SOCKET_RECONNECT_REASONS = {
  SERVER_DISCONNECT: 'io server disconnect',
  TRANSPORT_CLOSE: 'transport close',
  TRANSPORT_ERROR: 'transport error',
} as const;
const reconnectsAtOnce = (reason: string) => Object.values<string>(SOCKET_RECONNECT_REASONS).includes(reason);

export type Connection = { isConnected: () => boolean; close: () => void };

type Listeners = {
  /** Sent as "authenticate" on every connect: the server forgets who a lost connection was. */
  credentials: object;
  onEvent: (name: string, payload: unknown) => void;
  onError: (error: unknown) => void;
  onDisconnect: (reason: string) => void;
};

/** A connection that comes back by itself until it is closed. Once closed, it calls no listener again. */
export function connect(
  host: string,
  { credentials, onEvent, onError, onDisconnect }: Listeners,
): Connection {
  const socket = io(host, { transports: ['websocket'], forceNew: true });
  let closed = false;

  // Some networks let no WebSocket through.
  socket.io.on('reconnect_attempt', () => {
    socket.io.opts.transports = ['polling', 'websocket'];
  });
  socket.on('connect', () => socket.emit('authenticate', credentials));
  socket.on('connect_error', onError);
  socket.on('error', onError);
  socket.onAny(onEvent);
  socket.on('disconnect', (reason) => {
    onDisconnect(reason);
    if (!reconnectsAtOnce(reason)) return;
    // The client plans an attempt of its own just after this event. Overtaken by ours, it would count as under way
    // for ever and hold back all later ones, so it is called off first.
    queueMicrotask(() => closed || socket.disconnect().connect());
  });

  return {
    isConnected: () => socket.connected,
    close: () => {
      closed = true;
      socket.offAny().removeAllListeners().disconnect();
    },
  };
}
