/*
 * Asks for one position per press, and reports first the asking and then the answer.
 */
import { getCurrentPosition } from '@/platform/system/location';
import { RoundedButton } from '@/ui/buttons/RoundedButton';
import { Page, Section } from '../Page';
import { useResult } from '../useResult';

export const title = 'Location';

/**
 * Times are in milliseconds; the section title repeats the 12 seconds, so change both.
 */
const REQUEST = {
  rationale: { title: 'Where are you?', message: 'To try this page.', buttonPositive: 'Ok' },
  timeout: 12_000,
  maximumAge: 10_000,
};

export default function LocationPage() {
  const { tell, result } = useResult();
  const locate = () => {
    tell('asking')();
    // Spreads the bare values in key order, without their names.
    getCurrentPosition(REQUEST).then((position) => tell('position')(...Object.values(position)));
  };
  return (
    <Page>
      <Section title="One position, within 12 seconds">
        <RoundedButton title="Find me" onPress={locate} />
      </Section>
      {result}
    </Page>
  );
}
