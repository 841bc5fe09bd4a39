import { is } from 'immutable';
import { logError } from '@/core/errors/report';
import { LEFT } from '@/core/request/outbox';
import { userId } from '@/core/session/selectors';
import { watchAttention, watchPresence } from '@/platform/lifecycle/presence';
import {
  isOutdated,
  readEntry,
  restartOtherWindows,
  watchEntries,
  writeEntry,
  writeOwnEntry,
} from '@/platform/persistence/storage';
import { watchActions } from './actionLog';
import { entryKey, ownView, PERSISTED, SHARED, type Slice, sliceOf } from './persistedSlices';
import { TAKE_OVER } from './rehydrate';
import { sliceFromText, sliceToText, sliceToTextAtOnce } from './sliceText';
import type { AppStore } from './storeRef';
import type { RootState, SliceName } from './types';

const RETRY_DELAY = 30_000;

/**
 * Writes each kept slice when what is kept of it has changed. While the app is in front that happens one slice at a
 * time and in short steps. Once it is not, timers stand still and the end may come at any moment, so everything is
 * handed to the device at once. `alreadyStored` gives the value of a slice that needs no writing.
 */
export function persistChanges(store: AppStore, alreadyStored: (name: SliceName) => Slice | undefined) {
  const names = [...PERSISTED.keys()];
  const keptOf = (name: SliceName, slice?: Slice) => slice && PERSISTED.get(name)?.(slice);
  const kept = (name: SliceName) => keptOf(name, sliceOf(store.getState(), name));

  const seen = new Map(names.map((name) => [name, alreadyStored(name)]));
  /** What the device was last asked to hold. At the start what is kept of it is not yet picked out. */
  const sent = new Map(seen);
  /** A slice waits until its newest value is with the device, so also while its text is being made. */
  const waiting = new Set<SliceName>();
  const failed = new Set<SliceName>();
  let person = userId(store.getState());
  let inFront = true;
  let busy = false;
  let retry: ReturnType<typeof setTimeout> | undefined;

  /** A full disk keeps the entry as it was. It is reported once, and tried again until there is room. */
  const noteFailure = (name: SliceName, error: unknown) => {
    logError('[Store:writeSlice]', error, { report: !failed.has(name) });
    failed.add(name);
    waiting.delete(name);
    sent.delete(name);
    retry ??= setTimeout(writeAgain, RETRY_DELAY);
  };

  let isHere = true;
  /** Somebody has written in another window since this one was used, and what it holds of `SHARED` may lack that. */
  let isOlder = false;
  watchAttention((now) => {
    isHere = now;
    isOlder &&= !now;
  });

  /** What another window has written of these is being read. It must not be lost under an older value. */
  const reading = new Set<SliceName>();

  const takeOver = async (name: SliceName) => {
    isOlder = !isHere;
    const text = await readEntry(entryKey(name));
    const slice = text ? SHARED.get(name)?.(await sliceFromText(text)) : undefined;
    const [now, before] = [sliceOf(store.getState(), name), sent.get(name)];
    // What this window has changed since is newer.
    const newer = slice?.filter((_, key) => isOlder || is(now.get(key), before?.get(key)));
    if (!newer) return;
    store.dispatch({ type: TAKE_OVER, payload: { [name]: newer } });
    const taken = sliceOf(store.getState(), name).filter((_, key) => newer.has(key));
    if (before) sent.set(name, before.merge(taken));
  };
  watchEntries((key) => {
    const name = [...SHARED.keys()].find((shared) => entryKey(shared) === key);
    if (!name) return;
    reading.add(name);
    takeOver(name)
      .catch((error) => logError('[Store:takeOver]', error))
      .finally(() => {
        reading.delete(name);
        waiting.add(name);
        writeWaiting();
      });
  });

  const mustWait = (name: SliceName) => inFront && reading.has(name);

  const write = async (name: SliceName, inSteps = inFront) => {
    try {
      const [slice, before] = [kept(name), sent.get(name)];
      if (mustWait(name) || (isOlder && SHARED.has(name)) || is(slice, keptOf(name, before))) {
        waiting.delete(name);
        return;
      }
      const text = inSteps ? await sliceToText(slice) : sliceToTextAtOnce(slice);
      // The app has left the front meanwhile, and something newer is written already.
      if (sent.get(name) !== before || mustWait(name)) return;
      waiting.delete(name);
      // Changed again while its text was made: the other slices go first.
      if (!is(slice, kept(name))) waiting.add(name);
      sent.set(name, slice);
      if (!isOutdated()) await writeEntry(entryKey(name), text);
      failed.delete(name);
    } catch (error) {
      noteFailure(name, error);
    }
  };

  const writeInTurn = async () => {
    for (let [name] = waiting; name; [name] = waiting) await write(name);
    busy = false;
  };

  function writeWaiting() {
    if (!inFront) for (const name of [...waiting]) void write(name);
    else if (waiting.size && !busy) {
      busy = true;
      setTimeout(writeInTurn, 0);
    }
  }

  function writeAgain() {
    clearTimeout(retry);
    retry = undefined;
    for (const name of failed) waiting.add(name);
    writeWaiting();
  }

  /** Nothing of one person may be left beside the next one's, also not what another window wrote. */
  const writeAllAnew = async () => {
    sent.clear();
    isOlder = false;
    await Promise.all(names.map((name) => write(name, false)));
    restartOtherWindows();
  };

  // A closed window has left it, and this one sends it. The tasks that were stored there would have the next start send it too.
  watchActions(({ type }) => {
    if (type !== LEFT) return;
    sent.delete('tasks');
    waiting.add('tasks');
    writeWaiting();
  });

  let view: Slice | undefined;
  const keepOwnView = (state: RootState) => {
    const next = ownView(state as unknown as Slice);
    if (is(next, view)) return;
    view = next;
    writeOwnEntry(sliceToTextAtOnce(next)).catch((error) => logError('[Store:keepOwnView]', error));
  };

  const noteChanges = () => {
    const state = store.getState();
    keepOwnView(state);
    for (const name of names) {
      if (state.get(name) === seen.get(name)) continue;
      seen.set(name, sliceOf(state, name));
      waiting.add(name);
    }
    if (person !== userId(state)) void writeAllAnew();
    person = userId(state);
    writeWaiting();
  };

  watchPresence((present) => {
    inFront = present;
    writeAgain();
  });
  noteChanges();
  store.subscribe(noteChanges);
}
