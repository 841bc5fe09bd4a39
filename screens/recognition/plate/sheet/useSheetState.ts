import { useEffect, useRef, useState } from 'react';
import { Analytics } from '@/core/analytics/analytics';
import { EVENTS, RECOGNITION_ACTIONS } from '@/core/analytics/events';
import { SoundPath } from '@/core/constants/app';
import { t } from '@/core/i18n/translate';
import { playSound } from '@/pions/playSound';
import { HapticFeedback } from '@/ui/device/haptics';
import type { SnapSheetHandle } from '@/ui/pickers/SnapSheet';
import { AUTO_FOCUS_DELAY } from '@/ui/tokens';
import type { ProductFieldName, ProductFields } from '../../brand/fieldNames';
import { showTapFieldOverlay } from '../../page/showTapFieldOverlay';
import {
  type Detected,
  fill,
  fillDetected,
  followProduct,
  getFirstEmptyField,
  openSheet,
  type SheetState,
} from './sheetState';
import { riseFor } from './snapPoints';

const RISE_DELAY = 250;
const AFTER_TYPING = 2;
/** Where the toast of a detected value shows, as if it had been tapped there. */
const DETECTED_AT = { brand: 160, model: 220 };
/** Of the sheet's travel: a position below this is passed on its way to closing. */
const NEARLY_CLOSED = 0.8;

const log = (action: string) => void Analytics.logEvent(EVENTS.RECOGNITION, { action });

function confirm(name: ProductFieldName, text: string, top: number) {
  showTapFieldOverlay({ text, top, fieldName: t(`editBrand.dataFields.${name}Title`) });
  playSound(SoundPath.complete);
  HapticFeedback.trigger('impactHeavy');
}

const isComplete = ({ fields: { values } }: SheetState) => Boolean(values.brand && values.model);

type Options = {
  /** Read once. */
  initial: Parameters<typeof openSheet>;
  isOpenAtFirst: boolean;
  /** Brand and model have become known, by whatever way. */
  onComplete: (values: ProductFields) => void;
  /** The words on the page were turned on or off. */
  onToggle: () => void;
};

/** What happens in the sheet of a type plate, and on the page above it. */
export function useSheetState({ initial, isOpenAtFirst, onComplete, onToggle }: Options) {
  const sheet = useRef<SnapSheetHandle>(null);
  const position = useRef(1);
  const rising = useRef<ReturnType<typeof setTimeout>>(undefined);
  const startsTyping = useRef<ReturnType<typeof setTimeout>>(undefined);
  const [isOpen, setOpen] = useState(isOpenAtFirst);
  const [state, setState] = useState(() => openSheet(...initial));
  /** Several things may happen before the next drawing, and the last of them as the screen closes. */
  const latest = useRef(state);

  useEffect(
    () => () => {
      clearTimeout(rising.current);
      clearTimeout(startsTyping.current);
    },
    [],
  );

  const set = (next: SheetState) => {
    latest.current = next;
    setState(next);
  };
  const put = (next: SheetState) => {
    const wasComplete = isComplete(latest.current);
    set(next);
    if (!wasComplete && isComplete(next)) onComplete(next.fields.values);
  };
  const rise = () => {
    const index = riseFor(latest.current.active, position.current);
    if (index === null || latest.current.typing || startsTyping.current) return;
    clearTimeout(rising.current);
    rising.current = setTimeout(() => sheet.current?.snapTo(index), RISE_DELAY);
  };

  const tapWord = (text: string, top: number) => {
    log(RECOGNITION_ACTIONS.OCR_TAPPED);
    const { active } = latest.current;
    if (!active) return;
    confirm(active, text, top);
    put(fill(latest.current, active, text));
    rise();
  };

  const detect = (found: Detected) => {
    for (const _ of Object.keys(found)) log(RECOGNITION_ACTIONS.AUTO_DETECTED);
    const { state: next, written } = fillDetected(latest.current, found);
    if (written.length === 0) return;
    for (const name of written) confirm(name, next.fields.values[name], DETECTED_AT[name]);
    put(next);
    rise();
  };

  const toggle = () => {
    const isRecognizeMode = !latest.current.isRecognizeMode;
    const active = isRecognizeMode ? getFirstEmptyField(latest.current.fields.values) : null;
    put({ ...latest.current, isRecognizeMode, active });
    if (isRecognizeMode) log(RECOGNITION_ACTIONS.RECOGNITION_ENABLED);
    onToggle();
  };

  const tapField = (name: ProductFieldName) => {
    const { fields, active } = latest.current;
    if (!fields.values[name] && active && active !== name) return put({ ...latest.current, active: name });
    // The keyboard needs its room.
    clearTimeout(rising.current);
    sheet.current?.snapTo(0);
    clearTimeout(startsTyping.current);
    startsTyping.current = setTimeout(() => {
      startsTyping.current = undefined;
      const text = latest.current.fields.values[name];
      put({ ...latest.current, typing: { name, text, isChanged: false } });
    }, AUTO_FOCUS_DELAY);
  };

  const changeText = (text: string) => {
    const { typing } = latest.current;
    if (typing) put({ ...latest.current, typing: { ...typing, text, isChanged: true } });
  };

  /** Safe to call at any time, as a field can be left in several ways at once. */
  const endTyping = ({ keepsText = true } = {}) => {
    const { typing } = latest.current;
    if (!typing) return;
    const next = keepsText ? fill(latest.current, typing.name, typing.text) : latest.current;
    put({ ...next, typing: null });
    if (keepsText) sheet.current?.snapTo(AFTER_TYPING);
  };

  return {
    state,
    /** For what happens as the screen closes. */
    latest,
    handle: sheet,
    isOpen,
    tapWord,
    detect,
    toggle,
    tapField,
    changeText,
    endTyping,
    followProduct: (stored: ProductFields) => set(followProduct(latest.current, stored)),
    setBuiltFrom: (builtFrom: ProductFields) =>
      set({ ...latest.current, fields: { ...latest.current.fields, builtFrom } }),
    open: () => sheet.current?.snapTo(1),
    onOpen: () => setOpen(true),
    onClose: () => {
      setOpen(false);
      put({ ...latest.current, isRecognizeMode: false });
    },
    onPositionChange: (at: number) => {
      if (at < NEARLY_CLOSED) position.current = at;
    },
  };
}
