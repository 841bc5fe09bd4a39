import { useState } from 'react';
import { Analytics } from '@/core/analytics/analytics';
import { EVENTS, RECOGNITION_ACTIONS } from '@/core/analytics/events';
import { getFrame } from '@/core/config';
import { SoundPath } from '@/core/constants/app';
import { t } from '@/core/i18n/translate';
import { playSound } from '@/pions/playSound';
import { dismissKeyboard } from '@/platform/input/keyboard';
import { HapticFeedback } from '@/ui/device/haptics';
import type { useEdits } from '@/ui/forms/useEdits';
import { useLatest } from '@/ui/hooks/useLatest';
import { useTimeout } from '@/ui/hooks/useTimeout';
import { findAmount } from '@/ui/popups/amount/numberText';
import { usePopup } from '@/ui/popups/context';
import { AUTO_FOCUS_DELAY } from '@/ui/tokens';
import { showTapFieldOverlay } from '../../page/showTapFieldOverlay';
import {
  amountPicker,
  type DateSuggestions,
  datePicker,
  findTappedDate,
  receiptCategoryPicker,
} from './pickers';
import type { RowName } from './ReceiptFieldItem';
import {
  getFirstEmptyField,
  isTappable,
  isTextField,
  type ReceiptValues,
  type TappableField,
  type TextField,
  withAmount,
  withWord,
} from './receiptFields';

type Options = {
  fields: ReturnType<typeof useEdits<ReceiptValues>>;
  dates: DateSuggestions;
  homeId?: string | null;
  openSheet: () => void;
  closeSheet: () => void;
  startTagging: () => void;
};

/** All the ways to fill the fields of the receipt. */
export function useReceiptForm({ fields, dates, homeId, openSheet, closeSheet, startTagging }: Options) {
  const { showOverlay } = usePopup();
  const { edits, values } = fields;
  const [typing, setTyping] = useState<{ name: TextField; isChanged: boolean } | null>(null);
  const [awaited, setAwaited] = useState<TextField | null>(null);
  const [chosen, setChosen] = useState<TappableField | null>(null);
  /** The field that takes the next tapped word: the one that was chosen, or else the first that is empty. */
  const target = chosen ?? getFirstEmptyField(values);

  const toFirstEmptyField = () => setChosen(null);
  const change = (changes: Partial<ReceiptValues>) => {
    fields.change(changes);
    toFirstEmptyField();
  };
  /** The field stays the target, for more words or letters. */
  const write = (name: TextField, text: string) => {
    fields.change({ [name]: text });
    setChosen(name);
  };
  /** The picker may have been open for long, and somebody else have changed the categories. */
  const toggleCategory = useLatest((id: string) => {
    const { expenseTypes } = values;
    const others = expenseTypes.filter((other) => other !== id);
    change({ expenseTypes: expenseTypes.includes(id) ? others : [...others, id] });
  });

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
    const text = edits.getShown()[typing.name];
    if (text) fields.change({ [typing.name]: text.trim() });
    toFirstEmptyField();
    openSheet();
  };

  const openDates = (word?: string) =>
    showOverlay(datePicker(values, dates, change, findTappedDate(dates, word)));

  /** What is typed or tapped now is meant for this field. */
  const turnTo = (name: RowName) => {
    endTyping();
    setAwaited(null);
    if (isTappable(name)) setChosen(name);
  };

  /** Opens what fills this field. */
  const enter = (name: RowName) => {
    // A second press must not put the keyboard away that the first has called.
    if (typing?.name === name) return closeSheet();
    turnTo(name);
    if (isTextField(name)) {
      if (values[name]) write(name, `${values[name].trimEnd()} `);
      closeSheet();
      startTyping(name);
    } else if (name === 'purchased_at') openDates();
    else if (name === 'amount') showOverlay(amountPicker(values, change, homeId));
    else if (name === 'expenseTypes') showOverlay(receiptCategoryPicker(values, toggleCategory));
    else startTagging();
  };

  /** The first press on a row makes it the target, the next one opens it. */
  const pressRow = (name: RowName) => {
    if (!isTappable(name)) enter(name);
    else if (target && target !== name) turnTo(name);
    else if (isTextField(name)) setAwaited(name);
    else enter(name);
  };

  const takeWord = (word: string, pageY: number) => {
    void Analytics.logEvent(EVENTS.RECOGNITION, { action: RECOGNITION_ACTIONS.OCR_TAPPED });
    const name = typing?.name ?? target;
    if (!name || (name === 'amount' && !findAmount(word))) return;
    if (isTextField(name)) {
      const top = Math.min(pageY, getFrame().height / 2);
      showTapFieldOverlay({ text: word, fieldName: t(`receiptContentScreen.fields.${name}.title`), top });
    }
    playSound(SoundPath.complete);
    HapticFeedback.trigger('impactHeavy');

    if (isTextField(name)) write(name, withWord(values[name], word));
    else if (name === 'amount') change(withAmount(word));
    else openDates(word);
    if (typing) setTyping({ ...typing, isChanged: true });
  };

  return {
    homeId,
    values,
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
    toFirstEmptyField,
  };
}
