import { setTimeout as pause } from 'node:timers/promises';
import type { ShareHomeInvitesProps } from '@/auth/invites/withShareHomeInvites';
import type { AppAction } from '@/core/store/types';
import { plugInDisk } from '../../disk';
import { HomeServer } from '../../homeServer';
import { Line } from './line';

const PATIENCE = 20_000;
const POLL = 5;

/** Tries until what is expected holds, and fails with the last complaint when it never does. */
export async function eventually<Result>(check: () => Result | Promise<Result>): Promise<Result> {
  for (const end = Date.now() + PATIENCE; ; await pause(POLL)) {
    try {
      return await check();
    } catch (complaint) {
      if (Date.now() > end) throw complaint;
    }
  }
}

/** The app without its screens. Each call gives modules of their own: another store, token and socket. */
const loadApp = () => ({
  store: (require('@/shell/store') as typeof import('@/shell/store')).store,
  log: require('@/core/store/actionLog') as typeof import('@/core/store/actionLog'),
  token: require('@/core/request/token') as typeof import('@/core/request/token'),
  uploadFile: (require('@/core/request/multipart') as typeof import('@/core/request/multipart')).uploadFile,
  account: require('@/data/account/requests') as typeof import('@/data/account/requests'),
  socket: require('@/data/socket/client') as typeof import('@/data/socket/client'),
  beginSession: (require('@/core/request/outbox') as typeof import('@/core/request/outbox')).beginSession,
  login: (require('@/auth/login/login') as typeof import('@/auth/login/login')).login,
  // What the wrapper hands to a screen.
  invites: require('@/auth/invites/withShareHomeInvites').withShareHomeInvites(() => null)({})
    .props as ShareHomeInvitesProps,
});

const started = new Set<Phone>();

/** One home server for the tests of a file. It is there from the first `beforeAll` on. */
export function serverForFile(settings = async () => ({})): () => HomeServer {
  let server: HomeServer;
  beforeAll(async () => {
    server = await HomeServer.started(await settings());
  });
  afterAll(async () => {
    await Promise.all([...started].map((phone) => phone.stop()));
    await server.release();
  });
  return () => server;
}

/** One person's phone: the real store, epics, persistence, requests and socket, on a device that Node plays. */
export class Phone {
  readonly line = new Line();
  /** All that outlasts a restart: the key-value store and the credentials. */
  readonly disk = new Map<string, string>();
  /** The files that can be picked, by the last part of their path. */
  readonly files = new Map<string, Uint8Array<ArrayBuffer>>();
  readonly actions: AppAction[] = [];
  /** The server has accepted the socket's token. */
  isListening = false;
  app!: ReturnType<typeof loadApp>;
  private run = 0;

  constructor(protected readonly server: HomeServer) {}

  /** Also again after `stop`, with what it had kept. */
  async start() {
    started.add(this);
    process.env.EXPO_PUBLIC_SERVER_URL = this.server.url;
    jest.resetModules();
    this.plugInDevice();
    this.app = loadApp();
    this.app.log.watchActions((action) => this.actions.push(action));
    await eventually(() => expect(this.state.getIn(['general', 'initialized'])).toBe(true));
    return this;
  }

  async stop() {
    started.delete(this);
    this.app.socket.disconnect();
    this.isListening = false;
    await this.idle();
    this.run += 1;
    this.line.listeners.clear();
  }

  get state() {
    return this.app.store.getState();
  }

  dispatch(action: AppAction) {
    this.app.store.dispatch(action);
  }

  /** Waits until nothing is asked any more, also not in answer to an answer. */
  async idle() {
    for (let quiet = 0; quiet < 2; quiet = this.line.running ? 0 : quiet + 1) await pause(POLL);
  }

  /** Dispatches, waits for the end of all that it sets off, and answers what happened. */
  async does(action: AppAction) {
    const from = this.actions.length;
    this.dispatch(action);
    await this.idle();
    return this.actions.slice(from + 1);
  }

  private plugInDevice() {
    const { line, disk, files, run } = this;
    jest.doMock('@/platform/connection/http', () => {
      const http = jest.requireActual<typeof import('@/platform/connection/http')>(
        '@/platform/connection/http',
      );
      const send = line.sender(http);
      // The timers of an app that was stopped go on here.
      const sendInRun: typeof send = (...request) =>
        this.run === run ? send(...request) : { answer: new Promise(() => {}), cancel() {} };
      return { ...http, send: sendInRun };
    });
    jest.doMock('@react-native-community/netinfo', () => ({
      ...jest.requireActual('@react-native-community/netinfo/jest/netinfo-mock'),
      addEventListener(listener: (state: { isConnected: boolean }) => void) {
        line.listeners.add(listener);
        listener({ isConnected: line.cut !== 'down' });
        return () => line.listeners.delete(listener);
      },
    }));
    jest.doMock('@/platform/connection/socket', (): typeof import('@/platform/connection/socket') => {
      const socket = jest.requireActual<typeof import('@/platform/connection/socket')>(
        '@/platform/connection/socket',
      );
      const connect: typeof socket.connect = (host, listeners) => {
        const onEvent = (name: string, notice: unknown) => {
          this.isListening = true;
          listeners.onEvent(name, notice);
        };
        return line.connect(() => {
          this.isListening = false;
          return socket.connect(host, { ...listeners, onEvent });
        });
      };
      return { ...socket, connect };
    });
    jest.doMock('@/platform/connection/formFile', (): typeof import('@/platform/connection/formFile') => ({
      appendFile: async (form, field, { uri, name, type }) =>
        form.append(field, new Blob([files.get(uri.split('/').pop() ?? '') ?? ''], { type }), name),
    }));
    plugInDisk(disk);
  }
}
