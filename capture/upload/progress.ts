import { useSyncExternalStore } from 'react';

/**
 * How far each upload has come, from 0 to 1, by the id of what it fills. It is kept outside React: an upload outlives the
 * component that started it, and the same placeholder can show in several places at once.
 */
const shares = new Map<string, number>();
const listeners = new Set<() => void>();

const subscribe = (listener: () => void) => {
  listeners.add(listener);
  return () => void listeners.delete(listener);
};

/** Notes the progress of what fills this. */
export const progressOf = (id: string) => (sent: number, total: number) => {
  shares.set(id, sent / total);
  for (const listener of listeners) listener();
};

export const useUploadProgress = (id: string) => useSyncExternalStore(subscribe, () => shares.get(id) ?? 0);
