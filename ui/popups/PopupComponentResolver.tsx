import type { ComponentType } from 'react';
import { ConfirmComponent } from './ConfirmComponent';
import { usePopupState } from './context';
import { ModalScreen } from './parts/ModalScreen';
import { PopupType } from './types';

/** Any other type, or none, is a confirmation. */
const BODIES: Partial<Record<PopupType, ComponentType>> = {};

/** Draws the modal screen and the popup that the context holds. It stands once, beside the root of the app. */
export function PopupComponentResolver() {
  const { type, opening, presentModalScreen, renderModalScreen, animationType, transparent } =
    usePopupState();
  const Body = BODIES[type ?? PopupType.CONFIRM];

  return (
    <>
      {presentModalScreen && <ModalScreen {...{ renderModalScreen, animationType, transparent }} />}
      {Body ? <Body key={opening} /> : <ConfirmComponent />}
    </>
  );
}
