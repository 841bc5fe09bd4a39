import { io } from 'socket.io-client';
import { watchPresence } from '../lifecycle/presence';
import { watchReconnection } from './network';

/** After these the client does not wait for its next attempt. After the first it would make none at all. */
export const SOCKET_RECONNECT_REASONS = {
  SERVER_DISCONNECT: 'io server disconnect',
  TRANSPORT_CLOSE: 'transport close',
  TRANSPORT_ERROR: 'transport error',
} as const;
const reconnectsAtOnce = (reason: string) => Object.values<string>(SOCKET_RECONNECT_REASONS).includes(reason);

/** In milliseconds. The server pings every 25 seconds, and gives up whoever does not answer within 20 more. */
const LONGEST_SILENCE = 30_000;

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
  let lastHeard = Date.now();
  const hear = () => {
    lastHeard = Date.now();
  };
  // The client plans an attempt of its own just after a disconnect. Overtaken by ours, it would count as under way for
  // ever and hold back all later ones, so it is called off first.
  const connectAnew = () => void (closed || socket.disconnect().connect());

  // Some networks let no WebSocket through.
  socket.io.on('reconnect_attempt', () => {
    socket.io.opts.transports = ['polling', 'websocket'];
  });
  socket.io.on('ping', hear);
  socket.on('connect', () => {
    hear();
    socket.emit('authenticate', credentials);
  });
  socket.on('connect_error', onError);
  socket.on('error', onError);
  socket.onAny(onEvent);
  socket.on('disconnect', (reason) => {
    onDisconnect(reason);
    if (reconnectsAtOnce(reason)) queueMicrotask(connectAnew);
  });
  // On a phone that slept, or has another network now, the line looks up for a while though nothing comes through.
  const stops = [
    watchPresence((inFront) => {
      if (inFront && Date.now() - lastHeard > LONGEST_SILENCE) connectAnew();
    }),
    watchReconnection(connectAnew),
  ];

  return {
    isConnected: () => socket.connected,
    close: () => {
      closed = true;
      for (const stop of stops) stop();
      socket.offAny().removeAllListeners().disconnect();
    },
  };
}
