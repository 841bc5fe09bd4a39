import { createStore, type UseStore } from 'idb-keyval';
import { withTimeout } from '../../parts/withTimeout';

const SECOND = 1000;
const PATIENCE = 5;

let isAnswering: Promise<boolean> | undefined;

async function answersInTime(store: UseStore) {
  const answer = store('readonly', () => true).catch(() => true);
  // Second by second: a page that was put to sleep meanwhile wakes with all of its time over, and the answer still to come.
  for (let second = 0; second < PATIENCE; second++) if (await withTimeout(answer, SECOND, false)) return true;
  return false;
}

/**
 * A browser's database can hang until the page is loaded again, and the app must start all the same. One that is silent
 * at first is taken for broken as long as the page lives, and the others with it. The app would otherwise write its
 * empty state over what is stored, or delete the token of a session that it could not read.
 */
export function openStore(database: string, name: string): UseStore {
  const store = createStore(database, name);
  return async (mode, work) => {
    isAnswering ??= answersInTime(store);
    if (!(await isAnswering)) throw new Error('The database of the browser does not answer');
    return store(mode, work);
  };
}
