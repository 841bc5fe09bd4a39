import type { ReactNode } from 'react';

/** A drawing that changes over time. `draw` gives its shapes on a grid of 100 by 100, at a progress from 0 to 1. */
export type AnimationSource = { frames: number; draw: (progress: number) => ReactNode };

export const FRAMES_PER_SECOND = 30;

/** How far the stretch from `start` to `end` has come: 0 before it, 1 after it, slowing down towards its end. */
export const phase = (progress: number, start: number, end: number) =>
  1 - (1 - Math.min(1, Math.max(0, (progress - start) / (end - start)))) ** 3;

export const between = (from: number, to: number, share: number) => from + (to - from) * share;
