import { useEffect, useMemo, useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import { showFormNotSavedAlert, showNotSavedAlert } from '@/core/alerts/alerts';
import { Analytics } from '@/core/analytics/analytics';
import { ACTIONS, EVENTS, TIMELINE_FIELD_VALUES, TIMELINE_FIELDS } from '@/core/analytics/events';
import { PionTypes } from '@/core/constants/pions';
import { toDay } from '@/core/dates/dates';
import { isLocalId } from '@/core/localIds';
import { RouteNames } from '@/core/routeNames';
import { currentHomeId, userId } from '@/core/session/selectors';
import { getState } from '@/core/store/storeRef';
import { findPion } from '@/data/pions/findPion';
import type { Pion } from '@/data/records';
import { updatePionViewStatus } from '@/pions/status/viewStatus';
import type { PickedTag } from '@/pions/tagging/types';
import { dismissKeyboard } from '@/platform/input/keyboard';
import { HapticFeedback } from '@/ui/device/haptics';
import { useEdits } from '@/ui/forms/useEdits';
import { useFinishing } from '@/ui/forms/useFinishing';
import { useIsMounted } from '@/ui/hooks/useIsMounted';
import { useLatest } from '@/ui/hooks/useLatest';
import { usePopup } from '@/ui/popups/context';
import { deletePopup } from '@/ui/popups/deletePopup';
import { saveWarningPopup } from '@/ui/popups/saveWarning';
import { useModalScreenBack } from '@/ui/popups/useModalScreenBack';
import { deleteItem } from '../../frame/deleteItem';
import { isUnmade } from '../../frame/itemEdits';
import { categoryPicker } from '../categories';
import { asTag, deleteUnanswered, formOf, makeFolderOf, saveEvent } from '../eventEdits';
import { titleOf } from '../eventRecord';
import type { TimelinePionScreenProps } from '../TimelinePionScreen';
import { datePicker } from './datePicker';
import type { DateField, EventDates } from './dates';
import { type EventForm, saveWarning } from './form';
import { useStoredEvent } from './useStoredEvent';

const type = PionTypes.TIMELINE;
const { ADD, EDIT, SAVED } = TIMELINE_FIELD_VALUES;

const logUse = (field: string, value: string | number) =>
  void Analytics.logEvent(EVENTS.PION, { action: ACTIONS.UPDATED_PION, type, [field]: value });

/** The editor's form, what changes it, and the ways to leave it. Nothing is sent until it is left or out of sight. */
export function useEventEditor(props: TimelinePionScreenProps) {
  const { navigate, cardId, openEndDatePicker, openAgain } = props;
  const homeInView = useSelector(currentHomeId);
  // Just after signing in none is known yet.
  const homeId = props.homeId || homeInView || '';
  const { showOverlay, hideOverlay, hideModalScreen } = usePopup();
  const [id, setId] = useState(props.id);
  const record = useStoredEvent({ ...props, id });
  const stored = useMemo(() => formOf(record, cardId), [record, cardId]);
  const { edits, values: form, change } = useEdits<EventForm>(props.id, stored);
  // It may be made while the form is open.
  if (edits.id !== id) setId(edits.id);
  const isNew = isUnmade(id);
  const [isTagging, setTagging] = useState(false);
  const [isMakingFolder, setMakingFolder] = useState(false);
  const isOpen = useIsMounted();
  /** The server has a new event only in case the app ends. */
  const isMadeForNow = useRef(false);

  const changeDates = useLatest((dates: Partial<EventDates>) =>
    change({ dates: { ...form.dates, ...dates } }),
  );
  const pickDate = (field: DateField) => {
    dismissKeyboard();
    showOverlay(datePicker(form.dates, field, changeDates));
  };
  const pickCategories = () => {
    dismissKeyboard();
    // Somebody else may change them meanwhile. What they said before is what the picker shows.
    const onClose = (eventTypes: string[]) => edits.change({ eventTypes }, form);
    showOverlay(categoryPicker({ selected: form.eventTypes, onClose }));
  };
  const toggleBothDates = () => {
    dismissKeyboard();
    logUse(TIMELINE_FIELDS.BTN_USE_START_AND_END_DATE, Number(form.dates.useBothDates));
    changeDates({ useBothDates: !form.dates.useBothDates });
  };
  const toggleShowOnTimeline = () => {
    logUse(TIMELINE_FIELDS.BTN_SHOW_ON_TIMELINE, Number(form.showOnTimeline));
    change({ showOnTimeline: !form.showOnTimeline });
  };

  /** The same folder comes with other pictures from each place where it can be picked. */
  const setCard = (tag?: PickedTag) => {
    if (tag?.title !== form.card?.title) change({ card: tag ? asTag(tag) : null });
  };
  const startTagging = () => {
    dismissKeyboard();
    logUse(TIMELINE_FIELDS.BTN_CONNECT_WITH_MORE_INFO, form.card ? EDIT : ADD);
    setTagging(true);
  };
  const endTagging = () => {
    logUse(TIMELINE_FIELDS.BTN_CONNECT_WITH_MORE_INFO, SAVED);
    setTagging(false);
  };

  const close = () => {
    hideOverlay();
    hideModalScreen();
  };
  const whole = () => ({ ...stored, ...edits.getShown() });
  const show = () => openAgain(edits.id);
  const save = () => saveEvent({ edits, stored, homeId, openAgain: show });

  const saveAndLeave = (then?: () => void) => {
    const leave = () => {
      close();
      if (then) setTimeout(then);
    };
    const leaveUnsaved = () => {
      if (isMadeForNow.current) return void removeNew();
      edits.cancel();
      leave();
    };
    dismissKeyboard();
    if (!edits.isUnsaved) return leave();
    const warning = saveWarning(form);
    if (warning) return showOverlay(saveWarningPopup(warning, leaveUnsaved));
    void save();
    leave();
  };

  const viewOnTimeline = () => {
    HapticFeedback.trigger('impactLight');
    logUse(TIMELINE_FIELDS.BTN_VIEW_ON_TIMELINE, 1);
    saveAndLeave(() => navigate(RouteNames.HOME_TIMELINE));
  };
  const openCard = async () => {
    HapticFeedback.trigger('impactLight');
    let { card } = form;
    if (card && isLocalId(card.id)) {
      setMakingFolder(true);
      const tell = (error: unknown) => isOpen.current && showNotSavedAlert(error);
      const made = await makeFolderOf(card, homeId).catch(tell);
      setMakingFolder(false);
      // Back may have closed the editor meanwhile, and something else may be open now.
      if (!made || !isOpen.current) return;
      card = made;
      change({ card });
    }
    saveAndLeave(() => navigate(RouteNames.CARD, { id: card?.id, title: card?.title, home: homeId }));
  };
  const removeNew = async () => {
    edits.drop();
    close();
    // One that is just being made would stay.
    await save();
    if (isLocalId(edits.id)) return deleteUnanswered(edits, form.card);
    const made = findPion(getState(), edits.id);
    deleteItem({ id: edits.id, cardId: made?.get('card') ?? null, type });
  };
  const remove = () => {
    const { card = cardId } = record;
    HapticFeedback.trigger('impactLight');
    dismissKeyboard();
    if (isNew) return void removeNew();
    showOverlay(
      deletePopup(titleOf(record), () => {
        deleteItem({ id, cardId: card ?? null, type });
        close();
      }),
    );
  };

  const begin = useLatest(() => {
    if (openEndDatePicker) pickDate('endDate');
    if (isNew) return;
    void Analytics.logEvent(EVENTS.PION, { action: ACTIONS.VIEWED_PION, type });
    updatePionViewStatus({ pion: { ...record, home: homeId } as Pion, cardId });
  });
  /** The app may end now. So what is not whole yet is sent as it is stored, or else as it can be known. */
  const saveForNow = () => {
    const { eventTitle, description, dates } = whole();
    const [firstLine = ''] = description.trim().split('\n', 1);
    const title = eventTitle.trim() || stored.eventTitle || firstLine;
    if (!title) return;
    const endDate = stored.dates.endDate ?? dates.endDate ?? dates.startDate ?? toDay(new Date());
    const areWhole = !saveWarning({ ...stored, eventTitle: title, dates });
    isMadeForNow.current ||= isNew;
    change({ eventTitle: title, dates: areWhole ? dates : { ...stored.dates, endDate } });
    void save();
    // The form stays as it is, and asks for what is missing when it is left.
    change({ eventTitle, dates });
  };
  /** Saves it where nobody can be asked. What cannot be saved is offered again once the form has closed. */
  const finish = () => {
    if (!edits.isUnsaved) return;
    if (saveWarning(whole())) {
      if (edits.isOpen) return saveForNow();
      return showFormNotSavedAlert(null, show, {
        discard: () => edits.drop(),
        sendAgain: saveForNow,
        words: edits.words,
      });
    }
    isMadeForNow.current = false;
    void save();
  };
  useFinishing(edits, finish);
  // Something else may have taken its place. The end of a session closes it too, but then nobody has left it.
  const end = useLatest(() => edits.person === userId(getState()) && finish());
  useEffect(() => {
    begin();
    return () => void end();
  }, [begin, end]);
  useModalScreenBack({
    leave: () => saveAndLeave(),
    // Whoever opens the folder has left the form already.
    cancel: () => isMakingFolder || edits.cancel(),
  });

  return {
    stored,
    form,
    isTagging,
    isMakingFolder,
    change,
    setCard,
    pickDate,
    pickCategories,
    toggleBothDates,
    toggleShowOnTimeline,
    startTagging,
    endTagging,
    goBack: () => saveAndLeave(),
    viewOnTimeline,
    openCard,
    remove,
  };
}

export type EventEditor = ReturnType<typeof useEventEditor>;
