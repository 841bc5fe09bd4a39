/*
 * Runs `connect` against a real socket.io server on this machine, and cuts or outdates the line to
 * see that a new one is made. Only the watchers of presence and network are replaced, so that a
 * test can report their changes itself. A test waits for the next client that has authenticated,
 * then acts on that socket from the server's side.
 */
import { once } from 'node:events';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { Server, type Socket } from 'socket.io';
import { connect } from './socket';

let tellPresence: (inFront: boolean) => void;
let tellNetwork: () => void;
/**
 * Both watchers hand out this one function as their way to stop, so a closed connection must have
 * called it twice.
 */
const mockStop = jest.fn();
jest.mock('../lifecycle/presence', () => ({
  watchPresence: (watcher: typeof tellPresence) => {
    tellPresence = watcher;
    return mockStop;
  },
}));
jest.mock('./network', () => ({
  watchReconnection: (watcher: typeof tellNetwork) => {
    tellNetwork = watcher;
    return mockStop;
  },
}));

async function startServer() {
  // Port 0 lets the system choose a free one, which is known only once the server listens.
  const http = createServer().listen(0, '127.0.0.1');
  await once(http, 'listening');
  const server = new Server(http);
  // Resolves only for a client that sends the right token, so waiting for it also proves the
  // authentication. It must be called before the client connects, as it hears only the next
  // connection.
  const nextClient = () =>
    new Promise<Socket>((resolve) =>
      server.once('connection', (socket) =>
        socket.on('authenticate', ({ token }) => token === 'secret' && resolve(socket)),
      ),
    );
  return { server, nextClient, url: `http://127.0.0.1:${(http.address() as AddressInfo).port}` };
}

test('it says who it is on every connection, and comes back however often it is cut off', async () => {
  const { server, nextClient, url } = await startServer();
  const onDisconnect = jest.fn();
  let heard: (event: unknown[]) => void = () => {};
  const connection = connect(url, {
    credentials: { token: 'secret' },
    onEvent: (...event) => heard(event),
    onError: () => {},
    onDisconnect,
  });

  try {
    (await nextClient()).conn.close();
    (await nextClient()).conn.close();
    // After a disconnect by the server, socket.io does not reconnect by itself, unlike after a
    // lost transport. The fourth client shows that `connect` sees to it.
    (await nextClient()).disconnect();
    const last = await nextClient();
    const event = new Promise((resolve) => {
      heard = resolve;
    });
    last.emit('prefetchHome', { homeId: 'h1' });
    expect(await event).toEqual(['prefetchHome', { homeId: 'h1' }]);
    expect(connection.isConnected()).toBe(true);

    connection.close();
    await once(last, 'disconnect');
    // Three reasons for four connections: closing from this side is not reported.
    expect(onDisconnect.mock.calls.flat()).toEqual([
      'transport close',
      'transport close',
      'io server disconnect',
    ]);
  } finally {
    // Also runs after the close above, so closing twice must do no harm.
    connection.close();
    await server.close();
  }
});

test('a line that only looks up is replaced: after a long silence when somebody looks, and with a new network', async () => {
  const { server, nextClient, url } = await startServer();
  const nobody = () => {};
  const listeners = { onEvent: nobody, onError: nobody, onDisconnect: nobody };
  const connection = connect(url, { credentials: { token: 'secret' }, ...listeners });
  const now = jest.spyOn(Date, 'now');
  try {
    const first = await nextClient();
    tellPresence(true);
    expect(connection.isConnected()).toBe(true);

    const later = nextClient();
    // Only the clock that `Date.now` reads jumps ahead by a minute; timers go on as before. The
    // line itself is still sound, so the new id comes from the silence alone.
    now.mockReturnValue(Date.now() + 60_000);
    tellPresence(false);
    tellPresence(true);
    expect((await later).id).not.toBe(first.id);

    const last = nextClient();
    tellNetwork();
    await last;
    // Forgets earlier stops, so that the two counted belong to this close.
    mockStop.mockClear();
    connection.close();
    expect(mockStop).toHaveBeenCalledTimes(2);
  } finally {
    now.mockRestore();
    connection.close();
    await server.close();
  }
});
