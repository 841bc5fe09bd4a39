// What one person's heavy or hostile requests cost the others: somebody else keeps asking, and their longest wait counts.
import { setTimeout as sleep } from 'node:timers/promises';
import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';
import type { Services } from '../context.ts';
import { plain } from '../test/samples.ts';
import { answerOf, type Caller, post, upload } from './client.ts';
import { median, report } from './figures.ts';
import { type MadeUpHome, makeUpHome } from './home.ts';

const TIMES_IDLE = 10;
/** Milliseconds that nobody minds, however quick the idle server is. */
const UNNOTICED = 250;
const IDLE_ROUNDS = 51;
/** After a long preparation the server closes its idle connections, and the askers must have seen that. */
const SETTLE = 200;
const FOLDERS = 100;

setFlagsFromString('--expose-gc');
const collectGarbage: () => void = runInNewContext('gc');

type Server = { url: string; services: Services };
/** Somebody who is signed in, with a small home of their own. */
export type Sender = Server & MadeUpHome;

export interface Load {
  /** Completes "while …". */
  what: string;
  /** Gets ready, which is not timed, and answers the load itself: that ends when the server is done with it. */
  prepare(sender: Sender): Promise<() => Promise<unknown>>;
}

const newcomer = ({ url, services }: Server): Sender => ({
  url,
  services,
  ...services.db.transaction(() => makeUpHome(services, FOLDERS)),
});

async function smallRequests(caller: Caller) {
  const { smallUrl } = await upload(caller, [await plain('teal', 1200, 900).jpeg().toBuffer()]);
  const question = Buffer.from(JSON.stringify({ query: '{ homes { id } }' }));
  return {
    'small request': () => post(caller, 'application/json', question),
    thumbnail: () => answerOf(smallUrl),
  };
}

/** Asks without a pause, so that a request is under way whenever the server stands still. Answers each wait. */
async function keepAsking(ask: () => Promise<unknown>, enough: (asked: number) => boolean) {
  const waits: number[] = [];
  do {
    const started = performance.now();
    await ask();
    waits.push(performance.now() - started);
  } while (!enough(waits.length));
  return waits;
}

export async function measureWaits(server: Server, loads: readonly Load[]) {
  const requests = [];
  for (const [name, ask] of Object.entries(await smallRequests(newcomer(server))))
    requests.push({ name, ask, idle: median(await keepAsking(ask, (asked) => asked === IDLE_ROUNDS)) });

  for (const { what, prepare } of loads) {
    const run = await prepare(newcomer(server));
    // Making up 100,000 items leaves garbage that takes 165 ms to collect. No load but this preparation would cause it.
    collectGarbage();
    await sleep(SETTLE);
    let over = false;
    const watching = requests.map(async ({ name, ask, idle }) => {
      const longest = (await keepAsking(ask, () => over)).reduce((a, b) => Math.max(a, b));
      const figure = `while ${what}, another person's ${name} (idle ${idle.toFixed(2)} ms) waits`;
      report(figure, longest, Math.max(UNNOTICED, Math.round(idle * TIMES_IDLE)), 'ms');
    });
    const running = run().finally(() => {
      over = true;
    });
    await Promise.all([running, ...watching]);
  }
}
