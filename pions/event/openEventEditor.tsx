import { getPopup } from '@/ui/popups/context';
import { TimelinePionScreen, type TimelinePionScreenProps } from './TimelinePionScreen';

let openings = 0;

/** Shows the editor over the app. Each opening has a form of its own, also when it takes the place of another. */
export function openEventEditor(props: TimelinePionScreenProps) {
  const key = ++openings;
  getPopup().showModalScreen({ renderModalScreen: () => <TimelinePionScreen key={key} {...props} /> });
}
