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
  fillDetected,
  filled,
  getActiveField,
  type SheetState,
  valuesShown,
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

const isComplete = ({ brand, model }: ProductFields) => Boolean(brand && model);

type Options = {
  product: {
    values: ProductFields;
    /** The same after a change that has not been drawn yet. */
    latestValues: () => ProductFields;
    /** What is detected tells of another. */
    isOther: boolean;
    change: (texts: Partial<ProductFields>) => void;
  };
  /** Read once. */
  initial: SheetState;
  isOpenAtFirst: boolean;
  /** Brand and model have become known, by whatever way. */
  onComplete: (values: ProductFields) => void;
  /** The words on the page were turned on or off. */
  onToggle: () => void;
  onOpen: () => void;
};

/** What happens in the sheet of a type plate, and on the page above it. */
export function useSheetState({ product, initial, isOpenAtFirst, onComplete, onToggle, onOpen }: Options) {
  const sheet = useRef<SnapSheetHandle>(null);
  const position = useRef(1);
  const rising = useRef<ReturnType<typeof setTimeout>>(undefined);
  const startsTyping = useRef<ReturnType<typeof setTimeout>>(undefined);
  const [isOpen, setOpen] = useState(isOpenAtFirst);
  const [state, setState] = useState(initial);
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
  const latestValues = () => valuesShown(product.latestValues(), latest.current);
  const latestActive = () => getActiveField(latest.current, latestValues());
  const write = (name: ProductFieldName, text: string) => {
    product.change({ [name]: text });
    set(filled(latest.current, name));
  };
  const tellIfComplete = (wasComplete: boolean) => {
    const values = latestValues();
    if (!wasComplete && isComplete(values)) onComplete(values);
  };
  const rise = () => {
    const index = riseFor(latestActive(), position.current);
    if (index === null || latest.current.typing || startsTyping.current) return;
    clearTimeout(rising.current);
    rising.current = setTimeout(() => sheet.current?.snapTo(index), RISE_DELAY);
  };

  const tapWord = (text: string, top: number) => {
    log(RECOGNITION_ACTIONS.OCR_TAPPED);
    const active = latestActive();
    if (!active) return;
    const wasComplete = isComplete(latestValues());
    confirm(active, text, top);
    write(active, text);
    tellIfComplete(wasComplete);
    rise();
  };

  const detect = (found: Detected) => {
    for (const _ of Object.keys(found)) log(RECOGNITION_ACTIONS.AUTO_DETECTED);
    if (product.isOther) return;
    const before = latestValues();
    const { state: next, written } = fillDetected(latest.current, before, found);
    if (written.length === 0) return;
    for (const name of written) confirm(name, found[name] ?? '', DETECTED_AT[name]);
    set(next);
    tellIfComplete(isComplete(before));
    rise();
  };

  const toggle = () => {
    const isRecognizeMode = !latest.current.isRecognizeMode;
    set({ ...latest.current, isRecognizeMode, chosen: isRecognizeMode ? undefined : null });
    if (isRecognizeMode) log(RECOGNITION_ACTIONS.RECOGNITION_ENABLED);
    onToggle();
  };

  const tapField = (name: ProductFieldName) => {
    const active = latestActive();
    if (!latestValues()[name] && active && active !== name) return set({ ...latest.current, chosen: name });
    // The keyboard needs its room.
    clearTimeout(rising.current);
    sheet.current?.snapTo(0);
    clearTimeout(startsTyping.current);
    startsTyping.current = setTimeout(() => {
      startsTyping.current = undefined;
      const wasComplete = isComplete(latestValues());
      set({ ...latest.current, typing: { name, isChanged: false, wasComplete } });
    }, AUTO_FOCUS_DELAY);
  };

  const changeText = (text: string) => {
    const { typing } = latest.current;
    if (!typing) return;
    write(typing.name, text);
    set({ ...latest.current, typing: { ...typing, isChanged: true } });
  };

  /** Safe to call at any time, as a field can be left in several ways at once. */
  const endTyping = ({ isDone = true } = {}) => {
    const { typing } = latest.current;
    if (!typing) return;
    set({ ...latest.current, typing: null, chosen: undefined });
    tellIfComplete(typing.wasComplete);
    if (isDone) sheet.current?.snapTo(AFTER_TYPING);
  };

  const values = valuesShown(product.values, state);
  return {
    state,
    values,
    active: getActiveField(state, values),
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
    /** In place of what was detected before. */
    propose: (detected: Detected) => set({ ...latest.current, detected }),
    open: () => sheet.current?.snapTo(1),
    onOpen: () => {
      setOpen(true);
      onOpen();
    },
    onClose: () => {
      setOpen(false);
      set({ ...latest.current, isRecognizeMode: false });
    },
    onPositionChange: (at: number) => {
      if (at < NEARLY_CLOSED) position.current = at;
    },
  };
}
