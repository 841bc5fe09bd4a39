import type { Server as HttpServer } from 'node:http';
import { Server } from 'socket.io';
import { findSession } from '../accounts/sessions.ts';
import type { Services } from '../context.ts';
import { unsealToken } from '../http/sessionCookie.ts';
import type { Channels } from '../notify.ts';

const PATIENCE = 60_000;

/**
 * The way notices reach the app. A client says who it is with "authenticate" on every connect and hears nothing
 * before "authorized". Whom a notice concerns is looked up when it is sent, so somebody who left hears no more.
 */
export function openSocket(
  http: HttpServer,
  services: () => Services,
): Pick<Channels, 'emit' | 'close'> & { stop(): Promise<void> } {
  const io = new Server(http, { cors: { origin: '*' }, maxHttpBufferSize: 10_000, serveClient: false });
  /** When each person was last to be told of something, also while nobody listened. Counted from the start. */
  const lastNews = new Map<string, number>();

  io.on('connection', (socket) => {
    // An unknown client is left in silence: sent away, it would come back at once.
    const giveUp = setTimeout(() => socket.disconnect(true), PATIENCE);
    socket.on('disconnect', () => clearTimeout(giveUp));
    socket.on('authenticate', (message: unknown) => {
      const { token: given, window = '' } = Object(message) as Record<string, unknown>;
      if (typeof given !== 'string' || typeof window !== 'string') return;
      const token = unsealToken(given, socket.handshake.headers);
      const session = token && findSession(services().db, token);
      if (!session) return;
      clearTimeout(giveUp);
      for (const room of socket.rooms) if (room !== socket.id) void socket.leave(room);
      void socket.join([
        `user:${session.userId}`,
        `session:${session.id}`,
        `session:${session.id} ${window}`,
      ]);
      // In milliseconds: whoever has asked for everything since then has missed nothing.
      socket.emit('authorized', { quietFor: performance.now() - (lastNews.get(session.userId) ?? 0) });
    });
  });

  return {
    emit(userIds, notice, payload, except) {
      if (userIds.length === 0) return; // to nobody would mean to everybody
      for (const id of userIds) lastNews.set(id, performance.now());
      io.to(userIds.map((id) => `user:${id}`))
        .except(except ? `session:${except}` : [])
        .emit(notice, payload);
    },
    close(sessionIds) {
      for (const id of sessionIds) io.in(`session:${id}`).disconnectSockets(true);
    },
    stop: () => io.close(),
  };
}
