/*
 * Holds the GraphQL texts for reading, making, changing and deleting pions, for the tiles and
 * tasks of a folder, for reading pictures and for editing files. Each is typed by hand with the
 * shape of its answer, so a changed selection or alias needs its type changed along with it. The
 * shared field lists are pasted inside the braces of a selection, so they must hold plain
 * selections and not fragment definitions.
 */
import { type Document, gql } from '@/core/request/document';
import type { ImageFile, PDFFile, Pion, RecognizedImageType } from '../records';
import type { DetectedModel, TypePlateContent } from './actions';
import type { ARScene } from './kinds';
import { COMMON_FIELDS, NEW_PION_FIELDS, PION_FIELDS } from './pionFields';
import { PICTURE } from './tileFields';

/**
 * Fetching, creating and updating share this shape because the two mutations rename their result
 * to `pion`. Without the alias the result would lie under `createPion` or `updatePion`, and `pion`
 * would be undefined.
 */
type PionAnswer = Document<{ pion: Pion | null }>;

/**
 * GraphQL merges selections of the same field, so the `name` asked for at the end is added to
 * whatever else is selected of the photos.
 */
export const FetchPion: PionAnswer = gql`
  query FetchPion($id: ID) {
    pion(id: $id) {
      id type card home payload autoCreated createdAt
      cardInfo {
        id title placeholderImage placeholderImageSvg backgroundColor
        image { mediumUrl width height averageColor }
      }
      createdBy { id firstName image { smallUrl } role }
      ${PION_FIELDS}
      ... on PhotoPion { photos { name } }
    }
  }
`;

/**
 * The variables bear the names of the fields in `NewPion`. The folder is `cardId` there and
 * becomes the argument `card` only here.
 */
export const CreatePion: PionAnswer = gql`
  mutation CreatePion(
    $cardId: ID
    $cardTitle: String
    $home: ID
    $type: PionTypes
    $autoCreated: Boolean
    $payload: JSON
  ) {
    pion: createPion(
      home: $home, card: $cardId, cardTitle: $cardTitle, type: $type, payload: $payload,
      autoCreated: $autoCreated
    ) {
      ${COMMON_FIELDS} autoCreated
      ${NEW_PION_FIELDS}
    }
  }
`;

/**
 * A variable that is left out counts as an argument not given, which is not the same as null.
 * `PionSaver` relies on that when it drops the folder and the type from an edit. There is no
 * `home` here, so an update cannot name one.
 */
export const UpdatePion: PionAnswer = gql`
  mutation UpdatePion(
    $id: ID!
    $cardId: ID
    $cardTitle: String
    $type: String
    $payload: JSON
    $replaces: JSON
    $knownTexts: JSON
  ) {
    pion: updatePion(
      id: $id, card: $cardId, cardTitle: $cardTitle, type: $type,
      payload: $payload, replaces: $replaces, knownTexts: $knownTexts
    ) {
      ${COMMON_FIELDS}
      ${PION_FIELDS}
    }
  }
`;

/**
 * Takes several ids and answers with a list, in which single entries may be null, even when only
 * one pion is moved.
 */
export const MovePion: Document<{ movePionsToCard: (Pion | null)[] | null }> = gql`
  mutation MovePion($cardId: ID, $pionIds: [ID], $fromInbox: Boolean) {
    movePionsToCard(card: $cardId, ids: $pionIds, fromInbox: $fromInbox) {
      ${COMMON_FIELDS}
      ${PION_FIELDS}
    }
  }
`;

/** Gives the copies. */
export const CopyPions: Document<{ copyPionsToCard: (Pick<Pion, 'id' | 'type'> | null)[] | null }> = gql`
  mutation copyPionsToCard($cardId: ID, $pionIds: [ID]) {
    copyPionsToCard(card: $cardId, ids: $pionIds) { id type }
  }
`;

export const DeletePion: Document<{ pion: { id: string } | null }> = gql`
  mutation DeletePion($id: ID!) {
    pion: deletePion(id: $id) { id }
  }
`;

/**
 * Renamed to `actionPions`, the name under which the success action carries the list. The type
 * allows null here, but that action does not.
 */
export const CardActionPions: Document<{ actionPions: Pion[] | null }> = gql`
  query CardActionPions($card: ID!) {
    actionPions: cardActionPions(card: $card) {
      id type read owner card home createdBy { id firstName lastName email role } autoCreated confirmed order updatedAt
      ... on ActionPion { actionType payload url toScreen pionType pionId image { id url } }
    }
  }
`;

export const CardTipPions: Document<{ cardTipPions: Pion[] }> = gql`
  query CardTipPions($card: ID) {
    cardTipPions(card: $card) {
      id type read order owner card autoCreated confirmed createdBy { id firstName lastName email role }
      ... on TipPion {
        title content actionType url payload home
        intercom { subType value }
        image { id url tinyUrl smallUrl mediumUrl width height }
      }
    }
  }
`;

/**
 * The answer lies under `createCardTask`, while the success action calls it `createdCardTask`, so
 * it has to be renamed on the way.
 */
export const CreateCardTask: Document<{ createCardTask: Pion }> = gql`
  mutation CreateCardTask($card: ID, $type: CardTaskTypes, $payload: JSON) {
    createCardTask(card: $card, type: $type, payload: $payload) { id type confirmed card home payload }
  }
`;

/**
 * Only the id of the pending pion is sent. The folder and type that the fetch action also carries
 * have no variable here.
 */
export const DeleteCardTask: Document<{ deleteCardTask: { id: string } | null }> = gql`
  mutation DeleteCardTask($pendingPionId: ID) {
    deleteCardTask(pendingPionId: $pendingPionId) { id }
  }
`;

/**
 * It has no variable for `dismiss`, so the request itself cannot tell dismissing tiles from
 * bringing them back.
 */
export const SendDismissActionPionPushNotification: Document<{
  sendDismissActionPionPushNotification: boolean | null;
}> = gql`
  query SendDismissActionPionPushNotification($actionPionType: String, $cardId: ID) {
    sendDismissActionPionPushNotification(actionPionType: $actionPionType, cardId: $cardId)
  }
`;

export const DetectBrand: Document<{ detectBrand: string | null }> = gql`
  query DetectBrand($remoteKey: String) {
    detectBrand(remoteKey: $remoteKey)
  }
`;

/**
 * Needs a brand besides the picture, so a brand must be known first. The answer is a list of
 * candidates, not a single model.
 */
export const DetectModel: Document<{ detectModel: DetectedModel[] | null }> = gql`
  query DetectModel($remoteKey: String, $brand: String) {
    detectModel(remoteKey: $remoteKey, brand: $brand) { model confidence }
  }
`;

/**
 * Works from brand and model alone. The fetch action also has the picture's key, under which its
 * success action files the answer.
 */
export const DetectProductType: Document<{ detectProductType: string | null }> = gql`
  query DetectProductType($brand: String, $model: String) {
    detectProductType(brand: $brand, model: $model)
  }
`;

/**
 * With `isPending` the server is still reading, so missing words do not yet mean that the picture
 * has none. The success action carries this answer as `data`.
 */
export const RecognizeTypePlate: Document<{ typePlate: RecognizedImageType | null }> = gql`
  query RecognizeTypePlate($remoteKey: String) {
    typePlate: recognizeTypePlate(remoteKey: $remoteKey) { detectedWords isPending }
  }
`;

export const DetectTypePlateContent: Document<{ typePlateContent: TypePlateContent | null }> = gql`
  query DetectTypePlateContent($remoteKey: String) {
    typePlateContent: detectTypePlateContent(remoteKey: $remoteKey) {
      brand model variantNumber serialNumber factoryDate isPending
    }
  }
`;

/**
 * The id is that of the file, not of its pion. No angle can be given, so how far the picture turns
 * is up to the server.
 */
export const RotateImage: Document<{ rotateImage: ImageFile }> = gql`
  mutation rotateImage($id: ID!) {
    rotateImage(id: $id) { ${PICTURE} }
  }
`;

/**
 * The fetch action keeps the kind of pion in `pionType`, since `type` is the action's own there;
 * it has to be passed as `$type` here.
 */
export const FindAndCreatePDFPion: Document<{ pion: Pion }> = gql`
  mutation FindAndCreatePDFPion($card: ID, $type: PionTypes, $payload: JSON) {
    pion: findAndCreatePDFPion(card: $card, type: $type, payload: $payload) {
      id card type read autoCreated confirmed
      ... on PDFPion {
        title
        file { id pages url tinyUrl smallUrl annotations { caption description } }
      }
    }
  }
`;

/**
 * `updateFile` serves several kinds of file, so their own fields must be asked for inside a
 * fragment. Here even `id` is inside, so for a file of another kind the answer would be an empty
 * object.
 */
export const UpdateImageFile: Document<{ file: ImageFile | null }> = gql`
  mutation UpdateImageFile($id: ID, $caption: String, $description: String, $replaces: JSON) {
    file: updateFile(id: $id, caption: $caption, description: $description, replaces: $replaces) {
      ... on ImageFile { id caption description }
    }
  }
`;

/** The notes of a room lie in its map. */
export const UpdateFile: Document<{ file: Pick<ARScene, 'id' | 'notes'> | null }> = gql`
  mutation UpdateFile($id: ID, $notes: JSON, $replaces: JSON) {
    file: updateFile(id: $id, notes: $notes, replaces: $replaces) {
      id
      ... on ARSceneFile {
        notes {
          pointerAnchorId noteAnchorId caption description pointerAnchorColor order
          image { ${PICTURE} }
        }
      }
    }
  }
`;

export const UpdatePDFFile: Document<{ file: PDFFile | null }> = gql`
  mutation UpdatePDFFile($id: ID, $annotations: JSON, $replaces: JSON) {
    file: updateFile(id: $id, annotations: $annotations, replaces: $replaces) {
      ... on PDFFile {
        id pages
        annotations { page caption description bookmarked }
        url tinyUrl smallUrl
      }
    }
  }
`;
