import { celebration } from '@/ui/components/animations/celebration';
import { checkMark } from '@/ui/components/animations/checkMark';
import { copying } from '@/ui/components/animations/copying';
import { pulse } from '@/ui/components/animations/pulse';
import { scanReceipt } from '@/ui/components/animations/scanReceipt';
import { shareDone } from '@/ui/components/animations/shareDone';
import { sharePreviews } from '@/ui/components/animations/sharePreviews';
import { writing } from '@/ui/components/animations/writing';
import { VectorAnimation } from '@/ui/components/VectorAnimation';
import { Page, Section } from '../Page';

export const title = 'Animations';

const animations = [
  ...Object.entries({ checkMark, celebration, copying, pulse, scanReceipt, shareDone, writing }),
  ...sharePreviews.map((source, index) => [`sharePreviews ${index}`, source] as const),
];
const SIZE = { width: 48, height: 48 };

export default function Animations() {
  return (
    <Page>
      {animations.map(([name, source]) => (
        <Section key={name} title={name} row>
          <VectorAnimation loop source={source} style={SIZE} />
          {[0.3, 0.5, 0.8, 1].map((progress) => (
            <VectorAnimation key={progress} source={source} progress={progress} style={SIZE} />
          ))}
        </Section>
      ))}
    </Page>
  );
}
