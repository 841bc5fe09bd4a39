// How fast the server is, on a made-up home of 10,000 folders and 100,000 items: `node --import tsx server/bench/index.ts`.
// Requests go over HTTP. What an answer costs is the server's time, from the request's arrival until its last byte is
// handed over; the round trip, with the wire and the asker's own work, is printed beside it.
// With a word after it, only the loads of loads.ts that have the word in their name are run.
import { subscribe } from 'node:diagnostics_channel';
import { mkdtemp, rm } from 'node:fs/promises';
import os from 'node:os';
import path from 'node:path';
import { startServer } from '../app.ts';
import { readSettings } from '../settings.ts';
import * as bare from './bareSql.ts';
import { asking, uploadVideo } from './client.ts';
import { median, report } from './figures.ts';
import { COMMON_WORD, makeUpHome, RARE_WORD } from './home.ts';
import { LOADS } from './loads.ts';
import { measureWaits } from './waiting.ts';

const FOLDERS = 10_000;
const TIMES_BARE_SQL = 3;
/** "Flat": what a home ten times as large may cost. */
const TIMES_SMALL_HOME = 1.5;
const WARM_UP = 100;
const ROUNDS = 201;
const VIDEO_MB = 500;
const MEMORY_MB = 100;
const MB = 1024 * 1024;

let arrived = 0;
let served = 0;
subscribe('http.server.request.start', () => {
  arrived = performance.now();
});
subscribe('http.server.response.finish', () => {
  served = performance.now() - arrived;
});

/** Milliseconds: all that it took, and the server's share. */
async function time(run: () => unknown) {
  served = Number.NaN;
  const started = performance.now();
  await run();
  return { whole: performance.now() - started, served };
}

const root = await mkdtemp(path.join(os.tmpdir(), 'bench-'));
const stops: (() => unknown)[] = [];

async function serverWithHome(folders: number) {
  const dataDir = path.join(root, String(folders));
  const { url, services, close } = await startServer({
    ...readSettings({}),
    port: 0,
    host: '127.0.0.1',
    log: false,
    dataDir,
  });
  const db = bare.openBare(path.join(dataDir, 'home.db'));
  stops.push(db.close, close);
  return { url, db, services, ...services.db.transaction(() => makeUpHome(services, folders)) };
}
type Server = Awaited<ReturnType<typeof serverWithHome>>;

async function measureUpload(server: Server) {
  await uploadVideo(server, 1); // loads what any first upload loads
  const before = process.memoryUsage.rss();
  let highest = before;
  const watch = setInterval(() => {
    highest = Math.max(highest, process.memoryUsage.rss());
  }, 5);
  const { size } = await uploadVideo(server, VIDEO_MB).finally(() => clearInterval(watch));
  if (!(size >= VIDEO_MB * MB)) throw new Error('The video is not whole.');
  report(`a video of ${VIDEO_MB} MB moves memory by`, (highest - before) / MB, MEMORY_MB, 'MB');
}

interface Measure {
  what: string;
  ask(server: Server): () => Promise<unknown>;
  bareSql?(server: Server): void;
  /** Its matches grow with the home, and all of them are counted. */
  grows?: boolean;
}

const page = (query: object) => (server: Server) =>
  asking(server, 'Cards', { homeId: server.homeId, limit: 20, offset: 0, ...query });

const searchFor = (searchText: string): Pick<Measure, 'ask' | 'bareSql'> => ({
  ask: (server) =>
    asking(server, 'SearchResultsQuery', { homeId: server.homeId, searchText, searchType: 'all', limit: 5 }),
  bareSql: (server) => bare.search(server.db, server, searchText),
});

const MEASURES: Measure[] = [
  {
    what: 'the first page of folders',
    ask: page({ orderBy: 'created', orderDirection: 'DESC' }),
    bareSql: (server) => bare.firstPage(server.db, server),
  },
  {
    what: 'the first page under a tag',
    ask: page({ tags: ['Item'], orderBy: 'created', orderDirection: 'DESC' }),
  },
  { what: 'the first page under a small tag', ask: page({ tags: ['Place 3'], orderBy: 'alphabetical' }) },
  { what: 'the first page of recent folders', ask: page({ orderBy: 'recent' }) },
  {
    what: 'a folder with 200 items',
    ask: (server) => asking(server, 'Card', { id: server.fullFolder }),
    bareSql: (server) => bare.folder(server.db, server),
  },
  { what: 'a search with 50 matches', ...searchFor(RARE_WORD) },
  { what: 'a search with thousands of matches', ...searchFor(COMMON_WORD), grows: true },
];

async function measure({ what, ask, bareSql, grows }: Measure, small: Server, large: Server) {
  const [askLarge, askSmall] = [ask(large), ask(small)];
  const rounds = [];
  // They take turns, so that a busy machine slows all alike.
  for (let round = 0; round < WARM_UP + ROUNDS; round++)
    rounds.push({
      large: await time(askLarge),
      small: await time(askSmall),
      sql: await time(() => bareSql?.(large)),
    });
  const counted = rounds.slice(WARM_UP);
  const cost = median(counted.map((round) => round.large.served));
  const trip = median(counted.map((round) => round.large.whole));

  function compare(other: number, name: string, limit: number) {
    const times = `${cost.toFixed(2)} ms (round trip ${trip.toFixed(2)}) against ${other.toFixed(2)} ms ${name}`;
    report(`${what}, ${times}`, cost / other, limit, 'times');
  }
  if (bareSql) compare(median(counted.map((round) => round.sql.whole)), 'of bare SQL', TIMES_BARE_SQL);
  if (!grows)
    compare(median(counted.map((round) => round.small.served)), 'in a tenth of the home', TIMES_SMALL_HOME);
}

const [onlyLoads] = process.argv.slice(2);

try {
  const small = await serverWithHome(FOLDERS / 10);
  if (onlyLoads === undefined) {
    // Before the large home is made, which leaves free memory for an upload to hide in.
    await measureUpload(small);
    const large = await serverWithHome(FOLDERS);
    for (const one of MEASURES) await measure(one, small, large);
  }
  await measureWaits(
    small,
    LOADS.filter(({ what }) => what.includes(onlyLoads ?? '')),
  );
} finally {
  for (const stop of stops) await stop();
  await rm(root, { recursive: true, force: true });
}
