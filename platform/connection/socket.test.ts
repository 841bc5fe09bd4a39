import { once } from 'node:events';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { Server, type Socket } from 'socket.io';
import { connect } from './socket';

test('it says who it is on every connection, and comes back however often it is cut off', async () => {
  const http = createServer().listen(0, '127.0.0.1');
  await once(http, 'listening');
  const server = new Server(http);
  const nextClient = () =>
    new Promise<Socket>((resolve) =>
      server.once('connection', (socket) =>
        socket.on('authenticate', ({ token }) => token === 'secret' && resolve(socket)),
      ),
    );
  const onDisconnect = jest.fn();
  let heard: (event: unknown[]) => void = () => {};
  const connection = connect(`http://127.0.0.1:${(http.address() as AddressInfo).port}`, {
    credentials: { token: 'secret' },
    onEvent: (...event) => heard(event),
    onError: () => {},
    onDisconnect,
  });

  try {
    (await nextClient()).conn.close();
    (await nextClient()).conn.close();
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
    expect(onDisconnect.mock.calls.flat()).toEqual([
      'transport close',
      'transport close',
      'io server disconnect',
    ]);
  } finally {
    connection.close();
    await server.close();
  }
});
