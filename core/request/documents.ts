/*
 * Holds the mutation that creates a file for a pion; its alias `pion` gives the answer the shape
 * of `Associated`.
 */
import { type Document, gql } from './document';

export type Associated = { pion: { id: string; payload: Record<string, unknown> } | null };

export const UploadToPion: Document<Associated> = gql`
  mutation CreateAndAssociateFile($url: String, $upload: UploadType, $pionId: ID, $order: Int) {
    pion: createAndAssociateFile(url: $url, upload: $upload, pionId: $pionId, order: $order) {
      id
      payload
    }
  }
`;
