import { getStore } from '@/core/store/storeRef';
import { initialized } from './selectors';

/** For what reaches the app as it starts: until the stored state is back, everybody looks signed out. */
export const whenRestored = () =>
  new Promise<void>((resolve) => {
    const store = getStore();
    const check = () => {
      if (!initialized(store.getState())) return;
      unsubscribe();
      resolve();
    };
    const unsubscribe = store.subscribe(check);
    check();
  });
