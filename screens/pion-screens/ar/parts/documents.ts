/*
 * Declares the request that writes a file's notes and reads them back.
 */
import { type Document, gql } from '@/core/request/document';
import type { ARScene } from '@/data/pions/kinds';

/**
 * The answer can be null. Notes are asked for just on an `ARSceneFile`; another kind of file
 * returns its id.
 */
export const UpdateFile: Document<{ file: Pick<ARScene, 'id' | 'notes'> | null }> = gql`
  mutation UpdateFile($id: ID, $notes: JSON, $replaces: JSON) {
    file: updateFile(id: $id, notes: $notes, replaces: $replaces) {
      id
      ... on ARSceneFile {
        notes {
          pointerAnchorId noteAnchorId caption description pointerAnchorColor order
          image { id url tinyUrl smallUrl mediumUrl largeUrl averageColor }
        }
      }
    }
  }
`;
