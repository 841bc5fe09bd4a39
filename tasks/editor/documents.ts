/*
 * Defines the mutation that creates several cards in one home at once and returns them under the
 * alias cards, a list that may be null.
 */
import { type Document, gql } from '@/core/request/document';
import type { Card, Tag } from '@/data/records';

export const CreateCards: Document<{ cards: (Card & Tag)[] | null }> = gql`
  mutation CreateCards($home: ID!, $cards: [CardToCreate]) {
    cards: createCards(home: $home, cards: $cards) {
      id title read subtitle updatedAt home
      tags { id title }
      image { id tinyUrl smallUrl mediumUrl width height averageColor }
      headerImage { id mediumUrl }
      placeholderImage
      pions { type }
    }
  }
`;
