import type { List } from 'immutable';
import { creatorOf, withoutPayload } from '@/core/actions/creators';
import { createActionCreator } from '@/core/actions/toolkit';
import type { Card, ImmutableCard, ImmutablePion, ImmutableTag, Pion, Tag, VideoFile } from '../records';
import { type CardMode, CardsActionTypes as Types, type ViewSelector } from './actionTypes';

type Id = string;

/** Which folders a list shows, and how. Without a limit and an offset it is also what the list is kept under. */
export type CardListQuery = {
  homeId?: Id | null;
  orderBy?: string;
  orderDirection?: string | null;
  limit?: number;
  offset?: number;
  /** Titles of the tags that a folder must carry. */
  tags?: readonly string[] | null;
  untagged?: boolean;
  filter?: string | null;
};
export type CardPage = { items: Card[]; hasNextPage?: boolean };

/** A picture or a film as the camera, the library or a file chooser hands it over. */
export type PickedImage = {
  path: string;
  name?: string;
  mime?: string;
  type?: string;
  isRemote?: boolean;
};
export type PickedVideo = {
  path?: string;
  uri?: string;
  size?: number;
  duration?: number;
  mime?: string;
  name?: string;
  recordedDate?: string;
};

export type TemporaryCardAccess = { accessToken: string; cardPublicUrl: string; expirationTime: string };
/** A link, and the folder that it opens. */
export type SharedCard = TemporaryCardAccess & { cardId: Id };
export type NewCard = {
  home: Id;
  title?: string | null;
  tags?: readonly Partial<Tag>[];
  createdFromSuggestion?: boolean;
  addToListEnd?: boolean;
};

export type CreatedCard = { createdCard: Card; made?: boolean; requestId?: Id };

/** What the actions carry. A name means the same in every action that is made by `creator`. */
type Fields = {
  addToListEnd?: boolean;
  addToRecent?: boolean;
  card: Card | ImmutableCard;
  caption?: string | null;
  cardId: Id;
  /** The ids of folders. */
  cards: Id[];
  count: number;
  createdCard: Card;
  createdPion: Pion | ImmutablePion;
  createdTemporaryCardAccess: SharedCard;
  /** The key that a stored list is kept under. */
  criteria?: string | null;
  description?: string | null;
  /** Which items a shared link shows. */
  entries: { pions: { all: boolean; ids: Id[] } };
  error: unknown;
  /** The folder that has the title already. */
  existingCardId?: Id | null;
  file?: Partial<VideoFile> | null;
  fileId: Id;
  home?: Id | null;
  homeId?: Id | null;
  id: Id;
  ids: Id[];
  /** The id of a photo. */
  image: Id;
  /** What the changed fields may say on the server. One that says something else stays. */
  known?: readonly object[];
  latestUnreadPion?: Pion | ImmutablePion | null;
  newHomeId: Id;
  newOrderedPionsList: readonly Pion[] | List<ImmutablePion>;
  oldHomeId: Id;
  order?: number;
  orderBy: string;
  orderDirection?: string;
  pionId: Id;
  /** The share that was sent, from 0 to 1. */
  progress: number;
  /** The upload that the action belongs to. */
  requestId?: Id;
  tagTitle: string;
  title?: string | null;
  type?: string;
  updatedCard: Partial<Card> & { id: Id };
  updatedPion: Pion | ImmutablePion;
  replacesPlaceholders?: boolean;
  urlFile?: string | null;
  video: PickedVideo;
  viewSelector?: Partial<ViewSelector>;
  visible: boolean;
};

const creator = creatorOf<Fields>();

const family = createActionCreator('CARDS');

export const SET_CURRENT_VIEW_PHOTO = family(
  Types.SET_CURRENT_VIEW_PHOTO,
  (view: { id: Id; photoId: Id | null }) => view,
);
export const SET_TAB_VISITED = family(Types.SET_TAB_VISITED, (tab: { id: Id }) => tab);
export const SET_MODE = family(Types.SET_MODE, (card: { id: Id; mode: CardMode }) => card);

/** The tab in view: its tag, when it has one, and the key of its list. */
export type CurrentTab = { id: Id; tags: { id: null; title: string }[]; criteria?: string };
export const SET_CURRENT_TAB = family(Types.SET_CURRENT_TAB, (tab: CurrentTab) => tab);
export const SET_CARD_VISITED = family(Types.SET_CARD_VISITED);

export const updateUnreadTipPionsCount = creator(Types.UPDATE_UNREAD_TIP_PIONS_COUNT, 'cardId');

const sorting = creatorOf<CardListQuery>();
export const sortCards = sorting(Types.SORT_CARDS, 'homeId', 'orderBy', 'orderDirection', 'tags');
export const reSortCards = creator(Types.RE_SORT_CARDS, 'criteria', 'cardId', 'viewSelector');

type HomeTags = { homeId: Id; tags: readonly Tag[] | List<ImmutableTag> };
export const setViewSelectors = creatorOf<HomeTags>()(Types.SET_VIEW_SELECTORS, 'homeId', 'tags');
export const updateViewMode = creator(Types.UPDATE_VIEW_MODE, 'homeId', 'tagTitle', 'type');
export const updateOrderDirection = creator(
  Types.UPDATE_ORDER_DIRECTION,
  'homeId',
  'tagTitle',
  'orderDirection',
);
export const updateOrderBy = creator(Types.UPDATE_ORDER_BY, 'homeId', 'tagTitle', 'orderBy');
export const toggleAllFoldersTab = creator(Types.TOGGLE_ALL_FOLDERS_TAB, 'homeId', 'visible');

export type AllHomeCardsAnswer = {
  cards: Card[];
  homeId?: Id;
  /** The server's, when it answered. */
  time?: string;
  /** Only those are here that were changed since the answer before. */
  isPart?: boolean;
};

export const allHomeCards = {
  fetch: creator(Types.ALL_HOME_CARDS.FETCH, 'homeId'),
  success: (answer: AllHomeCardsAnswer) => ({ type: Types.ALL_HOME_CARDS.SUCCESS, payload: answer }),
  error: creator(Types.ALL_HOME_CARDS.ERROR, 'error'),
};

const listFetch =
  (type: string, pageSize: number) =>
  ({
    homeId,
    orderBy,
    orderDirection = 'ASC',
    limit = pageSize,
    offset = 0,
    tags,
    untagged = false,
    filter,
  }: CardListQuery) => ({
    type,
    payload: { homeId, orderBy, orderDirection, limit, offset, tags, untagged, filter },
  });

const listAnswer = creatorOf<{ cards: CardPage; criteria: string; query: CardListQuery; listed?: Id[] }>();

export const cards = {
  fetch: listFetch(Types.CARDS.FETCH, 20),
  /** `listed` are the ids that the list held when the page was asked for. */
  success: listAnswer(Types.CARDS.SUCCESS, 'cards', 'criteria', 'query', 'listed'),
  error: creator(Types.CARDS.ERROR, 'error'),
};

export const moreCards = {
  fetch: listFetch(Types.MORE_CARDS.FETCH, 50),
  success: listAnswer(Types.MORE_CARDS.SUCCESS, 'cards', 'criteria'),
  error: creator(Types.MORE_CARDS.ERROR, 'error'),
};

export const card = {
  /** With `addToRecent` the folder is also put among the recent things of the start tab. */
  fetch: creator(Types.CARD.FETCH, 'id', 'addToRecent'),
  success: creator(Types.CARD.SUCCESS, 'card', 'addToRecent'),
  /** Names the folder when it is gone: that is no failure for a screen that shows another. */
  error: (payload: { error: unknown; id?: Id }) => ({ type: Types.CARD.ERROR, payload }),
};

export const createCard = {
  /** The request id comes back with the outcome, so that a screen knows its own folder among others. */
  fetch: (
    { home, title, tags, createdFromSuggestion, addToListEnd }: NewCard,
    criteria?: string | null,
    requestId?: Id,
  ) => ({
    type: Types.CREATE_CARD.FETCH,
    payload: { card: { home, title, tags, createdFromSuggestion, addToListEnd }, criteria, requestId },
  }),
  /** `made` is false for a folder that had the title already. */
  success: creatorOf<CreatedCard>()(Types.CREATE_CARD.SUCCESS, 'createdCard', 'made', 'requestId'),
  error: creator(Types.CREATE_CARD.ERROR, 'error', 'requestId'),
  reset: withoutPayload(Types.CREATE_CARD.RESET),
};

export const viewCard = {
  fetch: creator(Types.VIEW_CARD.FETCH, 'id', 'homeId'),
  success: creator(Types.VIEW_CARD.SUCCESS, 'id', 'homeId'),
  error: creator(Types.VIEW_CARD.ERROR, 'error'),
};

type PionMove = { pion: Id; order: number };
export const movePion = {
  /** `newOrderedPionsList` is all that the folder holds. */
  fetch: (
    payload: PionMove & { cardId: string; newOrderedPionsList: readonly Pion[] | List<ImmutablePion> },
  ) => ({ type: Types.MOVE_PION.FETCH, payload }),
  success: ({ pion, order }: PionMove) => ({ type: Types.MOVE_PION.SUCCESS, payload: { pion, order } }),
  error: creator(Types.MOVE_PION.ERROR, 'error'),
};

export const createTemporaryCardAccess = {
  fetch: creator(Types.CREATE_TEMPORARY_CARD_ACCESS.FETCH, 'cardId', 'entries'),
  success: creator(Types.CREATE_TEMPORARY_CARD_ACCESS.SUCCESS, 'createdTemporaryCardAccess'),
  error: creator(Types.CREATE_TEMPORARY_CARD_ACCESS.ERROR, 'error'),
  reset: () => ({ type: Types.CREATE_TEMPORARY_CARD_ACCESS.RESET }),
};

export const updateCardTitle = {
  fetch: creator(Types.UPDATE_CARD_TITLE.FETCH, 'cardId', 'title', 'viewSelector', 'criteria', 'requestId'),
  success: creator(Types.UPDATE_CARD_TITLE.SUCCESS, 'updatedCard', 'criteria', 'cardId', 'viewSelector'),
  error: (payload: { error: unknown; cardId?: Id; existingCardId?: Id | null }) => ({
    type: Types.UPDATE_CARD_TITLE.ERROR,
    payload,
  }),
  reset: withoutPayload(Types.UPDATE_CARD_TITLE.RESET),
};

type TagsUpdate = { id: Id; tags: readonly Partial<Tag>[]; knownTags?: readonly Id[]; requestId?: string };

const tagUpdates = (types: Record<'FETCH' | 'SUCCESS' | 'ERROR' | 'RESET', string>) => ({
  fetch: (payload: TagsUpdate) => ({ type: types.FETCH, payload }),
  success: (payload: { updatedCard: Card; id?: Id }) => ({ type: types.SUCCESS, payload }),
  error: (payload: { error: unknown; id?: Id }) => ({ type: types.ERROR, payload }),
  reset: withoutPayload(types.RESET),
});

/** Takes the complete new list of tags, and the ids of those that the person saw when they began. */
export const updateCardTags = tagUpdates(Types.UPDATE_CARD_TAGS);
/** Takes the tags to add to those that the folder has. */
export const updateCardTagsWithCard = tagUpdates(Types.UPDATE_CARD_TAGS_WITH_CARD);

export const updateCardCoverPhoto = {
  /** With a `requestId` it outlasts the app, until the server has it. */
  fetch: creator(Types.UPDATE_CARD_COVER_PHOTO.FETCH, 'id', 'image', 'requestId', 'known'),
  success: creator(Types.UPDATE_CARD_COVER_PHOTO.SUCCESS, 'updatedCard', 'id'),
  error: creator(Types.UPDATE_CARD_COVER_PHOTO.ERROR, 'error', 'id'),
  reset: withoutPayload(Types.UPDATE_CARD_COVER_PHOTO.RESET),
};

export const deleteCard = {
  fetch: creator(Types.DELETE_CARD.FETCH, 'id', 'title', 'home'),
  success: creator(Types.DELETE_CARD.SUCCESS, 'id'),
  error: creator(Types.DELETE_CARD.ERROR, 'error'),
  reset: withoutPayload(Types.DELETE_CARD.RESET),
};

export const moveCard = {
  fetch: creator(Types.MOVE_CARD.FETCH, 'cardId', 'newHomeId', 'oldHomeId'),
  success: creator(Types.MOVE_CARD.SUCCESS, 'id'),
  error: creator(Types.MOVE_CARD.ERROR, 'error'),
};

export const recentCards = {
  add: creator(Types.RECENT_CARDS.ADD, 'id', 'homeId'),
  remove: creator(Types.RECENT_CARDS.REMOVE, 'id', 'homeId'),
  removeAll: creator(Types.RECENT_CARDS.REMOVE_ALL, 'homeId'),
};

/** An item that is uploaded to may lie in no folder. */
type Upload = Omit<Fields, 'cardId' | 'image'> & { cardId?: Id | null; image: PickedImage };
const uploadCreator = creatorOf<Upload>();

type VideoUpload = Pick<Upload, 'cardId' | 'video' | 'urlFile' | 'pionId' | 'homeId' | 'requestId'>;

export const uploadPhoto = {
  /** With the `requestId` of an earlier try, the server stores the photo once. */
  prepare: uploadCreator(Types.UPLOAD_PHOTO.PREPARE, 'cardId', 'image', 'pionId', 'order', 'requestId'),
  start: uploadCreator(Types.UPLOAD_PHOTO.START, 'cardId', 'image', 'pionId', 'order', 'requestId'),
  progress: uploadCreator(Types.UPLOAD_PHOTO.PROGRESS, 'requestId', 'progress'),
  success: uploadCreator(Types.UPLOAD_PHOTO.SUCCESS, 'cardId', 'pionId', 'image', 'updatedPion'),
  error: uploadCreator(Types.UPLOAD_PHOTO.ERROR, 'error', 'cardId', 'pionId', 'requestId'),
  cancel: uploadCreator(Types.UPLOAD_PHOTO.CANCEL, 'cardId', 'pionId', 'requestId'),
};

export const uploadVideo = {
  prepare: (film: VideoUpload) => ({ type: Types.UPLOAD_VIDEO.PREPARE, payload: film }),
  start: uploadCreator(Types.UPLOAD_VIDEO.START, 'cardId', 'video', 'urlFile', 'pionId', 'requestId'),
  progress: uploadCreator(Types.UPLOAD_VIDEO.PROGRESS, 'requestId', 'progress'),
  success: uploadCreator(Types.UPLOAD_VIDEO.SUCCESS, 'cardId', 'pionId', 'video', 'file'),
  error: uploadCreator(Types.UPLOAD_VIDEO.ERROR, 'error', 'cardId', 'pionId', 'requestId'),
  cancel: uploadCreator(Types.UPLOAD_VIDEO.CANCEL, 'cardId', 'pionId', 'requestId'),
};

export const cardCrows = { fetch: creator(Types.CARD_CROWS.FETCH, 'cardId') };

/** Changes of the stored folders, without a request. */
export const cache = {
  addCard: creator(Types.CACHE.ADD_CARD, 'createdCard', 'criteria', 'addToListEnd'),
  addCardByCriteria: creator(Types.CACHE.ADD_CARD_BY_CRITERIA, 'card', 'criteria'),
  addCardToRecentlyMoved: creator(Types.CACHE.ADD_CARD_TO_RECENTLY_MOVED, 'cardId', 'criteria'),
  deleteCard: creator(Types.CACHE.DELETE_CARD, 'id'),
  updateCurrentCard: creator(Types.CACHE.UPDATE_CURRENT_CARD, 'updatedCard'),
  updateCard: creator(Types.CACHE.UPDATE_CARD, 'updatedCard'),
  updateCardTags: creator(Types.CACHE.UPDATE_CARD_TAGS, 'updatedCard'),
  updateCardActionsTilesCount: creatorOf<{ card: Id; count: number }>()(
    Types.CACHE.UPDATE_CARD_ACTION_TILES_COUNT,
    'card',
    'count',
  ),
  addCardPion: creator(Types.CACHE.ADD_CARD_PION, 'createdPion'),
  deleteCardPion: creator(Types.CACHE.DELETE_CARD_PION, 'id', 'cardId', 'type'),
  /** The placeholders of the item's uploads stay, unless `replacesPlaceholders`: then it is stored just as given. */
  updateCardPion: creator(Types.CACHE.UPDATE_CARD_PION, 'updatedPion', 'replacesPlaceholders'),
  updateCardPionViewStatus: creator(
    Types.CACHE.UPDATE_CARD_PION_VIEW_STATUS,
    'cardId',
    'pionId',
    'latestUnreadPion',
  ),
  setAllCardPionsAsRead: creator(Types.CACHE.SET_ALL_CARD_PIONS_AS_READ, 'cardId'),
  updateCardPionsViewStatus: creator(Types.CACHE.UPDATE_CARD_PIONS_VIEW_STATUS, 'type', 'ids'),
  /** Takes one folder id for each dismissed item, so a folder may stand there more than once. */
  updateCardActioPionStatus: creator(Types.CACHE.UPDATE_CARD_ACTION_PIONS_STATUS, 'type', 'ids', 'cards'),
  deleteCardHeaderImage: (cardId: Id) => ({
    type: Types.CACHE.DELETE_CARD_HEADER_IMAGE,
    payload: { cardId },
  }),
  updateFileCaption: creator(
    Types.CACHE.UPDATE_CARD_PION_IMAGE_CAPTION,
    'cardId',
    'pionId',
    'fileId',
    'caption',
    'description',
  ),
};
