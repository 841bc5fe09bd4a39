import { useEffect } from 'react';
import { useLatest } from '../hooks/useLatest';

const shown = new Set<() => void>();

/** For a menu or a question that is meant for the place below it: `close` is called when somebody leaves that. */
export function useMenu(isShown: boolean, close: () => void) {
  const latest = useLatest(close);
  useEffect(() => {
    if (!isShown) return;
    shown.add(latest);
    return () => void shown.delete(latest);
  }, [isShown, latest]);
}

/**
 * For whoever goes elsewhere by a notice or a link. Forms, pickers and cameras stay: something may have been typed, chosen or
 * photographed there.
 */
export function closeMenus() {
  for (const close of shown) close();
}
