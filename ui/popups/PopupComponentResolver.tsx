import type { ComponentType } from 'react';
import { AmountPopupComponent } from './amount/AmountPopupComponent';
import { ConfirmComponent } from './ConfirmComponent';
import { usePopupState } from './context';
import { DynamicPickerComponent } from './DynamicPickerComponent';
import { DatePickerComponent } from './datePicker/DatePickerComponent';
import { GeneralComponent } from './GeneralComponent';
import { HomePickerComponent } from './homePicker/HomePickerComponent';
import { PickerComponent } from './PickerComponent';
import { ModalScreen } from './parts/ModalScreen';
import { PionMenuComponent } from './pionMenu/PionMenuComponent';
import { PionNotificationComponent } from './pionNotification/PionNotificationComponent';
import { PopupType } from './types';

/** Any other type, or none, is a confirmation. Functions, so that no body is loaded before it is shown. */
const BODIES: Partial<Record<PopupType, () => ComponentType>> = {
  [PopupType.HOME_PICKER]: () => HomePickerComponent,
  [PopupType.PICKER]: () => PickerComponent,
  [PopupType.PION_MENU]: () => PionMenuComponent,
  [PopupType.DATE_PICKER]: () => DatePickerComponent,
  [PopupType.PION_NOTIFICATION]: () => PionNotificationComponent,
  [PopupType.DYNAMIC]: () => DynamicPickerComponent,
  [PopupType.GENERAL]: () => GeneralComponent,
  [PopupType.AMOUNT]: () => AmountPopupComponent,
};

/** Draws the modal screen and the popup that the context holds. It stands once, beside the root of the app. */
export function PopupComponentResolver() {
  const { type, opening, presentModalScreen, renderModalScreen, animationType, transparent } =
    usePopupState();
  const Body = BODIES[type ?? PopupType.CONFIRM]?.();

  return (
    <>
      {presentModalScreen && <ModalScreen {...{ renderModalScreen, animationType, transparent }} />}
      {/* Until the first popup there is nothing to draw, and no body to load. */}
      {opening > 0 && (Body ? <Body key={opening} /> : <ConfirmComponent />)}
    </>
  );
}
