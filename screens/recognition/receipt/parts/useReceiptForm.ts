import { useEffect, useRef, useState } from 'react';
import { Analytics } from '@/core/analytics/analytics';
import { EVENTS, RECOGNITION_ACTIONS } from '@/core/analytics/events';
import { getFrame } from '@/core/config';
import { SoundPath } from '@/core/constants/app';
import { t } from '@/core/i18n/translate';
import { isEqual } from '@/core/immutable';
import type { ImmutablePion } from '@/data/records';
import { playSound } from '@/pions/playSound';
import { dismissKeyboard } from '@/platform/input/keyboard';
import { HapticFeedback } from '@/ui/device/haptics';
import { useTimeout } from '@/ui/hooks/useTimeout';
import { usePopup } from '@/ui/popups/context';
import { AUTO_FOCUS_DELAY } from '@/ui/tokens';
import { buildFields, editFields, refreshFields } from '../../fields';
import { showTapFieldOverlay } from '../../page/showTapFieldOverlay';
import { amountPicker, type DateSuggestions, datePicker, receiptCategoryPicker } from './pickers';
import type { RowName } from './ReceiptFieldItem';
import {
  getFirstEmptyField,
  getValuesFromPayload,
  isTappable,
  isTextField,
  type ReceiptFields,
  type ReceiptValues,
  type TappableField,
  type TextField,
  withWord,
} from './receiptFields';

type Options = {
  pion?: ImmutablePion | null;
  /** What an earlier screen could not save. */
  unsaved?: Partial<ReceiptValues>;
  dates: DateSuggestions;
  openSheet: () => void;
  closeSheet: () => void;
  startTagging: () => void;
};

/** The target is the field that takes the next tapped word. */
type Form = { fields: ReceiptFields; target: TappableField | null };

const withTarget = (fields: ReceiptFields): Form => ({ fields, target: getFirstEmptyField(fields.values) });

/** The fields of the receipt, and all the ways to fill them. */
export function useReceiptForm({ pion, unsaved, dates, openSheet, closeSheet, startTagging }: Options) {
  const { showOverlay } = usePopup();
  const [form, setForm] = useState(() => withTarget(buildFields(getValuesFromPayload(pion), unsaved)));
  const [typing, setTyping] = useState<{ name: TextField; isChanged: boolean } | null>(null);
  const [awaited, setAwaited] = useState<TextField | null>(null);
  const { fields, target } = form;
  const { values } = fields;

  const setTarget = (name: TappableField | null) => setForm((before) => ({ ...before, target: name }));
  /** The next empty field becomes the target. */
  const change = (changes: Partial<ReceiptValues>) =>
    setForm((before) => withTarget(editFields(before.fields, changes)));
  /** The target stays, for more words or letters. */
  const write = (name: TextField, text: string) =>
    setForm((before) => ({ ...before, fields: editFields(before.fields, { [name]: text }) }));

  const isKnown = useRef(Boolean(pion));
  useEffect(() => {
    if (isKnown.current || !pion) return;
    isKnown.current = true;
    setForm((before) => {
      const refreshed = refreshFields(before.fields, getValuesFromPayload(pion));
      // A receipt that has just been made brings nothing, and must not take the target from under a finger.
      const isSame = isEqual(refreshed.values, before.fields.values);
      return isSame ? { ...before, fields: refreshed } : withTarget(refreshed);
    });
  }, [pion]);

  const startTyping = (name: TextField) => {
    setAwaited(null);
    setTyping({ name, isChanged: false });
  };
  useTimeout(() => awaited && startTyping(awaited), awaited && AUTO_FOCUS_DELAY);

  const endTyping = () => {
    if (!typing) return;
    dismissKeyboard();
    // Told late, it must not end what is typed by then.
    setTyping((current) => (current === typing ? null : current));
    setForm(({ fields: now }) =>
      withTarget(editFields(now, { [typing.name]: now.values[typing.name].trim() })),
    );
    openSheet();
  };

  const openDates = () => showOverlay(datePicker(values, dates, change));

  /** Opens what fills this field. */
  const enter = (name: RowName) => {
    // A second press must not put the keyboard away that the first has called.
    if (typing?.name === name) return closeSheet();
    endTyping();
    setAwaited(null);
    if (isTappable(name)) setTarget(name);
    if (isTextField(name)) {
      if (values[name]) write(name, `${values[name].trimEnd()} `);
      closeSheet();
      startTyping(name);
    } else if (name === 'purchased_at') openDates();
    else if (name === 'amount') showOverlay(amountPicker(values, change));
    else if (name === 'expenseTypes') showOverlay(receiptCategoryPicker(values, change));
    else startTagging();
  };

  /** The first press on a row makes it the target, the next one opens it. */
  const pressRow = (name: RowName) => {
    if (!isTappable(name)) enter(name);
    else if (target && target !== name) setTarget(name);
    else if (isTextField(name)) setAwaited(name);
    else enter(name);
  };

  const takeWord = (word: string, pageY: number) => {
    void Analytics.logEvent(EVENTS.RECOGNITION, { action: RECOGNITION_ACTIONS.OCR_TAPPED });
    const name = typing?.name ?? target;
    if (!name) return;
    if (isTextField(name)) {
      const top = Math.min(pageY, getFrame().height / 2);
      showTapFieldOverlay({ text: word, fieldName: t(`receiptContentScreen.fields.${name}.title`), top });
    }
    playSound(SoundPath.complete);
    HapticFeedback.trigger('impactHeavy');

    if (isTextField(name)) write(name, withWord(values[name], word));
    else if (name === 'amount') change({ amount: word });
    else openDates();
    if (typing) setTyping({ ...typing, isChanged: true });
  };

  return {
    fields,
    target,
    typing,
    change,
    pressRow,
    enter,
    takeWord,
    endTyping,
    type: (text: string) => {
      if (!typing) return;
      write(typing.name, text);
      if (text !== values[typing.name]) setTyping({ ...typing, isChanged: true });
    },
    toFirstEmptyField: () => setForm((before) => withTarget(before.fields)),
  };
}
