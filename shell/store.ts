import { createAppStore } from '@/core/store/createAppStore';
import { rootEpic } from '@/data/rootEpic';
import { rootReducer } from '@/data/rootReducer';

/** Loading this file makes the store and begins to read what was kept. Below the shell it is `getStore()`. */
export const store = createAppStore(rootReducer, rootEpic);
