import { SelectorButton } from '@/ui/buttons/SelectorButton';
import { usePopup } from '@/ui/popups/context';
import { Page, Section } from '../Page';
import { popupExamples } from '../popupExamples';
import { useResult } from '../useResult';

export const title = 'Popups';

export default function Popups({ isModal = false }) {
  const { showOverlay, showModalScreen, hideModalScreen } = usePopup();
  const { tell, result } = useResult();
  const groups = popupExamples(tell);
  const present = () => showModalScreen({ renderModalScreen: () => <Popups isModal /> });

  return (
    <>
      {result}
      <Page>
        <Section title="Modal screen" row>
          <SelectorButton
            title={isModal ? 'Leave' : 'Present'}
            onPress={isModal ? hideModalScreen : present}
          />
        </Section>
        {Object.entries(groups).map(([group, examples]) => (
          <Section key={group} title={group} row>
            {Object.entries(examples).map(([name, options]) => (
              <SelectorButton key={name} title={name} onPress={() => showOverlay(options)} />
            ))}
          </Section>
        ))}
      </Page>
    </>
  );
}
