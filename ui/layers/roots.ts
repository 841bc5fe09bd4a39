import { createContext, useContext } from 'react';
import { externalState } from '@/core/externalState';

/**
 * Android can keep two roots of this app in one process, each in a window of its own: the app itself, and the sheet
 * over another app that shares something with it. What is shown from outside a component goes to the root in front.
 * That is the one that was opened, shown again or touched last.
 */
export type RootName = 'vorla' | 'vorlaShare';

const front = externalState<RootName>('vorla');

export const frontRoot = front.get;
export const bringToFront = front.set;

/** The root that a component lies in. */
export const RootContext = createContext<RootName>('vorla');

export const useIsInFront = () => front.useValue() === useContext(RootContext);
