/*
 * Holds the mutation by which tasks are marked as seen.
 */
import { type Document, gql } from '@/core/request/document';

export const ViewCrows: Document<{ viewCrows: boolean | null }> = gql`
  mutation ViewCrows($ids: [ID]) {
    viewCrows(ids: $ids)
  }
`;
