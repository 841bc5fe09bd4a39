import { makeUID } from '@/core/localIds';
import { requireRecord } from '@/core/request/epics';
import type { Pion } from '../records';
import type { NewPion, PionEdit } from './actions';
import { changePion } from './changePion';
import { makePion } from './makePion';

const merged = (before: NewPion | null, now: NewPion): NewPion => ({
  ...before,
  ...now,
  payload: { ...before?.payload, ...now.payload },
});

/** One that exists stays where it lies, and what it is: somebody may have moved or converted it since. */
const changeOf = ({ cardId: _, home: __, type: ___, ...item }: NewPion, id: string): PionEdit => ({
  ...item,
  id,
});

/**
 * Saves one item for a screen, and goes on when the screen has closed. Only one save is under way at a time; what is
 * saved meanwhile waits for it, and then goes out at once with the newest values. So an item is made only once, however
 * soon its screen is left, and an older text never arrives after a newer one.
 */
export class PionSaver {
  private id: string | null;
  private running: Promise<unknown> | null = null;
  private waiting: { item: NewPion; saved: Promise<Pion> } | null = null;
  /** What the last save carried, unless it has arrived. */
  private missing: NewPion | null = null;
  private isMadeElsewhere = false;
  private creation?: string;

  /** Without an id the first save makes the item. `creation` is that of a saver that has failed to. */
  constructor(id?: string | null, creation?: string) {
    this.id = id ?? null;
    this.creation = creation;
  }

  /** Names the item on every attempt to make it, from the first until one has been answered. */
  get creationId() {
    return this.id ? undefined : this.creation;
  }

  get pionId() {
    return this.id;
  }

  /** Somebody else is making the item, and saves wait for it. If that fails, they fail too: there is nothing to save. */
  adopt(creation: Promise<Pick<Pion, 'id'> | null | undefined>): void {
    this.isMadeElsewhere = true;
    this.run(creation.then(requireRecord)).catch(() => {});
  }

  /**
   * Resolves once the server has these values, or newer ones. Rejects like the request: with null if the person has
   * been told already.
   */
  save(item: NewPion): Promise<Pion> {
    if (this.waiting) {
      this.waiting.item = merged(this.waiting.item, item);
      return this.waiting.saved;
    }
    if (!this.running) return this.send(item);

    const sendWaiting = () => {
      const newest = merged(this.missing, (this.waiting as { item: NewPion }).item);
      this.waiting = null;
      return this.send(newest);
    };
    this.waiting = { item, saved: this.running.then(sendWaiting, sendWaiting) };
    return this.waiting.saved;
  }

  /** Resolves once nothing is under way, however that ended. Only then it is certain whether there is an item. */
  async ended(): Promise<void> {
    while (this.running || this.waiting) await Promise.allSettled([this.waiting?.saved ?? this.running]);
  }

  private send(item: NewPion): Promise<Pion> {
    if (!this.id && this.isMadeElsewhere) return Promise.reject(new Error('The item was not made'));
    this.missing = item;
    return this.run(this.id ? changePion(changeOf(item, this.id)) : this.make(item));
  }

  private async make(item: NewPion): Promise<Pion> {
    const isFirst = !this.creation;
    this.creation ??= makeUID();
    const made = await makePion(item, this.creation);
    this.id = made.id;
    // An earlier attempt may have reached the server, and only its answer was lost. Then the item is as it was by then.
    return isFirst ? made : changePion(changeOf(item, made.id));
  }

  private run<Saved extends Pick<Pion, 'id'>>(request: Promise<Saved>): Promise<Saved> {
    const running = request
      .then((saved) => {
        this.id = saved.id;
        this.missing = null;
        return saved;
      })
      .finally(() => {
        if (this.running === running) this.running = null;
      });
    this.running = running;
    return running;
  }
}
