/*
 * Holds the GraphQL documents that read, look up, change and list assets and mail their status.
 * The field lists at the top are pasted into the queries as text, so each must be a valid
 * selection wherever it is used. Aliases such as `asset: crow` give the answers the keys that the
 * `Document` types promise.
 */
import { type Document, gql } from '@/core/request/document';
import type { Asset } from './records';

// The server calls an asset a crow, as it does a task.

const OWNER = 'home { id title } owner { id email firstName lastName } payload';
/**
 * Shared by the details, the update and the list: a field added here is fetched by all three.
 */
const ASSET_FIELDS = 'title crowList assetId productId status';
/**
 * Left out of the list query, so listed assets come without their history.
 */
const HISTORY = `
  events { type createdAt payload }
  statusUpdates { id status description images { mediumUrl } timestamp userName }
`;
const CARD = 'id title image { mediumUrl } tags { id title }';
/**
 * Unlike `CARD`, this also asks for the pictures of the tags.
 */
const DETAILED_CARD = 'id title image { mediumUrl } tags { id title image { mediumUrl } }';
/** A list shows the small picture, also after a change of one of its assets. */
const CHANGED_CARD = 'id title image { smallUrl mediumUrl } tags { id title }';
const LISTED_CARD = 'id title image { smallUrl mediumUrl } tags { id title image { smallUrl } }';

/**
 * Apart from the two dates, all fields sit in the asset fragment, so a crow of another kind comes
 * back without even an id.
 */
export const AssetDetails: Document<{ asset: Asset | null }> = gql`
  query AssetDetails($id: ID, $payload: JSON) {
    asset: crow(id: $id, payload: $payload) {
      ... on KavloCrowAsset {
        id cards { ${CARD} } ${OWNER} ${ASSET_FIELDS} ${HISTORY}
        space { ${DETAILED_CARD} }
        product { ${DETAILED_CARD} }
      }
      createdAt updatedAt
    }
  }
`;

/**
 * Asks for the id outside any fragment, so a match of whatever kind yields one.
 */
export const AssetExists: Document<{ assetExists: Pick<Asset, 'id'> | null }> = gql`
  query AssetExists($id: ID, $payload: JSON) {
    assetExists: crow(id: $id, payload: $payload) { id }
  }
`;

/**
 * Serves tasks as well as assets: the fragment that fits the changed crow adds its fields to the
 * shared id, cards, home and owner.
 */
export const UpdateAssetMutation: Document<{ updateAsset: Asset | null }> = gql`
  mutation Mutations($id: ID, $homeId: ID, $cards: JSON, $payload: JSON) {
    updateAsset: updateCrow(id: $id, homeId: $homeId, cards: $cards, payload: $payload) {
      id cards { ${CARD} } ${OWNER}
      ... on CrowTask { title description tasksList prevTask dueDate reminder done }
      ... on KavloCrowAsset {
        partner ${ASSET_FIELDS} ${HISTORY}
        space { ${CHANGED_CARD} }
        product { ${CHANGED_CARD} }
      }
      createdAt updatedAt
    }
  }
`;

/**
 * `sendEmail` is asked for no fields of its own, and its answer is typed as unknown. The type is
 * required, while the payload may be left out.
 */
export const SendStatusUpdateEmailMutation: Document<unknown> = gql`
  mutation Mutations($type: UserEmailType!, $payload: JSON) {
    sendEmail(type: $type, payload: $payload)
  }
`;

/** What is no asset comes back as an empty record. */
export const Assets: Document<{ cardAssets: Partial<Asset>[] | null }> = gql`
  query Assets($homeId: ID, $cardId: ID) {
    cardAssets: crows(homeId: $homeId, cardId: $cardId) {
      ... on KavloCrowAsset {
        id cards { id title image { smallUrl } tags { id title image { smallUrl } } } ${OWNER}
        createdAt updatedAt ${ASSET_FIELDS}
        space { ${LISTED_CARD} }
        product { ${LISTED_CARD} }
      }
    }
  }
`;
