/*
 * Asks the server for pions together with their count, narrowed by home, kind or lying in no
 * folder. Every variable is optional, so a caller sends just the filters it needs.
 */
import { type Document, gql } from '@/core/request/document';
import { INFORMATION_TILES, PDF_PAGES } from '../pions/tileFields';
import type { Pion } from '../records';

/**
 * Both `pions` and its `items` may be null in an answer, so whoever reads it has to check before
 * storing the list.
 */
export const Pions: Document<{ pions: { items: Pion[] | null; count: number } | null }> = gql`
  query Pions(
    $homeId: ID
    $type: PionTypes
    $cardless: Boolean
    $orderBy: SortTypes
    $limit: Int
    $offset: Int
    $orderDirection: String
  ) {
    pions(
      homeId: $homeId
      type: $type
      cardless: $cardless
      orderBy: $orderBy
      limit: $limit
      offset: $offset
      orderDirection: $orderDirection
    ) {
      items {
        id type card home autoCreated createdAt
        createdBy { id image { smallUrl } role }
        ${INFORMATION_TILES} ${PDF_PAGES}
        ... on ReceiptPion { payload files { ... on PDFFile { mediumUrl largeUrl } } }
        ... on TimelinePion { timelineDescription: description showOnTimeline cardTitle }
        ... on SerialPion { title }
        ... on LocationPion { title }
        ... on PinterestPion { title }
      }
      count
    }
  }
`;
