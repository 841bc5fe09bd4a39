import { addItem } from '@/capture/upload/adds';
import { PionTypes } from '@/core/constants/pions';
import { withProps } from '@/core/withProps';
import type { NewPion } from '@/data/pions/actions';
import type { Payload } from '@/data/records';

type Asked = { cardId?: string | null; type?: string };

/** Nobody waits for these. A failure stays in the store. */
const create = (item: NewPion) => void addItem(item).catch(() => {});

function createPlateWithTitle({ cardId, title, type = PionTypes.TYPE_PLATE }: Asked & { title: string }) {
  create({ cardId, type, payload: { title } });
}

function createReceipt({ cardId, files, type = PionTypes.RECEIPT }: Asked & { files: string[] }) {
  create({ cardId, type, payload: { files } });
}

function createReceiptWithTitle({
  cardId,
  payload,
  title,
  type = PionTypes.RECEIPT,
}: Asked & { title: string; payload?: Payload }) {
  create({ cardId, type, payload: { ...payload, title } });
}

const plates = { createPlateWithTitle };
const receipts = { createReceipt, createReceiptWithTitle };
export type PlateCreation = typeof plates;
export type ReceiptCreation = typeof receipts;

/** Gives a component the ways to make a type plate, and a receipt, that has no pictures yet. */
export const withTypePlateCreation = withProps(plates);
export const withReceiptCreation = withProps(receipts);
