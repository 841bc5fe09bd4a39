import { type Document, gql } from '@/core/request/document';
import { EVENT, PICTURE } from '../pions/tileFields';
import type { Card, ImageFile, Pion } from '../records';

/** A search tells the time as a number, and other answers as a text. */
type Found<Record> = Omit<Record, 'createdAt' | 'cardInfo'> & { createdAt?: string | number };
export type FoundCard = Found<Card>;
export type FoundPion = Found<Pion> & {
  /** The folder that it lies in, as the device knows it: perhaps only the id, which is null for none. */
  cardInfo?: (Partial<Omit<Card, 'id'>> & { id: string | null }) | null;
};
/** A page of a document has no size. */
export type FoundFile = Pick<ImageFile, 'id' | 'width' | 'height' | 'mediumUrl' | 'caption'> & {
  pion: Pick<FoundPion, 'id' | 'card' | 'createdAt' | 'title' | 'documentName'>;
};

/** What was found. "More" counts what is found beyond the list of the same name. */
export type SearchResultSet = {
  cards: FoundCard[];
  allCardsCount: number;
  moreCardsCount: number;
  /** Folders that carry a found folder as a tag. */
  tags: FoundCard[];
  allTagsCount: number;
  moreTagsCount: number;
  pions: FoundPion[];
  allPionsCount: number;
  morePionsCount: number;
  files: FoundFile[];
  allFilesCount: number;
  moreFilesCount: number;
};

/** How many were found of each kind; what is not listed was not found. */
export type SearchStats = { type: string; count: number }[];

const FOLDER = 'id title subtitle updatedAt createdAt home';
const FOLDER_LOOK = 'placeholderImageSvg backgroundColor read tags { id title }';

export const SearchResultsQuery: Document<{ searchResults: SearchResultSet | null }> = gql`
  query Search(
    $homeId: ID
    $searchText: String
    $searchType: String
    $limit: Int
    $limitCards: Int
    $limitPions: Int
    $limitTags: Int
    $offset: Int
  ) {
    searchResults: search(
      homeId: $homeId
      searchText: $searchText
      searchType: $searchType
      limit: $limit
      limitCards: $limitCards
      limitPions: $limitPions
      limitTags: $limitTags
      offset: $offset
    ) {
      allFilesCount allCardsCount moreCardsCount allPionsCount morePionsCount allTagsCount moreTagsCount
      cards { ${FOLDER} image { mediumUrl width height } ${FOLDER_LOOK} }
      tags { ${FOLDER} image { tinyUrl smallUrl mediumUrl } ${FOLDER_LOOK} }
      pions {
        id type card read autoCreated home createdAt
        createdBy { id firstName lastName email role }
        ... on PhotoPion { title photos { ${PICTURE} caption } }
        ... on PDFPion {
          title documentName createdAt
          file {
            ... on PDFFile {
              id name pages url smallUrl mediumUrl payload
              annotations { ... on PDFAnnotation { page caption description bookmarked } }
            }
          }
        }
        ... on ReceiptPion {
          id title payload
          files { id ... on ImageFile { url mediumUrl width height } ... on PDFFile { url pages } }
          pages { remoteKey ${PICTURE} }
        }
        ... on TypePlatePion {
          title aspectRatio caption rotation
          photo { remoteKey ${PICTURE} }
        }
        ... on BrandPion { title brand model productInfo productPhoto { smallUrl status } }
        ... on NotePion { title content richContent files { id } }
        ... on UrlPion { url title urlTitle favicon }
        ... on YouTubePion {
          payload url title description thumbnailUrl createdAt updatedAt duration urlTitle uploadedBy
        }
        ... on TimelinePion { title ${EVENT} }
      }
      files {
        id
        pion { id card createdAt ... on PDFPion { title documentName } }
        ... on ImageFile { width height mediumUrl caption }
        ... on PDFFile { mediumUrl }
      }
      moreFilesCount
    }
  }
`;

export const SearchStatsQuery: Document<{ searchResults: { stats: SearchStats | null } | null }> = gql`
  query Search($homeId: ID, $searchType: String, $searchText: String) {
    searchResults: search(homeId: $homeId, searchType: $searchType, searchText: $searchText) { stats }
  }
`;
