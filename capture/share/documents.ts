/*
 * Holds the two GraphQL documents of the share flow, typed by hand: one reads the user with their
 * homes and language, the other makes the item.
 */
import { type Document, gql } from '@/core/request/document';
import type { SharedPion, ShareHome } from './shareRequests';

export const ShareUserQuery: Document<{
  user: { id: string; homes: ShareHome[]; language?: { id: string; label: string } | null } | null;
}> = gql`
  query Queries {
    user(id: "") {
      id
      homes { id title createdAt image { smallUrl mediumUrl } }
      language { id label }
    }
  }
`;

/**
 * A null createPion counts as a failure in shareRequests.
 */
export const ShareCreatePionMutation: Document<{ createPion: SharedPion | null }> = gql`
  mutation Mutations($home: ID, $type: PionTypes, $payload: JSON) {
    createPion(home: $home, type: $type, payload: $payload) { id type }
  }
`;
