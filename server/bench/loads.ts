// What one person may send without holding up the others; waiting.ts times it.
import { disguisedDrawing, heic, plain, tiff } from '../test/samples.ts';
import { asking, mayBeRefused, upload } from './client.ts';
import { REQUEST_LOADS } from './requestLoads.ts';
import type { Load } from './waiting.ts';

const atOnce = (count: number, send: () => Promise<unknown>) => () =>
  Promise.all(Array.from({ length: count }, send));

export const LOADS: Load[] = [
  ...REQUEST_LOADS,
  {
    what: 'eight pictures of 100 million points are stored',
    async prepare(sender) {
      const picture = await plain('teal', 10_000, 10_000).png().toBuffer();
      return atOnce(8, () => upload(sender, [picture]));
    },
  },
  {
    what: 'four drawings pose as pictures',
    prepare: async (sender) => atOnce(4, () => mayBeRefused(upload(sender, [disguisedDrawing('    WEBP')]))),
  },
  {
    what: 'HEIC pictures and a TIFF of 50 pages are stored',
    async prepare(sender) {
      const files = [heic(), heic(), heic(), heic(), await tiff(...Array(50).fill('teal'))];
      return () => Promise.all(files.map((file) => upload(sender, [file])));
    },
  },
  {
    what: 'four large pictures are stored and 20 passwords tried',
    async prepare(sender) {
      const picture = await plain('teal', 10_000, 10_000).png().toBuffer();
      const signIn = asking(sender, 'LoginUser', { email: 'nobody@example.com', password: 'wrong' });
      const loads = [atOnce(4, () => upload(sender, [picture])), atOnce(20, () => mayBeRefused(signIn()))];
      return () => Promise.all(loads.map((load) => load()));
    },
  },
];
