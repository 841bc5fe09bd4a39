/*
 * Shows each vector animation in a row of five: one that runs in a loop, then four held at a fixed
 * progress, so that single moments can be compared.
 */
import { celebration } from '@/ui/animations/celebration';
import { checkMark } from '@/ui/animations/checkMark';
import { copying } from '@/ui/animations/copying';
import { pulse } from '@/ui/animations/pulse';
import { scanReceipt } from '@/ui/animations/scanReceipt';
import { shareDone } from '@/ui/animations/shareDone';
import { sharePreviews } from '@/ui/animations/sharePreviews';
import { VectorAnimation } from '@/ui/animations/VectorAnimation';
import { writing } from '@/ui/animations/writing';
import { Page, Section } from '../Page';

export const title = 'Animations';

/**
 * The shorthand keys serve as names; the share previews have none and are numbered from 0. `as
 * const` keeps each pair a tuple, so that name and source keep their own types.
 */
const animations = [
  ...Object.entries({ checkMark, celebration, copying, pulse, scanReceipt, shareDone, writing }),
  ...sharePreviews.map((source, index) => [`sharePreviews ${index}`, source] as const),
];
const SIZE = { width: 48, height: 48 };

export default function Animations() {
  // The progress values double as keys and must therefore differ.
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
