import type { ReactNode } from 'react';
import { externalState } from '@/core/externalState';
import { frontRoot, type RootName } from './roots';

/** What can lie over the screens, from below. Only the lock lies higher, and it hides them all. */
const LEVELS = ['modalScreen', 'popup', 'list', 'toast', 'actionOverlay', 'invitation', 'popover'] as const;
export type Level = (typeof LEVELS)[number];

/** The screens lie at 0. */
export const heightOf = (level: Level) => LEVELS.indexOf(level) + 1;
export const ABOVE_ALL_LAYERS = LEVELS.length + 1;

export type Layer = {
  key: string;
  level: Level;
  content: ReactNode;
  /** The root that draws it: the one in front when it was first shown, unless it belongs to a component of another. */
  root?: RootName;
  /** What lies below is out of reach for touch, keyboard and screen reader. */
  modal?: boolean;
};

const layers = externalState<readonly Layer[]>([]);

export const currentLayers = layers.get;
export const useLayers = layers.useValue;

/** Whether somebody is in a form, a sheet or a window that lies over the screens. */
export const useIsCovered = () => useLayers().some(({ level }) => heightOf(level) <= heightOf('list'));

const change = (next: Layer[]) => layers.set(next.sort((a, b) => heightOf(a.level) - heightOf(b.level)));

/** Shows a layer on top of its level, or redraws the one with its key where it lies. Works outside components. */
export function setLayer(layer: Layer) {
  const shown = currentLayers().find(({ key }) => key === layer.key);
  const placed = { root: shown?.root ?? frontRoot(), ...layer };
  change(
    shown ? currentLayers().map((other) => (other === shown ? placed : other)) : [...currentLayers(), placed],
  );
}

export function removeLayer(key: string) {
  if (currentLayers().some((layer) => layer.key === key))
    change(currentLayers().filter((layer) => layer.key !== key));
}

export const removeAllLayers = () => change([]);

const WINDOW = 'window-';
let opened = 0;

/**
 * Opens a window in which somebody makes something, like a camera. It belongs to no screen: what others delete or move
 * meanwhile cannot take it away. `draw` gets what closes it.
 */
export function openWindow(draw: (close: () => void) => ReactNode) {
  // On a slow phone a second press can come before the first has drawn its window.
  if (currentLayers().some(({ key }) => key.startsWith(WINDOW))) return;
  const key = WINDOW + ++opened;
  setLayer({ key, level: 'popup', content: draw(() => removeLayer(key)) });
}
