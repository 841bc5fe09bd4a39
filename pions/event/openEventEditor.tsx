import { toPlain } from '@/core/immutable';
import { LOCAL_ID_PREFIX, makeUID } from '@/core/localIds';
import { currentHomeId } from '@/core/session/selectors';
import { getState } from '@/core/store/storeRef';
import type { ImmutablePion } from '@/data/records';
import { getPopup } from '@/ui/popups/context';
import type { EventRecord } from './eventRecord';
import { TimelinePionScreen, type TimelinePionScreenProps } from './TimelinePionScreen';

type Given = Omit<TimelinePionScreenProps, 'id' | 'homeId' | 'event' | 'openAgain'> & {
  /** None for a new event. */
  pion?: EventRecord | ImmutablePion | null;
};

/** A home has one event of a placeholder's type, also while that is still being made. */
const newId = ({ eventTypes }: EventRecord, homeId: string) =>
  eventTypes ? `${LOCAL_ID_PREFIX}${eventTypes}-${homeId}` : makeUID();

/** Shows the editor over the app. */
export function openEventEditor({ pion, ...props }: Given) {
  const event = (toPlain(pion) ?? {}) as EventRecord;
  const homeId = event.home ?? currentHomeId(getState()) ?? '';
  const show = (id: string, openEndDatePicker?: boolean) =>
    getPopup().showModalScreen({
      renderModalScreen: () => (
        <TimelinePionScreen
          // An event that takes the place of another has a form of its own.
          key={id}
          {...props}
          {...{ id, homeId, event, openEndDatePicker }}
          openAgain={show}
        />
      ),
    });
  show(event.id ?? newId(event, homeId), props.openEndDatePicker);
}
