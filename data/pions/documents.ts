import { type Document, gql } from '@/core/request/document';
import type { ImageFile, PDFFile, Pion, RecognizedImageType } from '../records';
import type { DetectedModel, TypePlateContent } from './actions';
import { SCENE } from './tileFields';

const CREATED_BY = 'createdBy { id firstName lastName email role }';
const ALL_SIZES = 'url tinyUrl smallUrl mediumUrl largeUrl';
const COMMON = `id type card home payload confirmed read createdAt updatedAt ${CREATED_BY} order`;

/** What a new pion can have, kind by kind. */
const NEW_PION_FIELDS = `
  ... on PhotoPion { title photos { id home ${ALL_SIZES} averageColor caption description } }
  ... on BrandPion { title brand model productInfo serial productPhoto { id smallUrl mediumUrl status } }
  ... on NotePion { title content richContent files { id } }
  ... on ARNotePion {
    title
    scene {
      id home size mime md5 name url
      notes {
        pointerAnchorId noteAnchorId caption description pointerAnchorColor order
        image { id url tinyUrl smallUrl mediumUrl averageColor }
      }
    }
  }
  ... on UrlPion { url title urlTitle preview favicon }
  ... on YouTubePion { url title description thumbnailUrl duration urlTitle uploadedBy }
  ... on ReceiptPion {
    title
    files {
      id
      ... on ImageFile { ${ALL_SIZES} width height }
      ... on PDFFile { url pages payload }
    }
    pages { id remoteKey ${ALL_SIZES} width height }
  }
  ... on TypePlatePion {
    title rotation aspectRatio caption
    photo { id remoteKey ${ALL_SIZES} width height }
  }
  ... on PDFPion {
    title documentName
    file {
      id name pages url tinyUrl smallUrl payload
      annotations { page caption description bookmarked }
    }
  }
  ... on TimelinePion {
    title eventTitle eventTypes timelineDescription: description
    startDate endDate timeGranularity showOnTimeline cardTitle
  }
`;

/** And what it has once the server has worked on it. */
const PION_FIELDS = `
  ${NEW_PION_FIELDS}
  ... on PhotoPion { source autoCreated }
  ... on BrandPion { productPhoto { caption description } }
  ... on NotePion { source autoCreated }
  ... on UrlPion { source autoCreated }
  ... on YouTubePion { file { id url mime size duration recordedDate mediumUrl } }
  ... on ReceiptPion { vendor source autoCreated }
  ... on PDFPion { source autoCreated file { mediumUrl largeUrl } }
`;

type PionAnswer = Document<{ pion: Pion | null }>;

export const FetchPion: PionAnswer = gql`
  query FetchPion($id: ID) {
    pion(id: $id) {
      id type card home payload autoCreated createdAt
      cardInfo {
        id title placeholderImage placeholderImageSvg backgroundColor
        image { mediumUrl width height averageColor }
      }
      createdBy { id firstName image { smallUrl } role }
      ... on PhotoPion { title source photos { id name home ${ALL_SIZES} caption description } }
      ... on BrandPion { title brand model productInfo productPhoto { smallUrl mediumUrl status } }
      ... on NotePion { title content richContent files { id } }
      ... on ARNotePion { title ${SCENE} }
      ... on UrlPion { url title urlTitle preview favicon source }
      ... on ReceiptPion {
        title source
        files {
          id
          ... on ImageFile { url mediumUrl largeUrl width height }
          ... on PDFFile { url pages mediumUrl largeUrl }
        }
        pages { id url remoteKey mediumUrl largeUrl width height }
      }
      ... on TimelinePion { eventTitle eventTypes startDate endDate timeGranularity }
      ... on YouTubePion {
        url title thumbnailUrl duration urlTitle uploadedBy
        file { url duration recordedDate mediumUrl }
      }
      ... on TypePlatePion {
        title aspectRatio caption rotation
        photo { id remoteKey url smallUrl mediumUrl largeUrl width height }
      }
      ... on PDFPion {
        title documentName source
        file {
          id name pages payload url smallUrl mediumUrl largeUrl
          annotations { page caption description bookmarked }
        }
      }
    }
  }
`;

export const CreatePion: PionAnswer = gql`
  mutation CreatePion($cardId: ID, $home: ID, $type: PionTypes, $autoCreated: Boolean, $payload: JSON) {
    pion: createPion(home: $home, card: $cardId, type: $type, payload: $payload, autoCreated: $autoCreated) {
      ${COMMON} autoCreated
      ${NEW_PION_FIELDS}
    }
  }
`;

export const UpdatePion: PionAnswer = gql`
  mutation UpdatePion($id: ID!, $cardId: ID, $type: String, $payload: JSON, $replaces: JSON, $knownTexts: JSON) {
    pion: updatePion(
      id: $id, card: $cardId, payload: $payload, replaces: $replaces, knownTexts: $knownTexts, type: $type
    ) {
      ${COMMON}
      ${PION_FIELDS}
    }
  }
`;

export const MovePion: Document<{ movePionsToCard: (Pion | null)[] | null }> = gql`
  mutation MovePion($cardId: ID, $pionIds: [ID], $fromInbox: Boolean) {
    movePionsToCard(card: $cardId, ids: $pionIds, fromInbox: $fromInbox) {
      ${COMMON}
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

export const CardActionPions: Document<{ actionPions: Pion[] | null }> = gql`
  query CardActionPions($card: ID!) {
    actionPions: cardActionPions(card: $card) {
      id type read owner card home ${CREATED_BY} autoCreated confirmed order updatedAt
      ... on ActionPion { actionType payload url toScreen pionType pionId image { id url } }
    }
  }
`;

export const CardTipPions: Document<{ cardTipPions: Pion[] }> = gql`
  query CardTipPions($card: ID) {
    cardTipPions(card: $card) {
      id type read order owner card autoCreated confirmed ${CREATED_BY}
      ... on TipPion {
        title content actionType url payload home
        intercom { subType value }
        image { id url tinyUrl smallUrl mediumUrl width height }
      }
    }
  }
`;

export const CreateCardTask: Document<{ createCardTask: Pion }> = gql`
  mutation CreateCardTask($card: ID, $type: CardTaskTypes, $payload: JSON) {
    createCardTask(card: $card, type: $type, payload: $payload) { id type confirmed card home payload }
  }
`;

export const DeleteCardTask: Document<{ deleteCardTask: { id: string } | null }> = gql`
  mutation DeleteCardTask($pendingPionId: ID) {
    deleteCardTask(pendingPionId: $pendingPionId) { id }
  }
`;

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

export const DetectModel: Document<{ detectModel: DetectedModel[] | null }> = gql`
  query DetectModel($remoteKey: String, $brand: String) {
    detectModel(remoteKey: $remoteKey, brand: $brand) { model confidence }
  }
`;

export const DetectProductType: Document<{ detectProductType: string | null }> = gql`
  query DetectProductType($brand: String, $model: String) {
    detectProductType(brand: $brand, model: $model)
  }
`;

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

export const RotateImage: Document<{ rotateImage: ImageFile }> = gql`
  mutation rotateImage($id: ID!) {
    rotateImage(id: $id) { id ${ALL_SIZES} width height averageColor }
  }
`;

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

export const UpdateImageFile: Document<{ file: ImageFile | null }> = gql`
  mutation UpdateImageFile($id: ID, $caption: String, $description: String, $replaces: JSON) {
    file: updateFile(id: $id, caption: $caption, description: $description, replaces: $replaces) {
      ... on ImageFile { id home url tinyUrl smallUrl mediumUrl largeUrl caption description }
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
