import { creatorOf, withoutPayload } from '@/core/actions/creators';
import type { FeedArticle, Home, HomeInvite, ImageFile, Tag } from '../records';
import * as types from './actionTypes';

type Id = string;

/** What the server needs of a new home; each detail only when it is known. */
export type NewHome = Partial<
  Record<
    'addressLine1' | 'addressLine2' | 'zipCode' | 'city' | 'country' | 'countryISO' | 'propertyName',
    string | null
  >
> & {
  title: string;
  lat?: number;
  lon?: number;
  /** When the screen was opened, in milliseconds; only the statistics use it. */
  timeScreenOpened?: number;
};
export type HomeEdit = Partial<Home> & { id: Id };

/** The answers of the questions about a new home. */
export type HomeProperties = {
  id: Id;
  type?: unknown;
  ownershipType?: string;
  ownershipTiming?: unknown;
  peopleInHome?: boolean;
  otherProperties?: unknown;
  apartmentNumber?: string;
};

/** `uploadId` is the placeholder's id, when the image has just been uploaded. */
export type FavouriteImage = Partial<ImageFile> & { id: Id; uploadId?: Id };
/** A file on the device, with whatever else the picker says of it. */
export type PickedFile = { path: string; [detail: string]: unknown };
export type HomeAttributeOption = { value: string | boolean; name: { en: string; sv?: string | null } };
/** The answers that the server offers to each question about a home. */
export type HomeAttributes = Record<string, { values: HomeAttributeOption[] }>;

/** What the actions carry. A name means the same in every action that is made by `creator`. */
type Fields = HomeProperties & {
  attributes?: HomeAttributes;
  country?: string | null;
  createdHome: Home;
  email: string;
  error: unknown;
  fileId: Id;
  firstName?: string;
  /** The id of a home. */
  home: Id;
  homeFeed: FeedArticle[];
  homeId: Id;
  homeIds: Id[];
  homeInvite: HomeInvite;
  homeInvites: HomeInvite[];
  homes: Home[];
  image: FavouriteImage;
  inviteId: Id;
  items: FavouriteImage[];
  /** The ids of a list as the person saw it before they changed it. */
  knownImageIds?: readonly Id[];
  knownTags?: readonly Id[];
  newFile: Partial<ImageFile> & { id: Id };
  requestId?: Id;
  sharedHome: HomeInvite;
  /** The id of a folder that is pinned to a home. */
  tag: Id;
  tags: Tag[];
  updatedHome: HomeEdit;
  updateHomeTags: { tags: Tag[] };
  updatedTag: Partial<Tag> & { id: Id };
  updatedTags: Tag[];
  userId: Id;
};
const creator = creatorOf<Fields>();

export const homes = {
  fetch: withoutPayload(types.HOMES.FETCH),
  success: creator(types.HOMES.SUCCESS, 'homes'),
  reorderAll: creator(types.HOMES.REORDER, 'homeIds'),
  error: creator(types.HOMES.ERROR, 'error'),
};

export const reorderHomes = {
  success: creator(types.REORDER_HOMES.SUCCESS, 'homeIds'),
  error: creator(types.REORDER_HOMES.ERROR, 'error'),
};

export const home = {
  fetch: creator(types.HOME.FETCH, 'id'),
  success: ({ home: fetched }: { home: Home }) => ({ type: types.HOME.SUCCESS, payload: { home: fetched } }),
  set: creator(types.HOME.SET, 'id'),
  setCountry: creator(types.HOME.SET_COUNTRY, 'country'),
  reset: withoutPayload(types.HOME.RESET),
  error: creator(types.HOME.ERROR, 'error'),
};

export const homeOptions = {
  fetch: creator(types.HOME_OPTIONS.FETCH, 'homeId'),
  success: creator(types.HOME_OPTIONS.SUCCESS, 'attributes', 'homeId'),
  error: creator(types.HOME_OPTIONS.ERROR, 'error'),
};

export const createHome = {
  /** The server makes one home for all requests with the same id. */
  fetch: (newHome: NewHome, requestId?: Id) => ({
    type: types.CREATE_HOME.FETCH,
    payload: { home: newHome, requestId },
  }),
  success: creator(types.CREATE_HOME.SUCCESS, 'createdHome', 'requestId'),
  error: creator(types.CREATE_HOME.ERROR, 'error', 'requestId'),
  reset: withoutPayload(types.CREATE_HOME.RESET),
};

export const updateHome = {
  /** Whoever sends it waits for its outcome by the request's id, and tells of a failure. */
  fetch: (edit: HomeEdit, requestId?: Id) => ({
    type: types.UPDATE_HOME.FETCH,
    payload: { home: edit, requestId },
  }),
  success: creator(types.UPDATE_HOME.SUCCESS, 'updatedHome', 'requestId'),
  error: creator(types.UPDATE_HOME.ERROR, 'error', 'requestId'),
  reset: withoutPayload(types.UPDATE_HOME.RESET),
};

export const updateHomeImage = {
  /** Whoever sends it waits for its outcome by the request's id, and tells of a failure. */
  fetch: (change: { id: Id; image: Id; known?: readonly object[] }, requestId?: Id) => ({
    type: types.UPDATE_HOME_IMAGE.FETCH,
    payload: { ...change, requestId },
  }),
  success: creator(types.UPDATE_HOME_IMAGE.SUCCESS, 'updatedHome', 'requestId'),
  error: creator(types.UPDATE_HOME_IMAGE.ERROR, 'error', 'requestId'),
  reset: withoutPayload(types.UPDATE_HOME_IMAGE.RESET),
};

export const updateHomeProperties = {
  fetch: creator(
    types.UPDATE_HOME_PROPERTIES.FETCH,
    'id',
    'type',
    'ownershipType',
    'ownershipTiming',
    'peopleInHome',
    'otherProperties',
    'apartmentNumber',
    'requestId',
  ),
  success: withoutPayload(types.UPDATE_HOME_PROPERTIES.SUCCESS),
  error: creator(types.UPDATE_HOME_PROPERTIES.ERROR, 'error'),
  reset: withoutPayload(types.UPDATE_HOME_PROPERTIES.RESET),
};

export const deleteHome = {
  fetch: creator(types.DELETE_HOME.FETCH, 'id'),
  success: withoutPayload(types.DELETE_HOME.SUCCESS),
  error: creator(types.DELETE_HOME.ERROR, 'error'),
  reset: withoutPayload(types.DELETE_HOME.RESET),
};

export const leaveHome = {
  fetch: creator(types.LEAVE_HOME.FETCH, 'id', 'userId'),
  success: withoutPayload(types.LEAVE_HOME.SUCCESS),
  error: creator(types.LEAVE_HOME.ERROR, 'error'),
  reset: withoutPayload(types.LEAVE_HOME.RESET),
};

export const shareHome = {
  fetch: creator(types.SHARE_HOME.FETCH, 'homeId', 'email', 'firstName'),
  success: creator(types.SHARE_HOME.SUCCESS, 'sharedHome', 'email'),
  error: creator(types.SHARE_HOME.ERROR, 'error', 'email'),
  reset: withoutPayload(types.SHARE_HOME.RESET),
};

export const pendingHomeInvites = {
  fetch: () => ({ type: types.PENDING_HOME_INVITES.FETCH }),
  success: creator(types.PENDING_HOME_INVITES.SUCCESS, 'homeInvites'),
  error: creator(types.PENDING_HOME_INVITES.ERROR, 'error'),
};

export const dismissPendingHomeInvite = {
  fetch: creator(types.DISMISS_PENDING_HOME_INVITE.FETCH, 'inviteId'),
  success: withoutPayload(types.DISMISS_PENDING_HOME_INVITE.SUCCESS),
  error: creator(types.DISMISS_PENDING_HOME_INVITE.ERROR, 'error'),
};

/** The invitation that is shown over everything, for the person to accept or decline. */
export const homeInvites = {
  add: creator(types.HOME_INVITE.ADD, 'homeInvite'),
  remove: () => ({ type: types.HOME_INVITE.REMOVE }),
  /** Asks the server whether one is waiting. */
  check: () => ({ type: types.HOME_INVITE.CHECK }),
};

/** Shortcuts are folders that a person has pinned to a home; the home lists them as its tags. */
export const createShortcut = {
  fetch: creator(types.CREATE_SHORTCUT.FETCH, 'home', 'tag'),
  success: creator(types.CREATE_SHORTCUT.SUCCESS, 'updatedTags'),
  error: creator(types.CREATE_SHORTCUT.ERROR, 'error'),
  reset: withoutPayload(types.CREATE_SHORTCUT.RESET),
};

export const deleteShortcut = {
  fetch: creator(types.DELETE_SHORTCUT.FETCH, 'home', 'tag'),
  success: creator(types.DELETE_SHORTCUT.SUCCESS, 'updatedTags'),
  error: creator(types.DELETE_SHORTCUT.ERROR, 'error'),
  reset: withoutPayload(types.DELETE_SHORTCUT.RESET),
};

/** Takes the tags in their new order, the first with `order` 1, and the ids of those that the person saw before. */
export const updateHomeTags = {
  fetch: creator(types.UPDATE_HOME_TAGS.FETCH, 'id', 'tags', 'knownTags'),
  success: creator(types.UPDATE_HOME_TAGS.SUCCESS, 'updateHomeTags'),
  error: creator(types.UPDATE_HOME_TAGS.ERROR, 'error'),
  reset: withoutPayload(types.UPDATE_HOME_TAGS.RESET),
};

/** Images pinned to a home: shown at once, then told to the server. */
export const addHomeImage = {
  /** Whoever sends it waits for its outcome by the request's id, and tells of a failure. */
  fetch: ({ home: homeId, image }: { home: Id; image: FavouriteImage }, requestId?: Id) => ({
    type: types.ADD_HOME_IMAGE.FETCH,
    payload: { home: homeId, image, requestId },
  }),
  success: creator(types.ADD_HOME_IMAGE.SUCCESS, 'updatedHome', 'requestId'),
  error: creator(types.ADD_HOME_IMAGE.ERROR, 'error', 'requestId'),
  /** Shows files that are still on their way. Their path is the id until the upload is through. */
  upload: ({
    home: homeId,
    files,
    fromSquarePlate = false,
  }: {
    home: Id;
    files: PickedFile[];
    fromSquarePlate?: boolean;
  }) => ({ type: types.ADD_HOME_IMAGE.UPLOAD, payload: { home: homeId, files, fromSquarePlate } }),
  updateFileId: creator(types.ADD_HOME_IMAGE.UPDATE_FILE_ID, 'home', 'fileId', 'newFile'),
  removeFile: creator(types.ADD_HOME_IMAGE.REMOVE_FILE, 'home', 'fileId'),
};

export const deleteHomeImage = {
  fetch: creator(types.DELETE_HOME_IMAGE.FETCH, 'home', 'image'),
  success: creator(types.DELETE_HOME_IMAGE.SUCCESS, 'updatedHome'),
  error: creator(types.DELETE_HOME_IMAGE.ERROR, 'error'),
};

/** Takes all images in their new order, and their ids in the order before. The first becomes the cover. */
export const homeImages = {
  reorderAll: creator(types.HOME_IMAGES.REORDER, 'items', 'homeId', 'knownImageIds'),
};

export const reorderHomeImages = {
  success: creator(types.REORDER_HOME_IMAGES.SUCCESS, 'items', 'homeId'),
  error: creator(types.REORDER_HOME_IMAGES.ERROR, 'error'),
};

export const homeFeeds = {
  fetch: creator(types.HOME_FEEDS.FETCH, 'homeId'),
  success: creator(types.HOME_FEEDS.SUCCESS, 'homeFeed'),
  error: creator(types.HOME_FEEDS.ERROR, 'error'),
};

/** Changes of the stored homes, without a request. */
export const homesCache = {
  addHome: creator(types.HOMES_CACHE.ADD_HOME, 'createdHome'),
  deleteHome: creator(types.HOMES_CACHE.DELETE_HOME, 'id'),
  updateHome: creator(types.HOMES_CACHE.UPDATE_HOME, 'updatedHome'),
  updateHomeTag: creator(types.HOMES_CACHE.UPDATE_HOME_TAG, 'updatedTag'),
  updateHomeTags: creator(types.HOMES_CACHE.UPDATE_HOME_TAGS, 'updatedTags', 'homeId'),
  addHomeInvite: creator(types.HOMES_CACHE.ADD_HOME_INVITE, 'homeInvite'),
  removeHomeInvite: creator(types.HOMES_CACHE.REMOVE_HOME_INVITE, 'inviteId'),
  /** A person's new picture, wherever they are a member. */
  updateUserImageInUsers: (payload: { id: Id; image: unknown }) => ({
    type: types.HOMES_CACHE.UPDATE_USER_IMAGE_IN_USERS,
    payload,
  }),
};
