import path from 'node:path';
import { fastify } from 'fastify';
import { localHost, publicUrlOf } from './addresses.ts';
import { areas } from './areas.ts';
import type { Services } from './context.ts';
import { lockDataFolder } from './dataFolder.ts';
import { Database } from './db/database.ts';
import { FileStore } from './files/store.ts';
import { buildGraph } from './graph.ts';
import { errorAnswer, graphqlRoutes, languageOf } from './http/graphql.ts';
import { webRoutes } from './http/web.ts';
import { Jobs } from './jobs.ts';
import { explainListenError } from './listenError.ts';
import { log } from './log.ts';
import { Mailer } from './mail.ts';
import { Notifier } from './notify.ts';
import type { Settings } from './settings.ts';
import { openSocket } from './socket/socket.ts';
import { sendPush } from './start/push.ts';

const SWEEP = 60_000;
/** After which a sender is asked whether it is still there. */
const SILENCE = 10 * 60_000;

export interface RunningServer {
  /** Where it answers on this machine, without a slash at the end. */
  url: string;
  services: Services;
  /** Finishes what it is at, then stops. */
  close(): Promise<void>;
}

/** Starts the whole server: on an empty folder it makes all it needs. Tests give it a clock of their own. */
export async function startServer(
  settings: Settings,
  now: () => Date = () => new Date(),
): Promise<RunningServer> {
  log.on = settings.log;
  const unlock = lockDataFolder(settings.dataDir, settings.salvageDatabase);
  try {
    const server = await serve(settings, now);
    return { ...server, close: () => server.close().finally(unlock) };
  } catch (error) {
    unlock();
    throw error;
  }
}

async function serve(settings: Settings, now: () => Date): Promise<RunningServer> {
  const graph = buildGraph(areas);
  const app = fastify({
    // Only what the proxy itself has added is believed: the rest of the header is the caller's own word.
    trustProxy: settings.trustProxy && ((_, hop) => hop === 0),
    requestTimeout: 0, // a long video on a slow line takes its time
    // A phone that left the network in the middle of one would keep its connection, and its half a file, for ever.
    http: { keepAlive: true, keepAliveInitialDelay: SILENCE },
    forceCloseConnections: 'idle',
    routerOptions: { maxParamLength: 500 },
  });
  let { port } = settings;
  const db = new Database(path.join(settings.dataDir, 'home.db'));
  const socket = openSocket(app.server, () => services);
  const notify = new Notifier(db, {
    emit: socket.emit,
    close: socket.close,
    push: (userIds, push, exceptSession) => sendPush(services, userIds, push, exceptSession),
  });
  const shared = {
    settings,
    db,
    notify,
    now,
    publicUrl: () => publicUrlOf(settings, port),
    files: new FileStore(db, settings.dataDir),
    mail: new Mailer(db, settings),
  };
  const services: Services = { ...shared, jobs: new Jobs(() => services) };

  app.setErrorHandler((error, request, reply) => {
    const { status, body } = errorAnswer(error, languageOf(request), request.roots);
    return reply.code(status).send(body);
  });
  let isStopping = false;
  app.addHook('onResponse', async (request, reply) => {
    // A browser would keep its connection open for a further request, and hold up the stop.
    if (isStopping) request.raw.socket.end();
    if (settings.logRequests && request.roots) {
      log.info('request', {
        operation: request.roots.join(' '),
        status: reply.statusCode,
        ms: Math.round(reply.elapsedTime),
      });
    }
  });
  await webRoutes(app, services);
  await graphqlRoutes(app, services, graph);
  for (const area of areas) area.routes?.(app, services);

  await app.listen({ port: settings.port, host: settings.host }).catch((error) => {
    throw explainListenError(error, 'PORT', settings.port, settings.host);
  });
  const address = app.server.address();
  if (typeof address === 'object' && address) port = address.port;

  services.files.dropUnfinished();
  services.jobs.start(areas);
  const stops = await Promise.all(areas.map((area) => area.start?.(services)));
  const sweeper = setInterval(() => void services.files.sweep(), SWEEP).unref();
  void services.files.sweep();

  return {
    url: `http://${localHost(settings.host)}:${port}`,
    services,
    async close() {
      isStopping = true;
      clearInterval(sweeper);
      await Promise.all([
        ...stops.map((stop) => stop?.()),
        socket.stop().then(() => app.close()),
        services.jobs.stop(),
      ]);
      await services.mail.stop();
      await services.files.sweep();
      db.close();
    },
  };
}
