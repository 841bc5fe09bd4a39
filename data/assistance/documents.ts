/*
 * Asks for the tutorials as one field without a selection; null is possible.
 */
import { type Document, gql } from '@/core/request/document';
import type { tutorialPropTypes } from '../records';

export const HowVorlaWorks: Document<{ howVorlaWorks: tutorialPropTypes[] | null }> = gql`
  query Queries {
    howVorlaWorks
  }
`;
