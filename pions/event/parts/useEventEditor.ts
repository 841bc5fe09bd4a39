import { useEffect, useMemo, useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import { createCardMutation } from '@/capture/upload/withCreateCardMutation';
import { Analytics } from '@/core/analytics/analytics';
import { ACTIONS, EVENTS, TIMELINE_FIELD_VALUES, TIMELINE_FIELDS } from '@/core/analytics/events';
import { PionTypes } from '@/core/constants/pions';
import { isEqual, toPlain } from '@/core/immutable';
import { RouteNames } from '@/core/routeNames';
import { currentHomeId } from '@/core/session/selectors';
import { getState } from '@/core/store/storeRef';
import { getCardByIdJs } from '@/data/cards/selectors';
import type { Pion } from '@/data/records';
import { updatePionViewStatus } from '@/pions/status/viewStatus';
import type { PickedTag } from '@/pions/tagging/types';
import { dismissKeyboard } from '@/platform/input/keyboard';
import { HapticFeedback } from '@/ui/device/haptics';
import { useLatest } from '@/ui/hooks/useLatest';
import { usePopup } from '@/ui/popups/context';
import { deletePopup } from '@/ui/popups/deletePopup';
import { saveWarningPopup } from '@/ui/popups/saveWarning';
import { deleteItem } from '../../frame/deleteItem';
import { categoryPicker } from '../categories';
import { type EventRecord, titleOf } from '../eventRecord';
import { createEvent, updateEvent } from '../requests';
import type { TimelinePionScreenProps } from '../TimelinePionScreen';
import { datePicker } from './datePicker';
import type { DateField } from './dates';
import { type EventForm, folderOf, isDirty, openingForm, payloadOf, saveWarning } from './form';
import { useCompleteRecord } from './useCompleteRecord';

const type = PionTypes.TIMELINE;
const { ADD, EDIT, SAVED } = TIMELINE_FIELD_VALUES;

const logUse = (field: string, value: string | number) =>
  void Analytics.logEvent(EVENTS.PION, { action: ACTIONS.UPDATED_PION, type, [field]: value });

const asTag = ({ id, title, backgroundColor, placeholderImage, image }: Partial<PickedTag>): PickedTag => ({
  id: id ?? null,
  title: title ?? '',
  backgroundColor,
  placeholderImage,
  image: image && { mediumUrl: image.mediumUrl },
});

/** Null when the folder could not be made. The event is saved all the same. */
async function createFolder({ title }: PickedTag, home: string) {
  const created = await createCardMutation({ title, home });
  return created && asTag(created.data.card as PickedTag);
}

/** The editor's form, what changes it, and the ways to leave it. Nothing is sent until it is left. */
export function useEventEditor(props: TimelinePionScreenProps) {
  const { navigate, pion, cardId, openEndDatePicker, draft, onNotSaved } = props;
  const { showOverlay, hideOverlay, hideModalScreen } = usePopup();
  const homeInView = useSelector(currentHomeId);
  const homeId = draft?.homeId ?? homeInView ?? '';
  const record = useCompleteRecord((toPlain(pion) ?? {}) as EventRecord);
  const [edits, setEdits] = useState<Partial<EventForm>>(draft?.edits ?? {});
  const [isTagging, setTagging] = useState(false);
  const [isSaving, setSaving] = useState(false);
  const isOpen = useRef(false);

  const opening = useMemo(() => {
    const stored = getCardByIdJs(getState(), cardId ?? record.card);
    return openingForm(record, stored && asTag(stored as PickedTag));
  }, [record, cardId]);
  const form = { ...opening, ...edits };
  const change = (fields: Partial<EventForm>) => setEdits((before) => ({ ...before, ...fields }));

  const pickDate = (field: DateField) => {
    dismissKeyboard();
    showOverlay(datePicker(form, field, change));
  };
  const pickCategories = () => {
    dismissKeyboard();
    const onClose = (eventTypes: string[]) => {
      if (!isEqual(eventTypes, form.eventTypes)) change({ eventTypes });
    };
    showOverlay(categoryPicker({ selected: form.eventTypes, onClose }));
  };
  const toggleBothDates = () => {
    dismissKeyboard();
    logUse(TIMELINE_FIELDS.BTN_USE_START_AND_END_DATE, Number(form.useBothDates));
    change({ useBothDates: !form.useBothDates, startDate: null });
  };
  const toggleShowOnTimeline = () => {
    logUse(TIMELINE_FIELDS.BTN_SHOW_ON_TIMELINE, Number(form.showOnTimeline));
    change({ showOnTimeline: !form.showOnTimeline });
  };

  const setCard = (tag?: PickedTag) => {
    if (tag || form.card) change({ card: tag ? asTag(tag) : null });
  };
  const startTagging = () => {
    dismissKeyboard();
    logUse(TIMELINE_FIELDS.BTN_CONNECT_WITH_MORE_INFO, form.card ? EDIT : ADD);
    setTagging(true);
  };
  const endTagging = (tags?: PickedTag[]) => {
    logUse(TIMELINE_FIELDS.BTN_CONNECT_WITH_MORE_INFO, SAVED);
    if (tags) setCard(tags[0]);
    setTagging(false);
  };

  const close = () => {
    hideOverlay();
    hideModalScreen();
  };

  /** `then` gets the folder that the event was saved in, if it was. Only the making of a folder is waited for. */
  const saveAndLeave = async (then?: (card?: PickedTag | null) => void) => {
    const leave = (card?: PickedTag | null) => {
      close();
      if (then) setTimeout(() => then(card));
    };
    dismissKeyboard();
    if (!isDirty(form, opening)) return leave();
    const warning = saveWarning(form);
    if (warning) return showOverlay(saveWarningPopup(warning, () => leave()));

    setSaving(true);
    const card = form.card && !form.card.id ? await createFolder(form.card, homeId) : form.card;
    const changes = { ...folderOf(card, record, opening), payload: payloadOf(form, record, opening) };
    // A folder that has been made must not be made again.
    const kept = card && card !== form.card ? { ...edits, card } : edits;
    const onFailed = (error: unknown) => onNotSaved(error, { homeId, edits: kept });
    if (record.id) updateEvent({ ...changes, id: record.id }, onFailed);
    else createEvent({ ...changes, home: homeId, type }, onFailed);
    // The system's Back may have closed the editor meanwhile, and something else may be open now.
    if (isOpen.current) leave(card);
  };

  const viewOnTimeline = () => {
    HapticFeedback.trigger('impactLight');
    logUse(TIMELINE_FIELDS.BTN_VIEW_ON_TIMELINE, 1);
    void saveAndLeave(() => navigate(RouteNames.HOME_TIMELINE));
  };
  const openCard = () => {
    HapticFeedback.trigger('impactLight');
    void saveAndLeave((saved) => {
      const { id, title } = saved ?? form.card ?? {};
      navigate(RouteNames.CARD, { id, title, home: homeId });
    });
  };
  const remove = () => {
    const { id, card = cardId } = record;
    HapticFeedback.trigger('impactLight');
    dismissKeyboard();
    if (!id) return close();
    showOverlay(
      deletePopup(titleOf(record), () => {
        deleteItem({ id, cardId: card ?? null, type });
        close();
      }),
    );
  };

  const begin = useLatest(() => {
    if (openEndDatePicker) pickDate('endDate');
    if (!record.id) return;
    void Analytics.logEvent(EVENTS.PION, { action: ACTIONS.VIEWED_PION, type });
    updatePionViewStatus({ pion: record as Pion, cardId });
  });
  useEffect(() => {
    isOpen.current = true;
    begin();
    return () => {
      isOpen.current = false;
    };
  }, [begin]);

  return {
    homeId,
    opening,
    form,
    isTagging,
    isSaving,
    change,
    setCard,
    pickDate,
    pickCategories,
    toggleBothDates,
    toggleShowOnTimeline,
    startTagging,
    endTagging,
    goBack: () => void saveAndLeave(),
    viewOnTimeline,
    openCard,
    remove,
  };
}

export type EventEditor = ReturnType<typeof useEventEditor>;
