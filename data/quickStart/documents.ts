/*
 * Defines the GraphQL queries and mutations of the Start tab, each typed with the answer that the
 * epics read. Strings of fields that several documents share are pasted in when the module loads,
 * so an item has the same basic fields in Favourites as in What's new. Top-level records may be
 * null in the types, and the epics check those they need before they store anything.
 */
import { type Document, gql } from '@/core/request/document';
import { INFORMATION_TILES, PDF_PAGES, TIP_TILE, TODO_TILE } from '../pions/tileFields';
import type { NewItem, StartItem, SuggestedAction } from './records';

const PION = 'id type card home payload autoCreated createdAt';
const CARD_LOOK = 'placeholderImage placeholderImageSvg backgroundColor tags { id title }';

/** A list's `home` is a record and a pion's an id, so in one answer they need two names. */
const TASKS_LIST = `
  ... on TasksList {
    id title description color icon homeInfo: home { id title } __typename
    tasks { ... on CrowTask { id title done tasksList } }
  }
`;

/**
 * The list and the tap share these fields because the reducer swaps the stored action for the
 * tapped one as a whole. A field asked for only in the list would vanish from the store after a
 * tap. `taskId` finds the action to swap and `home { id }` finds its list.
 */
const SUGGESTED_ACTION = `
  id title icon read readCount order pinToBottom action taskId language
  home { id title } owner { id } createdAt updatedAt
`;

export const NewContentByHome: Document<{ newContentByHome: { items: NewItem[] | null } | null }> = gql`
  query NewContentByHome($homeId: ID) {
    newContentByHome(homeId: $homeId) {
      count
      items {
        ... on Pion {
          ${PION}
          cardInfo { id title image { mediumUrl width height averageColor } ${CARD_LOOK} }
          createdBy { id firstName lastName image { smallUrl } role }
        }
        ${INFORMATION_TILES} ${PDF_PAGES} ${TODO_TILE} ${TASKS_LIST}
        ... on TipPion { title content actionType url image { id url tinyUrl smallUrl mediumUrl width height } }
        ... on FeedArticle { id title subtitle image { url } url __typename }
      }
    }
  }
`;

/**
 * A folder comes without a `type` here, so `__typename` is what tells it from a pion when the
 * order is sent back.
 */
export const Favorites: Document<{ favorites: { items: StartItem[] } | null }> = gql`
  query Favorites($homeId: ID) {
    favorites(homeId: $homeId) {
      items {
        ... on Pion { ${PION} cardInfo { id title } createdBy { id image { smallUrl } } }
        ... on Card {
          id title read owner subtitle updatedAt createdAt home __typename ${CARD_LOOK}
          createdBy { id firstName lastName }
          image { id smallUrl mediumUrl width height averageColor }
        }
        ${INFORMATION_TILES} ${TIP_TILE} ${TODO_TILE} ${TASKS_LIST}
      }
    }
  }
`;

export const AddToFavorites: Document<{ addToFavorites: boolean | null }> = gql`
  mutation AddToFavorites($objectId: ID, $objectType: FavoriteObjectType) {
    addToFavorites(objectId: $objectId, objectType: $objectType)
  }
`;

/**
 * The id is required, unlike in `AddToFavorites`, so a favourite without one must be held back
 * before this is sent.
 */
export const DeleteFromFavorites: Document<{ deleteFromFavorites: boolean | null }> = gql`
  mutation DeleteFromFavorites($objectId: ID!) {
    deleteFromFavorites(objectId: $objectId)
  }
`;

export const ReorderFavorites: Document<{ reorderFavorites: boolean | null }> = gql`
  mutation ReorderFavorites($reorderData: [ReorderFavoriteInputData], $homeId: ID) {
    reorderFavorites(reorderData: $reorderData, homeId: $homeId)
  }
`;

export const SuggestedActions: Document<{ suggestedActions: SuggestedAction[] | null }> = gql`
  query SuggestedActions($home: ID) {
    suggestedActions(home: $home) { ${SUGGESTED_ACTION} }
  }
`;

/**
 * The alias gives the answer the name under which the epic and the reducer read it.
 */
export const SuggestedActionTap: Document<{ suggestedAction: SuggestedAction | null }> = gql`
  mutation SuggestedActionTap($suggestedAction: JSON) {
    suggestedAction: suggestedActionTap(suggestedAction: $suggestedAction) { ${SUGGESTED_ACTION} }
  }
`;
