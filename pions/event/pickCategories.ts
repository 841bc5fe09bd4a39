/*
 * Lets the categories of a stored event be changed outside its editor, with edits not yet saved
 * laid over the stored values.
 */
import { EVENTS } from '@/core/analytics/events';
import { editsOf } from '@/ui/forms/edits';
import { getPopup } from '@/ui/popups/context';
import { categoryPicker } from './categories';
import { formOf, saveEvent } from './eventEdits';
import type { EventRecord } from './eventRecord';
import type { EventForm } from './parts/form';

/** Opens the popup of categories for a stored event of this home, and saves what is chosen there. */
export function pickCategories(id: string, event: EventRecord, homeId: string) {
  const edits = editsOf<EventForm>(id);
  const stored = formOf(event);
  const shown = { ...stored, ...edits.getShown() };
  const onClose = (eventTypes: string[]) => {
    // `shown` goes along as the state that the choice was made from, since the picker displayed
    // that and not the bare stored event.
    edits.change({ eventTypes }, shown);
    const openAgain = () => pickCategories(id, event, homeId);
    if (edits.isUnsaved) void saveEvent({ edits, stored, homeId, openAgain });
  };
  const eventType = EVENTS.TIMELINE_CATEGORY_PICKER_ACTION;
  getPopup().showOverlay(categoryPicker({ selected: shown.eventTypes, eventType, onClose }));
}
