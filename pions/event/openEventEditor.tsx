import { showFormNotSavedAlert } from '@/core/alerts/alerts';
import { getPopup } from '@/ui/popups/context';
import type { Draft } from './parts/form';
import { TimelinePionScreen, type TimelinePionScreenProps } from './TimelinePionScreen';

let openings = 0;

/** Shows the editor over the app. Each opening has a form of its own, also when it takes the place of another. */
export function openEventEditor(props: Omit<TimelinePionScreenProps, 'onNotSaved'>) {
  const key = ++openings;
  const onNotSaved = (error: unknown, draft: Draft) =>
    showFormNotSavedAlert(error, () => openEventEditor({ ...props, openEndDatePicker: false, draft }));
  getPopup().showModalScreen({
    renderModalScreen: () => <TimelinePionScreen key={key} {...props} onNotSaved={onNotSaved} />,
  });
}
