/*
 * Makes the tile of a PDF. The square stays empty without a file, shows an upload sign while the
 * file is on its way, and then draws it as paper.
 */
import { PionTypes } from '@/core/constants/pions';
import { getLocalizedDateString } from '@/core/dates/dates';
import { RouteNames } from '@/core/routeNames';
import type { Pion } from '@/data/records';
import { type TileBodyProps, tileOf } from '../frame/tileOf';
import { Paper, Uploading } from './parts/pictures';

type Document = Pion<'pdf'>;
/**
 * The payload is cast to this shape, not checked against it, so `page` may turn out undefined.
 */
type Thumbnails = { thumbnails?: { width?: number; height?: number }[] };

function Body({ item: { file }, size }: TileBodyProps<Document>) {
  if (!file) return null;
  if (file.uploading) return <Uploading size={size} />;
  return <Paper size={size} file={file} page={(file.payload as Thumbnails | undefined)?.thumbnails?.[0]} />;
}

export const DocumentSquarePlate = tileOf<Document>({
  type: PionTypes.PDF,
  name: 'PDFSquarePlate',
  caption: ({ title, documentName, createdAt }) => title || documentName || getLocalizedDateString(createdAt),
  Body,
  open: (item, { navigation, pion }) => {
    // In the states where `Body` draws no paper, a press does nothing.
    if (!item.file || item.file.uploading) return;
    const { id, card: cardId, type: pionType } = item;
    navigation.navigate(RouteNames.PDF, { cardId, id, pion, pionType });
  },
});
