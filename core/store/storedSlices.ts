import { readEntries, readEntry, readOwnEntry } from '@/platform/persistence/storage';
import { entryKey, PERSISTED, type Slice, WRITTEN } from './persistedSlices';
import { sliceFromText } from './sliceText';
import type { SliceName } from './types';

type Reading = {
  slices: Partial<Record<SliceName, Slice>>;
  unreadable: [SliceName, error: unknown][];
  written: [entry: string, text: string][];
};

/** After a reload this window goes on where it was, unless somebody else has signed in since. */
async function returnToOwnView({ slices }: Reading) {
  const text = await readOwnEntry();
  const own = text && (await sliceFromText(text));
  if (!own || own.getIn(['general', 'userId']) !== slices.general?.get('userId')) return;
  for (const name of ['general', 'tasks'] as const)
    slices[name] = slices[name]?.merge(own.get(name) as Slice);
}

/** Never fails. What cannot be read is left out: the app must start in any case. */
async function read() {
  const stored: Reading = { slices: {}, unreadable: [], written: [] };
  [stored.written] = await Promise.all([
    readEntries(WRITTEN).catch(() => []),
    ...[...PERSISTED.keys()].map(async (name) => {
      try {
        const text = await readEntry(entryKey(name));
        if (text) stored.slices[name] = await sliceFromText(text);
      } catch (error) {
        stored.unreadable.push([name, error]);
      }
    }),
  ]);
  await returnToOwnView(stored).catch(() => {});
  return stored;
}

let begun: Promise<Reading> | undefined;

/** Reads before there is a store, for the next `readStoredSlices` to take over. */
export function readAhead(): Promise<unknown> {
  begun = read();
  return begun;
}

export function readStoredSlices(): Promise<Reading> {
  const reading = begun ?? read();
  begun = undefined;
  return reading;
}
