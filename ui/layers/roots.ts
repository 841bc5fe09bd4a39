import { createContext, useContext, useSyncExternalStore } from 'react';

/**
 * Android can keep two roots of this app in one process, each in a window of its own: the app itself, and the sheet
 * over another app that shares something with it. What is shown from outside a component goes to the root in front.
 * That is the one that was opened, shown again or touched last.
 */
export type RootName = 'vorla' | 'vorlaShare';

let front: RootName = 'vorla';
const listeners = new Set<() => void>();

export const frontRoot = () => front;

export function bringToFront(root: RootName) {
  if (root === front) return;
  front = root;
  for (const listener of listeners) listener();
}

const subscribe = (listener: () => void) => {
  listeners.add(listener);
  return () => void listeners.delete(listener);
};

/** The root that a component lies in. */
export const RootContext = createContext<RootName>('vorla');

export const useIsInFront = () =>
  useSyncExternalStore(subscribe, frontRoot, frontRoot) === useContext(RootContext);
