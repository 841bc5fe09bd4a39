import { type Context, createContext, type ReactNode, use, useMemo, useState } from 'react';
import { type CurrentOptions, createOperations, initialState, type PopupOperations } from './parts/state';
import type { OptionsByType, PopupType } from './types';

type Shown = { visible: boolean; opening: number };

/** The popup that is shown, and the operations. Whoever reads it is drawn anew with every popup: see `usePopup`. */
export const GlobalPopupContext = createContext<(Shown & CurrentOptions & PopupOperations) | null>(null);

const OperationsContext = createContext<PopupOperations | null>(null);

/** Holds the one popup and the one modal screen. It stands around `LayerHost`, so that what lies in a layer has it. */
export function GlobalPopupProvider({ children }: { children: ReactNode }) {
  const [{ visible, opening, options }, setState] = useState(initialState);
  const operations = useMemo(() => createOperations(setState), []);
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

function useProvided<Value>(context: Context<Value | null>): Value {
  const value = use(context);
  if (!value) throw new Error('Popups need a GlobalPopupProvider. Put one around the LayerHost.');
  return value;
}

/** For openers: the six operations. They never change, so no popup redraws the screen that opened it. */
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
