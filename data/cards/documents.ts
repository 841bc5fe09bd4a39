import { type Document, gql } from '@/core/request/document';
import { COMMON_FIELDS, PION_FIELDS } from '../pions/pionFields';
import { INFORMATION_TILES, PICTURE, TIP_TILE, TODO_TILE } from '../pions/tileFields';
import type { Card as CardRecord, Home, Pion, Tag, VideoFile } from '../records';
import type { CardPage, TemporaryCardAccess } from './actions';

const TAGS = 'tags { id title }';
const PERSON = 'id firstName lastName email role';
const CARD_IMAGE = 'id tinyUrl smallUrl mediumUrl width height averageColor';
const LATEST_UNREAD = `latestUnreadPion { id createdBy { ${PERSON} } autoCreated read type }`;

const COMMON_PION = `${COMMON_FIELDS} owner autoCreated`;

const wholeCard = ({ createdBy, pions }: { createdBy: string; pions: string }) => `
  id title read owner subtitle updatedAt createdAt home
  actionPionsCount unreadTipPionsCount unreadVorlaCreatedPionsCount
  ${TAGS}
  createdBy { ${createdBy} }
  image { ${CARD_IMAGE} }
  placeholderImage placeholderImageSvg backgroundColor
  headerImage { id tinyUrl mediumUrl averageColor }
  ${LATEST_UNREAD}
  pions { ${pions} }
`;

/** One page of a list, without what lies in the folders. */
export const Cards: Document<{ cards: CardPage }> = gql`
  query Cards(
    $homeId: ID
    $filter: CardFilterByType
    $orderBy: SortTypes
    $orderDirection: String
    $limit: Int
    $offset: Int
    $tags: [String]
    $untagged: Boolean
  ) {
    cards(
      homeId: $homeId
      filter: $filter
      orderBy: $orderBy
      orderDirection: $orderDirection
      limit: $limit
      offset: $offset
      tags: $tags
      untagged: $untagged
    ) {
      items {
        id title read subtitle createdAt updatedAt home
        actionPionsCount unreadTipPionsCount unreadVorlaCreatedPionsCount
        image { ${CARD_IMAGE} }
        ${TAGS}
        placeholderImage placeholderImageSvg backgroundColor
        ${LATEST_UNREAD}
      }
      hasNextPage orderBy orderDirection tags untagged
    }
  }
`;

/** Everything in a home, for the screens that list files and pictures across its folders. */
export const AllHomeCards: Document<{
  cards: { ids: string[]; time: string; items: CardRecord[] | null } | null;
}> = gql`
  query AllHomeCards($homeId: ID, $changedSince: String) {
    cards(homeId: $homeId, changedSince: $changedSince) {
      ids time
      items {
        id title home createdAt
        image { id mediumUrl width height }
        ${TAGS}
        pions {
          id type card home payload autoCreated confirmed read order createdAt
          createdBy { id image { smallUrl } }
          ${INFORMATION_TILES} ${TIP_TILE} ${TODO_TILE}
        }
      }
    }
  }
`;

/** One folder with all that lies in it, except tips and things to do, which have documents of their own. */
export const Card: Document<{ card: CardRecord | null }> = gql`
  query Card($id: ID!) {
    card(id: $id) {
      ${wholeCard({
        createdBy: 'id firstName lastName',
        pions: `
          ${COMMON_PION}
          ${PION_FIELDS}
          ... on CardPion {
            type
            cardReference {
              id title subtitle updatedAt placeholderImage placeholderImageSvg backgroundColor read
              createdBy { ${PERSON} }
              image { id smallUrl mediumUrl width height averageColor }
              pions { type confirmed ... on PhotoPion { autoCreated } ... on PDFPion { autoCreated } }
              ${TAGS}
            }
          }
        `,
      })}
    }
  }
`;

const NEW_CARD = wholeCard({ createdBy: 'id', pions: COMMON_PION });

/** For a title that is taken it answers the folder that has it: then `made` is false. */
export const CreateCard: Document<{ card: (CardRecord & { made?: boolean }) | null }> = gql`
  mutation CreateCard($home: ID!, $title: String, $tags: JSON) {
    card: createCard(home: $home, title: $title, tags: $tags) {
      made ${NEW_CARD}
    }
  }
`;

/** Several at once, by their titles. */
export const CreateCards: Document<{ cards: (CardRecord & Tag)[] | null }> = gql`
  mutation CreateCards($home: ID!, $cards: [CardToCreate]) {
    cards: createCards(home: $home, cards: $cards) { ${NEW_CARD} }
  }
`;

export const ReorderUserPion: Document<{ reorderUserPion: { pion: string; order: number } }> = gql`
  mutation ReorderUserPion($pion: ID!, $order: Int) {
    reorderUserPion(pion: $pion, order: $order) { pion order }
  }
`;

export const CreateTemporaryCardAccess: Document<{ createTemporaryCardAccess: TemporaryCardAccess | null }> =
  gql`
    mutation createTemporaryCardAccess($cardId: ID, $entries: JSON) {
      createTemporaryCardAccess(cardId: $cardId, entries: $entries) { accessToken cardPublicUrl expirationTime }
    }
  `;

/** A title that another folder of the home has is refused, with the other's id: {existingCardId}. */
export const UpdateCard: Document<{ card: CardRecord | null }> = gql`
  mutation UpdateCard($id: ID, $title: String, $known: JSON) {
    card: updateCard(id: $id, title: $title, known: $known) { id title home }
  }
`;

/** Takes the id of a stored picture. */
export const CardSetCoverPhoto: Document<{ updateCard: CardRecord }> = gql`
  mutation CardSetCoverPhoto($id: ID!, $image: ID, $known: JSON) {
    updateCard(id: $id, image: $image, known: $known) { id headerImage { id mediumUrl } image { ${CARD_IMAGE} } }
  }
`;

/** Takes the whole new list of tags, as {id, title}, and the ids of those that were shown before: others may add some. */
export const UpdateCardTags: Document<{ updateCard: CardRecord }> = gql`
  mutation UpdateCard($id: ID, $tags: JSON, $knownTags: [ID]) {
    updateCard(id: $id, tags: $tags, knownTags: $knownTags) { id title ${TAGS} }
  }
`;

export const DeleteCard: Document<{ home: Home | null }> = gql`
  mutation DeleteCard($id: ID!) {
    home: deleteCard(id: $id) { id cards { id } }
  }
`;

export const moveCardsToHome: Document<{ moveCardsToHome: CardRecord[] | null }> = gql`
  mutation moveCardsToHome($home: ID, $ids: [ID]) {
    moveCardsToHome(home: $home, ids: $ids) { id }
  }
`;

/** Stores a file in a pion. Photos come back with their names, since an upload knows its own photo by that. */
export const CreateAndAssociateFile: Document<{ pion: Pion | null }> = gql`
  mutation CreateAndAssociateFile($url: String, $upload: UploadType, $pionId: ID, $order: Int) {
    pion: createAndAssociateFile(url: $url, upload: $upload, pionId: $pionId, order: $order) {
      ${COMMON_FIELDS} ${PION_FIELDS}
      ... on PhotoPion { photos { name } }
      ... on TypePlatePion { detectedWords }
      ... on ReceiptPion { detectedWords }
    }
  }
`;

/** Stores a file that belongs to nothing yet. */
export const CreateFile: Document<{ file: VideoFile | null }> = gql`
  mutation CreateFile(
    $url: String
    $upload: UploadType
    $caption: String
    $notes: JSON
    $recordedDate: String
  ) {
    file: createFile(url: $url, upload: $upload, caption: $caption, notes: $notes, recordedDate: $recordedDate) {
      id payload url
      ... on ImageFile { ${PICTURE} }
    }
  }
`;

/** Joins pages into one document, which belongs to nothing yet. `unread` names the pictures that could not be read. */
export const CreatePDF: Document<{ file: { id: string; payload?: { unread?: string[] } } | null }> = gql`
  mutation CreatePDF($upload: [UploadType]) {
    file: createPDF(upload: $upload) { id payload }
  }
`;

export const CardView: Document<{ cardView: boolean | null }> = gql`
  mutation CardView($id: ID!) {
    cardView(id: $id)
  }
`;

export const CardExists: Document<{ cardExists: boolean | null }> = gql`
  query CardExists($homeId: ID, $title: String) {
    cardExists(homeId: $homeId, title: $title)
  }
`;
