import type { Context } from '../context.ts';
import type { PionRow } from '../db/rows.ts';
import type { Area, Operation } from '../operations.ts';
import { plain } from '../pions/products.ts';
import { ids, json } from '../related.ts';
import { brandIn, modelsIn, plateContent } from './parts/plate.ts';
import { plateText } from './parts/plateText.ts';
import type { Reading } from './parts/readPicture.ts';
import { readNow, readWords, startReading } from './words.ts';

/** What is answered while the picture is still being read. The app then asks again. */
const NOT_YET = { isPending: true };

/** A question about the text in a stored picture. Its `remoteKey` is its id. */
const aboutPicture = (answer: (reading: Reading) => unknown, notYet: unknown = null): Operation => ({
  access: { file: 'remoteKey' },
  async perform({ remoteKey }: { remoteKey?: string | null }, context) {
    const reading = await readNow(context, context.db.row('files', remoteKey));
    return reading ? answer(reading) : notYet;
  },
});

type Product = { brand?: string | null; model?: string | null };

/** No catalogue is asked: what is known of a product is what the person has said of it before, in any of their homes. */
function sameProduct({ db, access }: Context, { brand, model }: Product): PionRow[] {
  if (!plain(model)) return [];
  return db
    .all<PionRow>(
      `SELECT * FROM pions WHERE home_id IN (SELECT value FROM json_each(?)) AND type = 'brand'`,
      access.homes(),
    )
    .filter((pion) => plain(json(pion).brand) === plain(brand) && plain(json(pion).model) === plain(model));
}

export const recognition: Area = {
  operations: {
    'Query.recognizeTypePlate': aboutPicture(({ words }) => ({ detectedWords: words }), NOT_YET),
    'Query.detectTypePlateContent': aboutPicture((reading) => plateContent(plateText(reading)), NOT_YET),
    'Query.detectBrand': aboutPicture((reading) => brandIn(plateText(reading)) ?? ''),
    'Query.detectModel': aboutPicture((reading) => modelsIn(plateText(reading))),
    'Query.detectProductType': {
      access: 'session',
      resolve: (product: Product, context) =>
        sameProduct(context, product)
          .map((pion) => json(pion).productInfo)
          .find(Boolean) ?? '',
    },
    'Query.productPhotos': {
      access: 'session',
      resolve: (product: Product, context) =>
        context.db.all(
          'SELECT *, min(row) AS row FROM files WHERE pion_id IN (SELECT value FROM json_each(?)) GROUP BY md5',
          ids(sameProduct(context, product)),
        ),
    },
  },
  jobs: {
    readWords: { lane: 'pictures', run: readWords },
  },
  start: startReading,
};
