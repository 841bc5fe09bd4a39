/*
 * Builds the handlers for what a user can do with an event on the timeline: add, edit, press,
 * choose its categories or open its card. They work outside React, reading the home from the store
 * at the time of the call, and take from the screen only its navigate function. Whether an event
 * has an id decides much of the course: one with an id is saved, one without is a placeholder
 * still to be added.
 */
import { Analytics } from '@/core/analytics/analytics';
import { ACTIONS, EVENTS } from '@/core/analytics/events';
import { TIMELINE_EVENT_TYPE } from '@/core/dates/timeline';
import { t } from '@/core/i18n/translate';
import type { ScreenNavigation } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import { currentHomeId } from '@/core/session/selectors';
import { dispatch, getState } from '@/core/store/storeRef';
import type { Row } from '@/data/general/timelineSections';
import { recent } from '@/data/quickStart/actions';
import type { Pion } from '@/data/records';
import type { EventRecord } from '@/pions/event/eventRecord';
import { openEventEditor } from '@/pions/event/openEventEditor';
import { pickCategories } from '@/pions/event/pickCategories';
import { HapticFeedback } from '@/ui/device/haptics';

/**
 * An event without types is logged under the default type. What is in "more" is spread last, so it
 * would win over a field of the same name.
 */
const log = (action: string, { eventTypes }: Row, more?: object) =>
  void Analytics.logEvent(EVENTS.TIMELINE_SCREEN, {
    action,
    timeline_pion_type: eventTypes?.[0] ?? TIMELINE_EVENT_TYPE.DEFAULT,
    ...more,
  });

const logAdding = (event: Row) => log(ACTIONS.ADD_TIMELINE_PION, event, { today: false });

/** What can be done on the Timeline tab. */
export function eventActions({ navigate }: Pick<ScreenNavigation, 'navigate'>) {
  const fromTab = () => ({ navigate, backTitle: t('tabbar.timeline') });

  function addEvent() {
    HapticFeedback.trigger('impactLight');
    openEventEditor({ ...fromTab(), createFromTab: true });
    // The empty row has no types, so this is logged with the default type.
    logAdding({});
  }

  /** A placeholder has no id, and lacks only its date. */
  function editEvent(event: Row) {
    const { id, card, cardTitle } = event;
    const homeId = currentHomeId(getState());
    log(ACTIONS.EDIT_TIMELINE_PION, event);
    HapticFeedback.trigger('impactLight');
    if (id) {
      // The recent list gets the event with its home and card joined in. A placeholder is left
      // out, having no id to be found by.
      const item = { ...event, home: homeId, cardInfo: card ? { id: card, title: cardTitle } : null } as Pion;
      dispatch(recent.add({ item, homeId }));
    }
    // For a placeholder the date picker opens at once, since the date is what it lacks.
    openEventEditor({ ...fromTab(), pion: event as EventRecord, cardId: card, openEndDatePicker: !id });
  }

  // A press on a saved event is logged twice, as showing details here and as editing in editEvent.
  function pressEvent(event: Row) {
    if (event.id) log(ACTIONS.SHOW_TIMELINE_PION_DETAILS, event);
    else logAdding(event);
    editEvent(event);
  }

  function chooseCategories(event: Row) {
    if (event.id) pickCategories(event.id, event as EventRecord, currentHomeId(getState()) ?? '');
  }

  function openCardScreen(event: Row) {
    // Without an id the folder's screen would make a new folder.
    if (!event.card) return;
    log(ACTIONS.OPEN_CARD_FROM_TIMELINE, event);
    HapticFeedback.trigger('impactLight');
    navigate(RouteNames.CARD, { id: event.card, title: event.cardTitle });
  }

  return { addEvent, editEvent, pressEvent, chooseCategories, openCardScreen };
}

export type EventActions = ReturnType<typeof eventActions>;
