/*
 * Makes, edits, moves and deletes what lies in folders, through the same functions that the
 * screens use. Notes, products, events and receipts share one pattern: take what is stored, lay
 * unsaved edits over it, type on top, and get a function that saves. Deeds that return this
 * function leave a gap between typing and saving, in which other changes can arrive; new products
 * and events are saved at once. Pictures are drawn here, so that sight.ts can tell from their
 * colour or width which step made them.
 */
import sharp from 'sharp';
import { moveWithin } from '@/cards/pions/parts/moveWithin';
import { toPlain } from '@/core/immutable';
import { makeUID } from '@/core/localIds';
import { movePion } from '@/data/cards/actions';
import { getInfoPionsByCard, getPionsByCard } from '@/data/cards/pionSelectors';
import { getCardById } from '@/data/cards/selectors';
import { deleteHomeImage } from '@/data/homes/actions';
import { getHomeImagesJS } from '@/data/homes/selectors';
import { findPion } from '@/data/pions/findPion';
import type { ImmutablePion, Pion } from '@/data/records';
import type { EventRecord } from '@/pions/event/eventRecord';
import type { EventForm } from '@/pions/event/parts/form';
import { type Note, noteOf } from '@/pions/kinds/note/noteText';
import { readNoteRows } from '@/pions/richText/noteRows';
import { textsOf } from '@/screens/recognition/brand/productFields';
import type { ProductForm } from '@/screens/recognition/brand/productForm';
import { getValuesFromPayload, type ReceiptValues } from '@/screens/recognition/receipt/parts/receiptFields';
import type { Device } from './device';
import { COLOR_STEP, LEAST_WIDTH } from './sight';
import type { Deed } from './things';

const itemOn = ({ state }: Device, id: string) => {
  // The screens' functions take the immutable record, while the deeds read its fields from the
  // plain one. An unknown id gives no pair, which the callers test for.
  const pion = findPion(state, id);
  return pion && { pion, plain: toPlain(pion) as Pion };
};

/** The note's screen is opened, something is typed, and it is left. */
function write(
  device: Device,
  place: { cardId?: string | null },
  type: (shown: Note) => Partial<Note>,
  pion?: ImmutablePion,
) {
  // The same place serves for opening and closing. Without a pion the id is undefined, and the
  // note is a new one.
  const where = { ...place, homeId: device.homeId };
  const saving = device.screens.NoteSaving.open(pion?.get('id'), where);
  // Unsaved edits win over the stored note, so typing goes on from what the person would see.
  const { title, text } = { ...noteOf(pion), ...saving.edits.getShown() };
  const shown = { title, text: { ...text, richContent: readNoteRows(text) } };
  // Closing gets the typed note and, beside it, the note as it was shown. Both rest on what was
  // read at opening, even if the record has changed since.
  return () => saving.close({ ...shown, ...type(shown) }, shown, where);
}

const textOf = (content: string) => ({ content, richContent: readNoteRows({ content }), files: [] });

/** The same for the screen of a product. */
function typeInProduct(
  device: Device,
  id: string,
  place: { cardId?: string | null },
  type: (shown: ProductForm) => Partial<ProductForm>,
  pion?: ImmutablePion,
) {
  const { editsOf, productSender, saveForm } = device.screens;
  // Edits are looked up by the product's id. If "a" is stored and "a b" is still unsaved, typing
  // "c" must start from "a b", or the "b" would be lost.
  const edits = editsOf<ProductForm>(id);
  const stored = textsOf(pion);
  // The typing is recorded now, before the save is called, and is measured against the stored
  // texts.
  edits.change(type({ ...stored, ...edits.getShown() }), stored);
  // It hands itself to saveForm so that the same save can be run again. That send is declared one
  // line below does no harm, as it is read only when save is called, and by then it is set.
  const save = (): Promise<unknown> => saveForm(edits, send, save);
  // Answers with the texts read at opening, not with what the state holds at the time of saving.
  const send = productSender({ edits, stored: () => stored, place });
  return save;
}

/** The event's editor is opened, something is typed, and it is left. */
function editEvent(
  device: Device,
  id: string,
  type: (shown: EventForm) => Partial<EventForm>,
  record: EventRecord,
  cardId?: string,
) {
  const { editsOf, formOf, saveEvent } = device.screens;
  const edits = editsOf<EventForm>(id);
  // For a new event the record is empty, and cardId tells the form its folder.
  const stored = formOf(record, cardId);
  edits.change(type({ ...stored, ...edits.getShown() }), stored);
  // Where the screen would be opened again, the save is simply run again with the same edits.
  const save = (): Promise<unknown> => saveEvent({ edits, stored, homeId: device.homeId, openAgain: save });
  return save;
}

/**
 * The trim matters for an empty description, which would otherwise begin with a space.
 */
const addToDescription =
  (word: string) =>
  ({ description }: { description: string }) => ({ description: `${description} ${word}`.trim() });

/**
 * Pictures are not among these: they are no records of their own here, and have a separate deed
 * for deletion.
 */
const ITEMS = ['note', 'product', 'event', 'receipt', 'link', 'album'] as const;
/**
 * Left out of the renaming by title; an event has its own deed for that, which goes through its
 * editor.
 */
const UNTITLED = ['album', 'event'];

/** The picture of a step. Its colour and its width tell which. */
export async function takePicture(device: Device, word: string) {
  // The word must end in the step's number, as the colour, the width and the file's name are all
  // worked out from it.
  const step = Number(word.match(/\d+$/)?.[0]);
  // Step 5 gives a red of 40 and a width of 105, from which stepOf in sight.ts gets back 40 / 8 =
  // 5 or 105 - 100 = 5. Red stays within 255 up to step 31.
  const background = { r: step * COLOR_STEP, g: 0, b: 0 };
  const image = { create: { width: LEAST_WIDTH + step, height: 4, channels: 3 as const, background } };
  const name = `${step}.png`;
  // The file has to be on the device before its path is given out.
  device.files.set(name, new Uint8Array(await sharp(image).png().toBuffer()));
  return { path: `/${name}`, name, mime: 'image/png' };
}

const upload = async (device: Device, place: { cardId: string; pionId?: string }, word: string) =>
  device.screens.uploadAssociate({ ...place, images: [await takePicture(device, word)] });

const EVENT_DATES = {
  useBothDates: false,
  startDate: null,
  endDate: '2024-03-05',
  timeGranularity: 'date',
} as const;

export const ITEM_DEEDS: Deed[] = [
  {
    name: 'writes a note into the folder',
    to: ['folder'],
    makes: 'note',
    act: (device, cardId, title: string) => write(device, { cardId }, () => ({ title, text: textOf(title) })),
  },
  {
    name: 'adds a product to the folder',
    to: ['folder'],
    makes: 'product',
    act(device, cardId, title: string) {
      // The second call saves at once. A new product has no id yet, so its edits are kept under a
      // fresh one.
      return typeInProduct(device, makeUID(), { cardId }, () => ({ brand: title }))();
    },
  },
  {
    name: 'adds an event to the folder',
    to: ['folder'],
    makes: 'event',
    act(device, cardId, eventTitle: string) {
      return editEvent(device, makeUID(), () => ({ eventTitle, dates: EVENT_DATES }), {}, cardId)();
    },
  },
  {
    name: 'adds a link to the folder',
    to: ['folder'],
    makes: 'link',
    act: (device, cardId, url: string) => device.screens.createUrl({ cardId, type: 'url', url }),
  },
  {
    name: 'adds a photo to the folder',
    to: ['folder'],
    makes: 'picture',
    act: (device, cardId, word: string) => upload(device, { cardId }, word),
  },
  {
    name: 'adds a photo to the album',
    to: ['album'],
    makes: 'picture',
    act(device, pionId, word: string) {
      const cardId = itemOn(device, pionId)?.plain.card;
      // An upload into an album names the album's folder too, so an album without one is passed
      // over.
      return cardId ? upload(device, { cardId, pionId }, word) : false;
    },
  },
  {
    name: 'renames the item',
    to: ITEMS.filter((kind) => !UNTITLED.includes(kind)),
    field: 'title',
    act(device, id, title: string) {
      const item = itemOn(device, id);
      const { savePion, saveNoteTitle } = device.screens;
      // A note's title has its own way of saving; the other kinds go through savePion.
      const save = item?.plain.type === 'note' ? saveNoteTitle : savePion;
      return item ? save(item.pion, { title }) : false;
    },
  },
  {
    name: 'writes in the note',
    to: ['note'],
    writes: 'text',
    weight: 3,
    act(device, id, word: string) {
      const note = itemOn(device, id);
      // The rich content is built anew from the longer text, so that the two agree.
      const addWord = ({ text }: Note) => ({ text: textOf(`${text.content} ${word}`) });
      return note ? write(device, { cardId: note.plain.card }, addWord, note.pion) : false;
    },
  },
  {
    name: 'writes in the other info of the product',
    to: ['product'],
    writes: 'info',
    weight: 2,
    act(device, id, word: string) {
      const item = itemOn(device, id);
      const addWord = ({ productInfo }: ProductForm) => ({ productInfo: `${productInfo} ${word}`.trim() });
      return item ? typeInProduct(device, id, { cardId: item.plain.card }, addWord, item.pion) : false;
    },
  },
  ...(['model', 'serial'] as const).map(
    (field): Deed => ({
      name: `types the ${field} of the product`,
      to: ['product'],
      field,
      act(device, id, text: string) {
        const item = itemOn(device, id);
        if (!item) return false;
        return typeInProduct(device, id, { cardId: item.plain.card }, () => ({ [field]: text }), item.pion);
      },
    }),
  ),
  {
    name: 'types the title of the event',
    to: ['event'],
    field: 'title',
    act(device, id, eventTitle: string) {
      // Undefined when the event is not in this device's state; the cast does not check that.
      const record = itemOn(device, id)?.plain as EventRecord | undefined;
      return record ? editEvent(device, id, () => ({ eventTitle }), record) : false;
    },
  },
  {
    name: 'writes in the description of the event',
    to: ['event'],
    writes: 'description',
    weight: 3,
    act(device, id, word: string) {
      const record = itemOn(device, id)?.plain as EventRecord | undefined;
      return record ? editEvent(device, id, addToDescription(word), record) : false;
    },
  },
  {
    name: 'writes in the description of the receipt',
    to: ['receipt'],
    writes: 'description',
    weight: 3,
    act(device, id, word: string) {
      const pion = itemOn(device, id)?.pion;
      if (!pion) return false;
      const { editsOf, receiptSender, saveForm } = device.screens;
      const edits = editsOf<ReceiptValues>(id);
      const stored = getValuesFromPayload(pion);
      // As with a product, the word is added to the unsaved description if there is one, and
      // recorded before the save is returned.
      edits.change(addToDescription(word)({ ...stored, ...edits.getShown() }), stored);
      const save = (): Promise<unknown> => saveForm(edits, receiptSender(edits), save);
      return save;
    },
  },
  {
    name: 'moves to another folder the item',
    to: ITEMS,
    field: 'place',
    value: (_, __, other) => other('folder'),
    act(device, id, cardId: string) {
      const item = itemOn(device, id)?.plain;
      // A move into the folder where the item already lies returns false and sends nothing.
      return item && item.card !== cardId ? device.screens.movePion({ cardId, pionIds: [id] }) : false;
    },
  },
  ...(['UP', 'DOWN'] as const).map(
    (direction): Deed => ({
      name: `moves ${direction.toLowerCase()} in its folder the item`,
      to: ITEMS,
      act(device, id) {
        const folder = getCardById(device.state, itemOn(device, id)?.plain.card);
        if (!folder) return false;
        const { state } = device;
        // The place is worked out from the folder as this device sees it now; where moveWithin
        // finds no move, nothing is sent.
        const move = moveWithin(
          getPionsByCard(state, folder),
          getInfoPionsByCard(state, folder),
          id,
          direction,
        );
        return move ? device.dispatch(movePion.fetch({ cardId: folder.get('id'), ...move })) : false;
      },
    }),
  ),
  {
    name: 'deletes the item',
    to: ITEMS,
    field: 'place',
    deletes: true,
    weight: 0.5,
    act(device, id) {
      const item = itemOn(device, id)?.plain;
      return item ? device.screens.deleteItem({ id, cardId: item.card, type: item.type }) : false;
    },
  },
  {
    name: 'deletes the photo',
    to: ['picture'],
    field: 'place',
    deletes: true,
    act(device, fileId) {
      const { sight, homeId } = device;
      // In the sight, a picture's place is the id of the item or of the home that holds it. An
      // item is looked for first; a home's id finds none, and the search goes on among the home's
      // pictures.
      const place = `${sight[fileId]?.place ?? ''}`;
      const album = itemOn(device, place);
      if (album) return device.screens.deletePhoto(album.pion, fileId);
      const image = getHomeImagesJS(device.state, homeId).find(({ id }) => id === fileId);
      return image ? device.dispatch(deleteHomeImage.fetch({ home: homeId, image })) : false;
    },
  },
];
