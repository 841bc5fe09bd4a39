/*
 * Holds the mutation that marks feed articles, given by id, as read in a home.
 */
import { type Document, gql } from '@/core/request/document';

export const ReadHomeFeedArticles: Document<{ readHomeFeedArticles: unknown }> = gql`
  mutation ReadHomeFeedArticles($feedArticleIds: [ID], $homeId: ID) {
    readHomeFeedArticles(feedArticleIds: $feedArticleIds, homeId: $homeId)
  }
`;
