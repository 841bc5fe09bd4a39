import { makeUID } from '@/core/localIds';
import { requireRecord } from '@/core/request/epics';
import { outcomeOf } from '@/core/request/outcome';
import type { Pion } from '../records';
import { createPion, type NewPion, updatePion } from './actions';
import { PionsActionTypes as Types } from './actionTypes';

type Save = { item: NewPion; done: Promise<Pion> };

const merged = (before: NewPion, now: NewPion): NewPion => ({
  ...before,
  ...now,
  payload: { ...before.payload, ...now.payload },
});

/**
 * Saves one item for a screen, and goes on when the screen has closed. Only one save is under way at a time; what is
 * saved meanwhile waits for it, and then goes out at once with the newest values. So an item is made only once, however
 * soon its screen is left, and an older text never arrives after a newer one.
 */
export class PionSaver {
  private id: string | null | undefined;
  private current: Promise<unknown> | null = null;
  private waiting: Save | null = null;
  private isMadeElsewhere = false;

  /** Without an id the first save makes the item. */
  constructor(id?: string | null) {
    this.id = id;
  }

  get pionId() {
    return this.id;
  }

  /** Somebody else is making the item, and saves wait for it. If that fails, they fail too: there is nothing to save. */
  adopt(creation: Promise<Pick<Pion, 'id'> | null | undefined>): void {
    this.isMadeElsewhere = true;
    void this.follow(creation.then(requireRecord)).catch(() => {});
  }

  /** Resolves once the server has these values, or newer ones. */
  save(item: NewPion): Promise<Pion> {
    if (this.waiting) {
      this.waiting.item = merged(this.waiting.item, item);
      return this.waiting.done;
    }
    if (!this.current) return this.send(item);
    const sendLast = () => {
      const { item: newest } = this.waiting as Save;
      this.waiting = null;
      return this.send(newest);
    };
    this.waiting = { item, done: this.current.then(sendLast, sendLast) };
    return this.waiting.done;
  }

  private async send(item: NewPion): Promise<Pion> {
    if (!this.id && this.isMadeElsewhere) throw new Error('The item was not made');
    const requestId = makeUID();
    return this.follow(
      this.id
        ? outcomeOf<{ updatedPion: Pion }>(
            updatePion.fetch({ ...item, id: this.id }, null, requestId),
            Types.UPDATE_PION,
          ).then(({ updatedPion }) => updatedPion)
        : outcomeOf<{ createdPion: Pion }>(createPion.fetch(item, requestId), Types.CREATE_PION).then(
            ({ createdPion }) => createdPion,
          ),
    );
  }

  private async follow<Saved extends Pick<Pion, 'id'>>(request: Promise<Saved>): Promise<Saved> {
    this.current = request;
    try {
      const saved = await request;
      this.id = saved.id;
      return saved;
    } finally {
      if (this.current === request) this.current = null;
    }
  }
}
