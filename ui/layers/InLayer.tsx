import { type ReactNode, useId, useLayoutEffect } from 'react';
import { type Level, removeLayer, setLayer } from './layers';

type Props = { level: Level; modal?: boolean; children: ReactNode };

/**
 * Draws its children over the whole frame instead of in place, for as long as it is mounted. They see the providers
 * of the app, not those of the screen.
 */
export function InLayer({ level, modal, children }: Props) {
  const key = useId();
  useLayoutEffect(() => setLayer({ key, level, modal, content: children }), [key, level, modal, children]);
  useLayoutEffect(() => () => removeLayer(key), [key]);
  return null;
}
