import type { Services } from './context.ts';
import { newId } from './db/ids.ts';
import type { JobRow } from './db/rows.ts';
import { log } from './log.ts';
import type { Area } from './operations.ts';

const LONGEST_WAIT = 3600_000;
const HELD_UP = 60_000;
const TRIES = 8;

export interface JobOptions {
  /** Not before this many milliseconds from now. */
  after?: number;
  /** A waiting job of the same kind and subject is replaced, so that work asked for twice is done once. */
  subject?: string;
}

/**
 * Work that goes on after the answer. It is written down with the change that needs it (add it inside the
 * transaction), runs one after the other, survives a restart, and is tried again later when it throws: so it must do
 * no harm when it runs twice.
 */
export class Jobs {
  private readonly find: () => Services;
  private readonly handlers = new Map<string, NonNullable<Area['jobs']>[string]>();
  private timer: NodeJS.Timeout | undefined;
  private running: Promise<void> | null = null;
  private stopped = true;

  constructor(services: () => Services) {
    this.find = services;
  }

  private get services() {
    return this.find();
  }

  add(kind: string, payload: object = {}, { after = 0, subject }: JobOptions = {}) {
    if (!this.handlers.has(kind)) throw new Error(`Nobody does jobs of the kind ${kind}.`);
    const { db, now } = this.services;
    if (subject !== undefined) db.run('DELETE FROM jobs WHERE kind = ? AND subject = ?', kind, subject);
    db.insert('jobs', {
      id: newId(),
      kind,
      subject,
      payload,
      run_at: new Date(now().getTime() + after).toISOString(),
      created_at: now().toISOString(),
    });
    db.afterCommit(() => this.wake());
  }

  cancel(kind: string, subject: string) {
    this.services.db.run('DELETE FROM jobs WHERE kind = ? AND subject = ?', kind, subject);
  }

  start(areas: readonly Area[]) {
    for (const [kind, handler] of areas.flatMap((area) => Object.entries(area.jobs ?? {}))) {
      if (this.handlers.has(kind)) throw new Error(`Two folders do jobs of the kind ${kind}.`);
      this.handlers.set(kind, handler);
    }
    this.stopped = false;
    this.wake();
  }

  /** Looks for work now, for example after a test has moved the clock. */
  wake() {
    if (this.stopped || this.running) return;
    clearTimeout(this.timer);
    this.running = this.work()
      .then(
        () => 0,
        (error) => {
          // A full disk must not end the server: everything can still be read.
          log.error('Work after answers is held up; it is taken up again in a minute.', error);
          return HELD_UP;
        },
      )
      .then((pause) => {
        this.running = null;
        const next = this.stopped ? undefined : this.services.db.value('SELECT min(run_at) FROM jobs');
        if (!next) return;
        const wait = new Date(next).getTime() - this.services.now().getTime();
        this.timer = setTimeout(() => this.wake(), Math.min(Math.max(wait, pause), LONGEST_WAIT)).unref();
      });
  }

  /** Resolves when no job is due any more. */
  async settled() {
    do {
      this.wake();
      await this.running;
    } while (!this.stopped && this.due());
  }

  async stop() {
    this.stopped = true;
    clearTimeout(this.timer);
    await this.running;
  }

  private due() {
    return this.services.db.get<JobRow>(
      'SELECT * FROM jobs WHERE run_at <= ? ORDER BY run_at LIMIT 1',
      this.services.now().toISOString(),
    );
  }

  private async work() {
    await new Promise(setImmediate); // the answer goes out first
    for (let job = this.due(); job && !this.stopped; job = this.due()) {
      const { db, now } = this.services;
      // Counted before it runs: a job that takes the whole server down is not repeated for ever.
      const tries = job.tries + 1;
      const later = new Date(now().getTime() + Math.min(2 ** tries * 1000, LONGEST_WAIT)).toISOString();
      db.run('UPDATE jobs SET tries = ?, run_at = ? WHERE id = ?', tries, later, job.id);
      try {
        if (tries > TRIES) throw new Error('Its last try never came to an end.');
        const handler = this.handlers.get(job.kind);
        if (!handler) throw new Error('Nobody does jobs of this kind any more.');
        await handler(JSON.parse(job.payload), this.services);
        db.run('DELETE FROM jobs WHERE id = ?', job.id);
      } catch (error) {
        log.error(
          tries < TRIES ? 'A job failed and is tried again later.' : 'A job failed for good.',
          error,
          { kind: job.kind, tries },
        );
        if (tries >= TRIES) db.run('DELETE FROM jobs WHERE id = ?', job.id);
      }
    }
  }
}
