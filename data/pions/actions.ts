import type { List } from 'immutable';
import { withoutPayload } from '@/core/actions/creators';
import { createActionCreator } from '@/core/actions/toolkit';
import { EMPTY_ARRAY } from '@/core/constants/empty';
import type { ImageFile, ImmutablePion, Payload, Pion, RecognizedImageType } from '../records';
import { PionsActionTypes as Types } from './actionTypes';

type Id = string;
/** The pion's folder; null or absent for one that lies in none. */
type CardId = Id | null | undefined;

/** Sent to the server as they stand, with whatever else their caller put in. */
export type NewPion = {
  cardId?: CardId;
  home?: Id | null;
  type: string;
  autoCreated?: boolean;
  payload?: Payload;
  [variable: string]: unknown;
};
export type PionEdit = {
  id: Id;
  cardId?: CardId;
  type?: string;
  payload?: Payload;
  /** What these fields of the payload said before. The server then joins the edit with what others have written. */
  replaces?: Payload;
  [variable: string]: unknown;
};
export type DeletedPion = { id: Id; cardId?: CardId; type?: string; deletedFromActivity?: boolean };
export type PionOfCard = { id: Id; cardId: Id };
type CardTask = { card: Id; type: string; payload?: Payload };

export type TypePlateContent = Partial<
  Record<'brand' | 'model' | 'variantNumber' | 'serialNumber' | 'factoryDate', string | null>
> & {
  /** The server is still reading the picture. */
  isPending?: boolean | null;
};
export type DetectedModel = { model: string; confidence?: number };

const withPayload =
  <Fields>(type: string) =>
  (payload: Fields) => ({ type, payload });
const withError = (type: string) => withPayload<{ error: unknown }>(type);

export const pion = {
  fetch: withPayload<{ id: Id }>(Types.PION.FETCH),
  success: withPayload<{ pion: Pion }>(Types.PION.SUCCESS),
  /** Names the pion: the screen of another one must not take the failure for its own. */
  error: withPayload<{ error: unknown; id?: Id }>(Types.PION.ERROR),
  reset: withoutPayload(Types.PION.RESET),
};

export const createPion = {
  /** The request id comes back with the outcome, so that a caller knows its own pion among others. */
  fetch: (newPion: NewPion, requestId?: Id) => ({
    type: Types.CREATE_PION.FETCH,
    payload: { pion: newPion, requestId },
  }),
  success: withPayload<{ createdPion: Pion; requestId?: Id }>(Types.CREATE_PION.SUCCESS),
  error: withPayload<{ error: unknown; requestId?: Id }>(Types.CREATE_PION.ERROR),
  reset: withoutPayload(Types.CREATE_PION.RESET),
};

/** The tiles of a folder that suggest something to do. */
export const actionPions = {
  fetch: withPayload<{ card: Id }>(Types.ACTION_PIONS.FETCH),
  success: withPayload<{ actionPions: Pion[]; card: Id }>(Types.ACTION_PIONS.SUCCESS),
  delete: withPayload<PionOfCard>(Types.ACTION_PIONS.DELETE),
  error: withError(Types.ACTION_PIONS.ERROR),
  reset: withoutPayload(Types.ACTION_PIONS.RESET),
};

export const tipPions = {
  fetch: ({ card, showNotification = false }: { card: Id; showNotification?: boolean }) => ({
    type: Types.TIP_PIONS.FETCH,
    payload: { card, showNotification },
  }),
  success: withPayload<{ cardTipPions: Pion[]; card: Id }>(Types.TIP_PIONS.SUCCESS),
  delete: withPayload<PionOfCard>(Types.TIP_PIONS.DELETE),
  error: withError(Types.TIP_PIONS.ERROR),
  /** Marks a tip as read. */
  updateViewStatus: withPayload<PionOfCard>(Types.TIP_PIONS.UPDATE_VIEW_STATUS),
};

/** Something that the people behind the service look up; it stands in the folder as a pending pion. */
export const createCardTask = {
  fetch: withPayload<CardTask>(Types.CREATE_CARD_TASK.FETCH),
  success: withPayload<{ createdCardTask: Pion }>(Types.CREATE_CARD_TASK.SUCCESS),
  error: withError(Types.CREATE_CARD_TASK.ERROR),
  reset: withoutPayload(Types.CREATE_CARD_TASK.RESET),
};

export const deleteCardTask = {
  fetch: withPayload<{ pendingPionId: Id; cardId: Id; type: string }>(Types.DELETE_CARD_TASK.FETCH),
  success: withoutPayload(Types.DELETE_CARD_TASK.SUCCESS),
  error: withError(Types.DELETE_CARD_TASK.ERROR),
  reset: withoutPayload(Types.DELETE_CARD_TASK.RESET),
};

export const updatePion = {
  /**
   * Another `cardId` moves the pion. The tab is named when the edit was made in the activity feed. `anew` is the whole pion,
   * should it be gone when an ended app's edit is sent.
   */
  fetch: (edit: PionEdit, updatedInActivityTab?: string | null, requestId?: Id, anew?: NewPion) => ({
    type: Types.UPDATE_PION.FETCH,
    payload: { pion: edit, updatedInActivityTab, requestId, anew },
  }),
  success: withPayload<{ updatedPion: Pion; requestId?: Id }>(Types.UPDATE_PION.SUCCESS),
  error: withPayload<{ error: unknown; requestId?: Id }>(Types.UPDATE_PION.ERROR),
  reset: withoutPayload(Types.UPDATE_PION.RESET),
};

export const deletePion = {
  fetch: withPayload<DeletedPion>(Types.DELETE_PION.FETCH),
  success: withPayload<{ id: Id }>(Types.DELETE_PION.SUCCESS),
  /** Names the pion, so that its row can open again. */
  error: withPayload<{ error: unknown; id?: Id }>(Types.DELETE_PION.ERROR),
  reset: withoutPayload(Types.DELETE_PION.RESET),
};

/** Deletes one by one what the server had added for a product that is gone. */
export const deleteSystemPions = ({
  pions = EMPTY_ARRAY,
}: {
  pions?: List<ImmutablePion> | readonly ImmutablePion[];
}) => ({
  type: Types.DELETE_SYSTEM_PIONS,
  payload: { pions },
});

export const selectorBar = {
  show: withPayload<{ id: Id }>(Types.SELECTOR_BAR.SHOW),
  hide: withoutPayload(Types.SELECTOR_BAR.HIDE),
};

/** Hides the item's row in every list. It opens again when the item cannot be deleted. */
export const foldRow = withPayload<{ id: Id }>(Types.FOLD_ROW);

export const editingTitle = {
  start: withPayload<{ id: Id }>(Types.EDITING_TITLE.START),
  finish: withPayload<{ id: Id }>(Types.EDITING_TITLE.FINISH),
};

/** The server looks for a manual. This one request carries its fields beside `type`, not in a payload record. */
export const findAndCreatePdfPion = {
  fetch: ({ card, type, payload }: { card: Id; type: string; payload?: Payload }) => ({
    type: Types.FIND_AND_CREATE_PDF_PION.FETCH,
    pionType: type,
    card,
    payload,
  }),
  success: (_answer?: unknown) => ({ type: Types.FIND_AND_CREATE_PDF_PION.SUCCESS, payload: {} }),
  error: withError(Types.FIND_AND_CREATE_PDF_PION.ERROR),
  reset: withoutPayload(Types.FIND_AND_CREATE_PDF_PION.RESET),
};

// What the server reads off an uploaded picture. The picture is named by its remote key, which comes back as `id`.

export const recognizeTypePlate = {
  fetch: withPayload<{ remoteKey: string }>(Types.RECOGNIZE_TYPE_PLATE.FETCH),
  success: withPayload<{ data: RecognizedImageType | null; id: string }>(Types.RECOGNIZE_TYPE_PLATE.SUCCESS),
  error: withError(Types.RECOGNIZE_TYPE_PLATE.ERROR),
  reset: withoutPayload(Types.RECOGNIZE_TYPE_PLATE.RESET),
};

export const detectBrand = {
  fetch: withPayload<{ remoteKey: string }>(Types.DETECT_BRAND.FETCH),
  success: withPayload<{ detectBrand: string | null; id: string }>(Types.DETECT_BRAND.SUCCESS),
  error: withError(Types.DETECT_BRAND.ERROR),
  reset: withoutPayload(Types.DETECT_BRAND.RESET),
};

export const detectModel = {
  fetch: withPayload<{ remoteKey: string; brand: string }>(Types.DETECT_MODEL.FETCH),
  success: withPayload<{ detectModel: DetectedModel[] | null; id: string }>(Types.DETECT_MODEL.SUCCESS),
  error: withError(Types.DETECT_MODEL.ERROR),
  reset: withoutPayload(Types.DETECT_MODEL.RESET),
};

export const detectProductType = {
  fetch: withPayload<{ brand: string; model: string; remoteKey: string }>(Types.DETECT_PRODUCT_TYPE.FETCH),
  success: withPayload<{ detectProductType: string | null; id: string }>(Types.DETECT_PRODUCT_TYPE.SUCCESS),
  error: withError(Types.DETECT_PRODUCT_TYPE.ERROR),
  reset: withoutPayload(Types.DETECT_PRODUCT_TYPE.RESET),
};

export const detectTypePlateContent = {
  fetch: withPayload<{ remoteKey: string }>(Types.DETECT_TYPE_PLATE_CONTENT.FETCH),
  success: withPayload<{ typePlateContent: TypePlateContent | null; id: string }>(
    Types.DETECT_TYPE_PLATE_CONTENT.SUCCESS,
  ),
  error: withError(Types.DETECT_TYPE_PLATE_CONTENT.ERROR),
};

/** Turns a pion into one of another kind, or calls that off. It counts as converting until success or error. */
export const convertPion = {
  fetch: (edit: PionEdit, updatedInActivityTab?: string | null) => ({
    type: Types.CONVERT_PION.FETCH,
    payload: { pion: edit, updatedInActivityTab },
  }),
  success: withPayload<{ convertedPion: Pion }>(Types.CONVERT_PION.SUCCESS),
  error: withPayload<{ error: unknown; pionId?: Id }>(Types.CONVERT_PION.ERROR),
  resetViewStatus: (id: Id) => ({ type: Types.CONVERT_PION.RESET_VIEW_STATUS, id }),
};

export const updateFileRotation = {
  fetch: withPayload<{ cardId: CardId; pion: ImmutablePion; fileId: Id }>(Types.IMAGE_ROTATION.FETCH),
  success: withPayload<{ cardId: Id; pionId: Id; fileId: Id; rotateImage: ImageFile }>(
    Types.IMAGE_ROTATION.SUCCESS,
  ),
  error: withError(Types.IMAGE_ROTATION.ERROR),
};

const family = createActionCreator('PIONS');
const ofPion = ({ id }: { id: Id }) => ({ id });

export const TOGGLE_EXPANDED = family(Types.TOGGLE_EXPANDED, ofPion);
export const TOGGLE_JUST_CREATED = family(Types.TOGGLE_JUST_CREATED, ofPion);

/** `id` is the folder's. Says whether its tiles of one type are dismissed. */
export const TOGGLE_ACTION_PION = family(
  Types.TOGGLE_ACTION_PION,
  (tiles: { id: Id; actionPionType: string; dismiss: boolean }) => tiles,
);
