/*
 * Two mutations that report something as seen, an item or a whole folder; the answer may also be
 * null.
 */
import { type Document, gql } from '@/core/request/document';

export const PionView: Document<{ pionView: boolean | null }> = gql`
  mutation PionView($id: ID!) {
    pionView(id: $id)
  }
`;

export const SetAllCardPionsViewed: Document<{ setAllCardPionsViewed: boolean | null }> = gql`
  mutation setAllCardPionsViewed($cardId: ID!) {
    setAllCardPionsViewed(cardId: $cardId)
  }
`;
