import { registerRootComponent } from 'expo';
import type { Roots } from './roots';

/** A page is the app itself: nothing can be shared into it. */
export const registerRoots = ({ vorla }: Roots) => registerRootComponent(vorla());
