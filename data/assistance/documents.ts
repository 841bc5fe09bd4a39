import { gql } from '@apollo/client';
import type { Document } from '@/core/request/document';
import type { tutorialPropTypes } from '../records';

export const HowVorlaWorks: Document<{ howVorlaWorks: tutorialPropTypes[] | null }> = gql`
  query Queries {
    howVorlaWorks
  }
`;
