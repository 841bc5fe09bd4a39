import { setImmediate as nextTurn } from 'node:timers/promises';
import type { Services } from './context.ts';
import { newId } from './db/ids.ts';
import type { JobRow } from './db/rows.ts';
import { isDiskFull } from './errors.ts';
import { log } from './log.ts';
import type { Area, Job } from './operations.ts';

const LONGEST_WAIT = 3600_000;
const HELD_UP = 60_000;
const TRIES = 8;

/**
 * What may take long names a lane, and holds up only its own sort. The rest, such as pushes and reminders, is quick.
 * What nobody waits for is catching up: each job begins only when the lanes named before rest, and is followed by a rest
 * as long as it took.
 */
const LANES = ['quick', 'pictures', 'documents', 'sites', 'deleting', 'catchingUp'] as const;
export type LaneName = (typeof LANES)[number];

export interface JobOptions {
  /** Not before this many milliseconds from now. */
  after?: number;
  /** A waiting job of the same kind and subject is replaced, so that work asked for twice is done once. */
  subject?: string;
}

/**
 * Work that goes on after the answer. It is written down with the change that needs it (add it inside the
 * transaction), runs one after the other in its lane, survives a restart, and is tried again later when it throws: so
 * it must do no harm when it runs twice.
 */
export class Jobs {
  private readonly kinds = new Map<string, Job>();
  private readonly lanes = new Map<LaneName, Lane>();

  constructor(private readonly find: () => Services) {}

  add(kind: string, payload: object = {}, { after = 0, subject }: JobOptions = {}) {
    const known = this.kinds.get(kind);
    if (!known) throw new Error(`Nobody does jobs of the kind ${kind}.`);
    const { db, now } = this.find();
    if (subject !== undefined) this.cancel(kind, subject);
    db.insert('jobs', {
      id: newId(),
      kind,
      subject,
      payload,
      run_at: new Date(now().getTime() + after).toISOString(),
      created_at: now().toISOString(),
    });
    db.afterCommit(() => this.lanes.get(known.lane)?.wake());
  }

  cancel(kind: string, subject: string) {
    this.find().db.run('DELETE FROM jobs WHERE kind = ? AND subject = ?', kind, subject);
  }

  start(areas: readonly Area[]) {
    for (const [kind, job] of areas.flatMap((area) => Object.entries(area.jobs ?? {}))) {
      if (this.kinds.has(kind)) throw new Error(`Two folders do jobs of the kind ${kind}.`);
      this.kinds.set(kind, typeof job === 'function' ? { lane: 'quick', run: job } : job);
    }
    const services = this.find();
    services.db.run(
      'DELETE FROM jobs WHERE kind NOT IN (SELECT value FROM json_each(?))', // no lane would ever take them
      [...this.kinds.keys()],
    );
    for (const name of LANES) {
      const own = new Map([...this.kinds].filter(([, { lane }]) => lane === name));
      const before = name === 'catchingUp' ? [...this.lanes.values()] : [];
      this.lanes.set(name, new Lane(services, own, before));
    }
    this.wake();
  }

  /** Looks for work now, for example after a test has moved the clock. */
  wake() {
    for (const lane of this.lanes.values()) lane.wake();
  }

  /** Resolves when no job is due any more, also none that a job has left for another lane. */
  async settled() {
    const lanes = [...this.lanes.values()];
    do await Promise.all(lanes.map((lane) => lane.wake()));
    while (lanes.some((lane) => lane.isBusy()));
  }

  async stop() {
    await Promise.all([...this.lanes.values()].map((lane) => lane.stop()));
  }
}

const OF_LANE = 'kind IN (SELECT value FROM json_each(?1))';

/** Does the jobs of some kinds, the longest due first. */
class Lane {
  private timer: NodeJS.Timeout | undefined;
  private running: Promise<void> | null = null;
  private stopped = false;

  constructor(
    private readonly services: Services,
    private readonly kinds: ReadonlyMap<string, Job>,
    /** Lanes that go first. */
    private readonly before: readonly Lane[],
  ) {}

  /** Resolves when the lane rests again. */
  wake() {
    if (this.stopped || this.running) return this.running;
    clearTimeout(this.timer);
    this.running = this.work()
      .catch((error) => {
        // A full disk must not end the server: everything can still be read.
        log.error('Work after answers is held up; it is taken up again in a minute.', error);
        return HELD_UP;
      })
      .then((pause) => {
        this.running = null;
        if (!this.stopped) this.timer = setTimeout(() => this.wake(), Math.max(this.wait(), pause)).unref();
      });
    return this.running;
  }

  isBusy() {
    return this.running !== null || this.due() !== undefined;
  }

  async stop() {
    this.stopped = true;
    clearTimeout(this.timer);
    await this.running;
  }

  private next() {
    if (this.stopped) return undefined;
    return this.services.db.get<JobRow>(
      `SELECT * FROM jobs WHERE ${OF_LANE} ORDER BY run_at, rowid LIMIT 1`,
      [...this.kinds.keys()],
    );
  }

  /** Milliseconds until the next job is due. */
  private wait() {
    try {
      const next = this.next();
      const wait = next ? new Date(next.run_at).getTime() - this.services.now().getTime() : LONGEST_WAIT;
      return Math.min(wait, LONGEST_WAIT);
    } catch {
      return HELD_UP; // the next look tells why
    }
  }

  private due() {
    const job = this.next();
    return job && job.run_at <= this.services.now().toISOString() ? job : undefined;
  }

  /** Answers how many milliseconds the lane rests at least. */
  private async work() {
    for (;;) {
      await nextTurn(); // answers go out first, also between jobs that never wait
      while (this.before.some(({ running }) => running))
        await Promise.all(this.before.map(({ running }) => running));
      const job = this.due();
      if (!job) {
        this.followClock();
        return 0;
      }
      const begun = performance.now();
      await this.attempt(job);
      if (this.before.length > 0) return performance.now() - begun;
    }
  }

  /** What was put off by a clock that ran ahead, and has been set back since, waits as long as it was to wait. */
  private followClock() {
    this.services.db.run(
      `UPDATE jobs SET created_at = ?2,
         run_at = strftime('%Y-%m-%dT%H:%M:%fZ', julianday(?2) + julianday(run_at) - julianday(created_at))
       WHERE ${OF_LANE} AND run_at > ?2 AND created_at > ?2`,
      [...this.kinds.keys()],
      this.services.now().toISOString(),
    );
  }

  private async attempt(job: JobRow) {
    const { db, now } = this.services;
    // Counted before it runs: a job that takes the whole server down is not repeated for ever.
    const tries = job.tries + 1;
    const later = new Date(now().getTime() + Math.min(2 ** tries * 1000, LONGEST_WAIT)).toISOString();
    db.run(
      'UPDATE jobs SET tries = ?, run_at = ?, created_at = ? WHERE id = ?', // as if it were put off only now
      tries,
      later,
      now().toISOString(),
      job.id,
    );
    const [kind, payload] = [this.kinds.get(job.kind), JSON.parse(job.payload)];
    try {
      if (tries > TRIES) throw new Error('Its last try never came to an end.');
      await kind?.run(payload, this.services);
      db.run('DELETE FROM jobs WHERE id = ?', job.id);
    } catch (error) {
      if (isDiskFull(error)) {
        // No try in vain: all work waits for room, however long that takes.
        db.run('UPDATE jobs SET tries = ?, run_at = ? WHERE id = ?', job.tries, job.run_at, job.id);
        throw error;
      }
      const isOver = tries >= TRIES;
      log.error(isOver ? 'A job failed for good.' : 'A job failed and is tried again later.', error, {
        kind: job.kind,
        tries,
      });
      if (!isOver) return;
      await kind?.giveUp?.(payload, this.services);
      db.run('DELETE FROM jobs WHERE id = ?', job.id);
    }
  }
}
