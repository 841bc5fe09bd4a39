import { createContext, type RefObject, use, useEffect } from 'react';

export type BackOfScreen = {
  /** A browser's Back is the ordinary way out of a page: it does what the screen's own way out does, and so closes it. */
  leave: () => void;
  /** Escape and the phone's Back take back what was typed. The screen closes in any case. */
  cancel: () => void;
};

export const ModalScreenBack = createContext<RefObject<BackOfScreen | null>>({ current: null });

/** For a modal screen on which somebody types. Without it each kind of Back only closes the screen. */
export function useModalScreenBack(back: BackOfScreen) {
  const own = use(ModalScreenBack);
  useEffect(() => {
    own.current = back;
    return () => {
      own.current = null;
    };
  });
}
