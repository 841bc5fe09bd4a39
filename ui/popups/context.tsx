import { type Context, createContext, type ReactNode, use, useLayoutEffect, useMemo, useState } from 'react';
import {
  type CurrentOptions,
  createOperations,
  initialState,
  type PopupOperations,
  withNextPopup,
} from './parts/state';
import type { OptionsByType, PopupType } from './types';

type Shown = { visible: boolean; opening: number };

/** The popup that is shown, and the operations. Whoever reads it is drawn anew with every popup: see `usePopup`. */
const GlobalPopupContext = createContext<(Shown & CurrentOptions & PopupOperations) | null>(null);

const OperationsContext = createContext<PopupOperations | null>(null);

const mounted = new Set<PopupOperations>();

/** Holds the one popup and the one modal screen. It stands around `LayerHost`, so that what lies in a layer has it. */
export function GlobalPopupProvider({ children }: { children: ReactNode }) {
  const [{ visible, opening, options, waiting }, setState] = useState(initialState);
  if (!visible && waiting.length) setState(withNextPopup);
  const operations = useMemo(() => createOperations(setState), []);
  useLayoutEffect(() => {
    mounted.add(operations);
    return () => void mounted.delete(operations);
  }, [operations]);
  const value = useMemo(
    () => ({ visible, opening, ...options, ...operations }),
    [visible, opening, options, operations],
  );

  return (
    <OperationsContext value={operations}>
      <GlobalPopupContext value={value}>{children}</GlobalPopupContext>
    </OperationsContext>
  );
}

const NO_PROVIDER = 'Popups need a GlobalPopupProvider. Put one around the LayerHost.';

/** For an opener that is no component: the operations of the provider that was mounted last. */
export function getPopup(): PopupOperations {
  const operations = [...mounted].at(-1);
  if (!operations) throw new Error(NO_PROVIDER);
  return operations;
}

function useProvided<Value>(context: Context<Value | null>): Value {
  const value = use(context);
  if (!value) throw new Error(NO_PROVIDER);
  return value;
}

/** For openers: the operations. They never change, so no popup redraws the screen that opened it. */
export const usePopup = () => useProvided(OperationsContext);

/** All that `GlobalPopupContext` holds. */
export const usePopupState = () => useProvided(GlobalPopupContext);

/** For the body of a popup: its opener's options, the operations, and `closeThen`. */
export function usePopupBody<Type extends PopupType>() {
  // The resolver draws a body only while the options are of its type.
  const popup = usePopupState() as unknown as Shown & OptionsByType[Type] & PopupOperations;

  /** Hides first and calls back in the same turn, so that a popup which the callback opens stays. */
  const closeThen = (callback?: () => void) => {
    popup.hideOverlay();
    callback?.();
  };
  return { ...popup, closeThen };
}
