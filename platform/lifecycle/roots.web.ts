import { registerRootComponent } from 'expo';
import { flushSync } from 'react-dom';
import type { Roots } from './roots';

/**
 * A page is the app itself: nothing can be shared into it. It is drawn before the script ends, since a browser keeps
 * for the next start only the code that it has compiled by then.
 */
export const registerRoots = ({ vorla }: Roots) => flushSync(() => registerRootComponent(vorla()));

export const listenToRootInFront = (_listener: (root: keyof Roots) => void): void => {};
