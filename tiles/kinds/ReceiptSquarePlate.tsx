/*
 * Makes the tile of a receipt. Its first file decides whether the square is empty, shows an upload
 * sign or draws the paper, and a press opens the receipt once it has pages.
 */
import { PionTypes } from '@/core/constants/pions';
import { getLocalizedDateString } from '@/core/dates/dates';
import { RouteNames } from '@/core/routeNames';
import type { Pion } from '@/data/records';
import { DOT_SYMBOL } from '@/pions/frame/pionTexts';
import { type TileBodyProps, tileOf } from '../frame/tileOf';
import { Paper, Uploading } from './parts/pictures';

type Receipt = Pion<'receipt'>;

function Body({ item: { files, pages }, size }: TileBodyProps<Receipt>) {
  // Either list may be missing. The first page is preferred, and until there is one the file
  // itself is drawn.
  const [file, page] = [files?.[0], pages?.[0]];
  if (!file) return null;
  return file.uploading ? <Uploading size={size} /> : <Paper size={size} file={page ?? file} page={page} />;
}

/** Where and when something was bought says more than when its receipt was filed. */
function captionOf({ title, payload, createdAt }: Receipt) {
  const purchasedAt = payload?.purchased_at;
  // With a vendor alone no dot is added. With neither part the join gives an empty string, and the
  // creation date is used.
  const purchase = [payload?.vendor, purchasedAt && getLocalizedDateString(purchasedAt, 'D MMMM YYYY')];
  return title || purchase.filter(Boolean).join(` ${DOT_SYMBOL} `) || getLocalizedDateString(createdAt);
}

export const ReceiptSquarePlate = tileOf<Receipt>({
  type: PionTypes.RECEIPT,
  name: 'ReceiptSquarePlate',
  caption: captionOf,
  Body,
  open: (item, { navigation, pion }) => {
    const file = item.files?.[0];
    // Stricter than `Body`: a file that is uploaded but has no pages is drawn, yet does not open.
    if (!file || file.uploading || !item.pages?.length) return;
    navigation.push(RouteNames.RECEIPT, {
      homeId: item.home,
      cardId: item.card,
      cardTitle: item.cardInfo?.title,
      pionId: item.id,
      pion,
    });
  },
});
