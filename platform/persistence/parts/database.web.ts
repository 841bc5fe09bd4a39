import { createStore, type UseStore } from 'idb-keyval';
import { withTimeout } from '../../parts/withTimeout';

const ANSWER_TIME = 5000;

let isAnswering: Promise<boolean> | undefined;

/**
 * A browser's database can hang until the page is loaded again, and the app must start all the same. One that is silent
 * at first is taken for broken as long as the page lives, and the others with it. The app would otherwise write its
 * empty state over what is stored, or delete the token of a session that it could not read.
 */
export function openStore(database: string, name: string): UseStore {
  const store = createStore(database, name);
  return async (mode, work) => {
    isAnswering ??= withTimeout(
      store('readonly', () => true).catch(() => true),
      ANSWER_TIME,
      false,
    );
    if (!(await isAnswering)) throw new Error('The database of the browser does not answer');
    return store(mode, work);
  };
}
