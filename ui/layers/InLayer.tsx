import { type ReactNode, useContext, useId, useLayoutEffect } from 'react';
import { type Level, removeLayer, setLayer } from './layers';
import { RootContext } from './roots';

type Props = { level: Level; modal?: boolean; children: ReactNode };

/**
 * Draws its children over the whole frame instead of in place, for as long as it is mounted. They see the providers
 * of the app, not those of the screen.
 */
export function InLayer({ level, modal, children }: Props) {
  const key = useId();
  const root = useContext(RootContext);
  useLayoutEffect(
    () => setLayer({ key, level, modal, root, content: children }),
    [key, level, modal, root, children],
  );
  useLayoutEffect(() => () => removeLayer(key), [key]);
  return null;
}
