// What one person may send without holding up the others; waiting.ts times it.
import { disguisedDrawing, heic, pdf, photographedReceipt, plain, tiff } from '../test/samples.ts';
import { asking, mayBeRefused, upload } from './client.ts';
import { makeUpHome } from './home.ts';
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
  ...[true, false].map(
    (alone): Load => ({
      what: `an account with 100,000 items in a home ${alone ? 'of its own' : 'that stays'} is deleted`,
      async prepare({ url, services }) {
        const { db, jobs } = services;
        const { token, homeId, userId } = db.transaction(() => makeUpHome(services, 10_000));
        if (alone) db.run('DELETE FROM home_members WHERE home_id = ? AND user_id <> ?', homeId, userId);
        const ask = asking({ url, token }, 'DeleteUser', { id: userId });
        return () => ask().then(() => jobs.settled());
      },
    }),
  ),
  {
    what: '20 receipts and 20 long documents are read',
    async prepare(sender) {
      const page = 'The filter is to be rinsed every month.\n'.repeat(50);
      const manual = await pdf(...Array(60).fill(page));
      const sideways = await photographedReceipt(90);
      const add = async (type: string, content: Uint8Array) => {
        const { id } = await upload(sender, [Buffer.from(content)]);
        const payload = type === 'pdf' ? { file: id } : { files: [id] };
        return asking(sender, 'CreatePion', { cardId: sender.fullFolder, type, payload })();
      };
      return async () => {
        await atOnce(20, () => Promise.all([add('receipt', sideways), add('pdf', manual)]))();
        await sender.services.jobs.settled();
      };
    },
  },
];
