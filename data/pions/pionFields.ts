import { EVENT, PICTURE, SCENE } from './tileFields';

// Everything that the app knows of an item: selections for the documents that fetch one, or one folder with its items.

const CREATED_BY = 'createdBy { id firstName lastName email role }';
export const COMMON_FIELDS = `id type card home payload confirmed read createdAt updatedAt ${CREATED_BY} order`;

/** What a new item can have, kind by kind. */
export const NEW_PION_FIELDS = `
  ... on PhotoPion { title photos { home ${PICTURE} caption description } }
  ... on BrandPion { title brand model productInfo serial productPhoto { id smallUrl mediumUrl status } }
  ... on NotePion { title content richContent files { id } }
  ... on ARNotePion { title ${SCENE} }
  ... on UrlPion { url title urlTitle preview favicon }
  ... on YouTubePion { url title description thumbnailUrl duration urlTitle uploadedBy }
  ... on ReceiptPion {
    title
    files {
      id
      ... on ImageFile { ${PICTURE} }
      ... on PDFFile { url pages payload }
    }
    pages { remoteKey ${PICTURE} }
  }
  ... on TypePlatePion {
    title rotation aspectRatio caption
    photo { remoteKey ${PICTURE} }
  }
  ... on PDFPion {
    title documentName
    file {
      id name pages url tinyUrl smallUrl payload
      annotations { page caption description bookmarked }
    }
  }
  ... on TimelinePion { title ${EVENT} }
`;

/** And what it has once the server has worked on it. */
export const PION_FIELDS = `
  ${NEW_PION_FIELDS}
  ... on PhotoPion { source autoCreated }
  ... on BrandPion { productPhoto { caption description } }
  ... on NotePion { source autoCreated }
  ... on UrlPion { source autoCreated }
  ... on YouTubePion { file { id url mime size duration recordedDate mediumUrl } }
  ... on ReceiptPion { vendor source autoCreated files { ... on PDFFile { mediumUrl largeUrl } } }
  ... on PDFPion { source autoCreated file { mediumUrl largeUrl } }
`;
