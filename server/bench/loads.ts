// What one person may send without holding up the others; waiting.ts times it.
import { plain } from '../test/samples.ts';
import { upload } from './client.ts';
import type { Load } from './waiting.ts';

const atOnce = (count: number, send: () => Promise<unknown>) => () =>
  Promise.all(Array.from({ length: count }, send));

export const LOADS: Load[] = [
  {
    what: 'two pictures of 100 million points are stored',
    async prepare(sender) {
      const picture = await plain('teal', 10_000, 10_000).png().toBuffer();
      return atOnce(2, () => upload(sender, [picture]));
    },
  },
];
