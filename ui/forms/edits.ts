import { changedFields } from '@/core/changes';
import { isLocalId, makeUID } from '@/core/localIds';
import { isFault, isGone, isHeldBack, isUnanswered, markTold } from '@/core/request/failure';
import { endUpload, pictureOf } from '@/core/request/keptUploads';
import { removeFromOutbox } from '@/core/request/outbox';
import { endsSession } from '@/core/session/actions';
import { userId } from '@/core/session/selectors';
import { watchActions } from '@/core/store/actionLog';
import { getState } from '@/core/store/storeRef';
import { askBeforeClosing } from '@/platform/lifecycle/closing';

/** What was edited, and what each of these fields said before: so the server can join it with what others have written. */
type Fields<Values> = { values: Partial<Values>; replaces: Partial<Values> };

/** One save. However often it is sent, its key tells the server that it is the same. */
export type Change<Values> = Fields<Values> & { key: string };

type Send<Values> = (change: Change<Values>) => Promise<unknown>;

const NOTHING = { values: {}, replaces: {} };

const hasFields = ({ values }: Fields<object>) => Object.keys(values).length > 0;

const latest = <Values>(...changes: Fields<Values>[]): Partial<Values> =>
  Object.assign({}, ...changes.map(({ values }) => values));

/** One change in place of several, without the fields that end as they began. */
function inOne<Values extends object>(...changes: Fields<Values>[]): Fields<Values> {
  const before: Partial<Values> = Object.assign({}, ...changes.map(({ replaces }) => replaces).reverse());
  const values = changedFields<Partial<Values>>(before, latest(...changes));
  const replaces = Object.entries(before).filter(([name]) => name in values);
  return { values, replaces: Object.fromEntries(replaces) as Partial<Values> };
}

/** What is made for these alone, such as a new folder. */
const newIn = (values: object): string[] =>
  Object.values(values).flatMap((value) => (isLocalId(value?.id) ? value.id : []));

/** By person and record, those that are being edited or saved. */
// biome-ignore lint/suspicious/noExplicitAny: each record has fields of its own
const known = new Map<string, Edits<any>>();

/**
 * What a person is editing in one record: the edits alone, never a copy of the record. They lie outside the screens. So
 * a form that is opened again finds them, and wherever nobody has typed it follows what is stored.
 *
 * Each save is a change of its own. It leaves at once, since the app may be about to end, and arrives in its turn. One that
 * got no answer is sent again unchanged, before anything newer. One that was refused goes with the next.
 */
export class Edits<Values extends object> {
  /** Since the last save. */
  typed: Fields<Values> = NOTHING;
  /** It goes with the next save. */
  private refused: Fields<Values> = NOTHING;
  /** The server has failed at what is in `sent`. What is typed since may mend that, and goes in one with it. */
  private hasFailed = false;
  /** Under way, or sent without an answer, the oldest first. */
  sent: Change<Values>[] = [];
  /** Those that are under way. Those of a session that has ended are no longer. */
  underWay = new Map<Change<Values>, Promise<unknown>>();
  private running = Promise.resolve();
  private shown: Partial<Values> = {};
  private readonly listeners = new Set<() => void>();
  /** The key of the change that makes a new record. */
  madeBy?: string;
  /** How the form that shows them, or did so last, has them saved. */
  finish?: () => unknown;

  /** A local id stands for a record that is still to be made. */
  constructor(
    readonly person: string | null,
    public id: string,
  ) {}

  /** What a form shows in place of what is stored. The same object until it changes. */
  readonly getShown = () => this.shown;

  readonly subscribe = (listener: () => void) => {
    this.listeners.add(listener);
    this.remember();
    return () => {
      this.listeners.delete(listener);
      this.remember();
    };
  };

  /** By which the person knows them. */
  get words() {
    const texts: unknown[] = Object.values(this.shown);
    return texts.find((text): text is string => typeof text === 'string' && Boolean(text.trim()));
  }

  get isUnsaved() {
    return this.sent.length > 0 || hasFields(this.refused) || hasFields(this.typed);
  }

  /** A form shows it. */
  get isOpen() {
    return this.listeners.size > 0;
  }

  get isBeingSaved() {
    return this.underWay.size > 0;
  }

  /** `stored` is what the form shows where nothing was edited. */
  change(edits: Partial<Values>, stored: Partial<Values>) {
    const before = { ...stored, ...latest(...this.sent, this.refused) };
    this.typed = inOne(this.typed, { values: edits, replaces: before });
    this.tell();
  }

  /** Resolves once all that was typed has arrived. Rejects like `send`; what was typed is then still here. */
  save(send: Send<Values>): Promise<void> {
    if (this.hasFailed && !this.isBeingSaved && hasFields(this.typed)) this.takeBack();
    const saved = inOne(this.refused, this.typed);
    this.refused = this.typed = NOTHING;
    if (hasFields(saved)) this.sent = [...this.sent, { ...saved, key: makeUID() }];
    // Screens close as a session ends. What they leave waits for the same person.
    if (this.person !== userId(getState())) return Promise.resolve();
    const { isBeingSaved, underWay } = this;
    for (const change of this.sent.filter((one) => !underWay.has(one))) {
      const answer = this.send(change, send, [...underWay.values()].at(-1));
      answer.catch(() => {}); // told of once all have ended
      underWay.set(change, answer);
    }
    if (!isBeingSaved) this.running = this.untilAnswered();
    this.tell();
    return this.running;
  }

  /** Forgets what was typed. What is under way may still arrive. */
  drop() {
    this.takeBack();
    this.typed = this.refused = NOTHING;
    this.tell();
  }

  /** Forgets what was typed since the last save. If that has not arrived yet, it is still to be saved. */
  cancel() {
    this.typed = NOTHING;
    this.tell();
  }

  /**
   * Whether this save makes its record anew if that is gone. Not one that the person has discarded while it was under way, and
   * of several the first alone: there would be a record of each. A part of it has another key.
   */
  makesAnew({ values }: Change<Values>) {
    return this.sent[0]?.values === values;
  }

  /** The record has been made, and has this id from now on. */
  becomes(id: string) {
    const isKnown = known.delete(nameOf(this));
    this.id = id;
    if (isKnown) known.set(nameOf(this), this);
  }

  private async send(change: Change<Values>, send: Send<Values>, before?: Promise<unknown>) {
    try {
      await send(change);
    } catch (error) {
      const hasToWait = isHeldBack(error) || (isGone(error) && this.sent.includes(change));
      if (!before || !hasToWait) throw error;
      // What it goes on from may have been made in another way.
      await before;
      await send(change);
    }
    this.sent = this.sent.filter((other) => other !== change);
  }

  private async untilAnswered() {
    const { underWay } = this;
    const failures: unknown[] = [];
    for (const [change, answer] of underWay) {
      await answer.catch((error) => failures.push(error));
      underWay.delete(change);
    }
    const [failure] = failures;
    // Whoever has it saved tells of it, and not at each of many tries.
    markTold(failure);
    this.hasFailed = isFault(failure);
    if (failures.length && underWay === this.underWay && !isUnanswered(failure)) this.takeBack();
    this.tell();
    if (failures.length) throw failure;
  }

  /** What was sent waits for the next save, and the next start does not send it. */
  private takeBack() {
    this.refused = inOne(...this.sent, this.refused);
    for (const { key, values } of this.sent) {
      for (const made of [key, ...newIn(values)]) removeFromOutbox(made);
      endUpload(pictureOf(key));
    }
    this.sent = [];
  }

  private tell() {
    this.shown = latest(...this.sent, this.refused, this.typed);
    for (const listener of this.listeners) listener();
    this.remember();
  }

  private remember() {
    if (this.isUnsaved || this.listeners.size) known.set(nameOf(this), this);
    else known.delete(nameOf(this));
    const isUnsaved = [...known.values()].some(
      (edits) => edits.isUnsaved && edits.person === userId(getState()),
    );
    askBeforeClosing(isUnsaved, 'edits');
  }
}

const nameOf = ({ person, id }: Pick<Edits<object>, 'person' | 'id'>) => `${person} ${id}`;

/** The edits of this record, also of an earlier form. Give a new record a local id, and keep that. */
export function editsOf<Values extends object>(id: string): Edits<Values> {
  const person = userId(getState());
  return known.get(nameOf({ person, id })) ?? new Edits<Values>(person, id);
}

/** Has the forms save whatever this person has typed in them, also those that have closed unless it is `onlyOpen`. */
export function finishEdits({ onlyOpen = false } = {}) {
  const person = userId(getState());
  for (const edits of [...known.values()])
    if (edits.person === person && edits.isUnsaved && (edits.isOpen || !onlyOpen)) edits.finish?.();
}

/** Nothing more is sent in a session that has ended, and the answers that are waited for may never come. */
watchActions((action) => {
  if (endsSession(action)) for (const edits of known.values()) edits.underWay = new Map();
});
