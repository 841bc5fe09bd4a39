/*
 * Reads the homes slice, where `data` holds the homes and `view` holds how requests stand. Lookups
 * by id go to `byId`, and those for the current home take its id from the session and use the same
 * lookup. Lists that have to be filtered, sorted or mapped are memoized, so that a screen gets the
 * same object until its data changes. When a home or list is missing, the answer is null,
 * undefined or a shared empty value, depending on the selector.
 */
import { Map as ImmutableMap, type List } from 'immutable';
import { EMPTY_ARRAY, EMPTY_OBJECT, IMMUTABLE_EMPTY_ARRAY } from '@/core/constants/empty';
import { toPlain } from '@/core/immutable';
import { selectByIdentity, selectByValue, weakMemoize } from '@/core/memo';
import { currentHomeId, userId } from '@/core/session/selectors';
import type { RootState } from '@/core/store/types';
import type { Immutable } from '@/core/typedMap';
import { getCountryCurrency } from '../countries';
import type {
  Home,
  HomeInvite,
  ImageFile,
  ImmutableHome,
  ImmutableImage,
  ImmutableTag,
  User,
} from '../records';
import type { HomeAttributes } from './actions';
import { IS_UPDATED_IMAGE } from './actionTypes';
import { inDisplayOrder } from './parts/imageOrder';

/**
 * A missing id is allowed: the lookup finds no home under it, so callers need not check first.
 */
type Id = string | null | undefined;

const data = (state: RootState) => state.getIn(['homes', 'data']);
const view = (state: RootState) => state.getIn(['homes', 'view']);
/**
 * The input of the selectors over all homes. A request that changes only `view` leaves this object
 * as it is, so nothing is derived again.
 */
const collection = (state: RootState) => data(state).get('homes');

// One of the homes

export const getHomeById = (state: RootState, homeId: Id): ImmutableHome | undefined =>
  collection(state)
    .get('byId')
    .get(homeId as string);
export const getHomeByIdJs = (state: RootState, homeId: Id): Home | undefined =>
  toPlain(getHomeById(state, homeId));

/**
 * An unknown home and a missing field both give null. An empty string stays, since `??` replaces
 * only null and undefined.
 */
const field =
  (name: 'title' | 'email' | 'countryISO') =>
  (state: RootState, homeId: Id): string | null =>
    getHomeById(state, homeId)?.get(name) ?? null;
export const getHomeTitleById = field('title');
export const getHomeEmailById = field('email');
export const getHomeCountryISOById = field('countryISO');

/** What the household has chosen, else the currency of the home's country. */
export const getHomeCurrencyById = (state: RootState, homeId: Id): string | null => {
  const home = getHomeById(state, homeId);
  // Without this, an unknown home would be given a currency by way of a missing country.
  if (!home) return null;
  // With `||` an empty currency counts as not chosen: `''` in a home with the country `NOR` gives
  // `NOK`.
  return home.getIn(['settings', 'currency']) || getCountryCurrency(home.get('countryISO'));
};

/**
 * Remembered by the stored list itself, so homes can be read in turn without losing each other's
 * result. Filtering inside the selector would build a new list at each call.
 */
const titled = weakMemoize((tags: List<ImmutableTag>) => tags.filter((tag) => tag.get('title')));
/** The folders pinned to a home. */
export const getHomeTags = (state: RootState, homeId: Id): List<ImmutableTag> => {
  const tags = getHomeById(state, homeId)?.get('tags');
  return tags ? titled(tags) : IMMUTABLE_EMPTY_ARRAY;
};

/**
 * The reducer adds new images at the end, so the stored order is not the one shown. Null entries
 * are dropped here too, which lets `isPhotoFavourite` read every id without a check.
 */
const ordered = weakMemoize(inDisplayOrder);
/** The favourite images of a home, as they are shown. */
export const getHomeImages = (state: RootState, homeId: Id): List<ImmutableImage> => {
  const images = getHomeById(state, homeId)?.get('images');
  return images ? ordered(images) : IMMUTABLE_EMPTY_ARRAY;
};
export const getHomeImagesJS = (state: RootState, homeId: Id): ImageFile[] =>
  toPlain(getHomeImages(state, homeId));
export const isPhotoFavourite = (state: RootState, homeId: Id, photoId: Id): boolean =>
  getHomeImages(state, homeId).some((image) => image.get('id') === photoId);

/** The cover image. */
export const getHomeImage = (state: RootState, homeId: Id): ImmutableImage | null | undefined => {
  // Null means that the home is unknown. A known home without a cover may also give undefined.
  const home = getHomeById(state, homeId);
  return home ? home.get('image') : null;
};
export const getHomeImageJS = (state: RootState, homeId: Id): ImageFile | null =>
  toPlain(getHomeImage(state, homeId)) ?? null;

/** What somebody has written under a picture of the home. One that was taken as the cover has a mark there instead. */
export const getHomeImageCaption = ({ caption }: ImageFile) =>
  caption === IS_UPDATED_IMAGE ? null : caption;

// All homes

export const getAllHomesIDs = (state: RootState) => collection(state).get('allIds');
/**
 * `allIds` gives the order and `byId` the content. An id without a stored home is left out, so
 * this list can be shorter than `allIds`.
 */
export const getHomes = selectByIdentity([collection], (homes) =>
  homes
    .get('allIds')
    .map((id) => homes.get('byId').get(id))
    .filter((home) => home !== undefined),
);
export const getHomesArray = selectByIdentity([getHomes], (homes) => homes.toArray());
/**
 * Homes without a title are left out here but not in `getHomes`, so the positions in the two can
 * differ.
 */
export const getHomesJs = selectByIdentity([getHomesArray], (homes): Home[] =>
  homes.filter((home) => home.get('title')).map((home) => toPlain(home)),
);
export const hasMultipleHomes = (state: RootState): boolean => getHomes(state).size > 1;
export const hasAtLeastOneHome = (state: RootState): boolean => !getHomes(state).isEmpty();
/**
 * A home is shared from its second member on. One whose members are not known counts as having
 * none.
 */
export const hasSharedHomes = (state: RootState): boolean =>
  collection(state)
    .get('byId')
    .some((home) => (home.get('users')?.size ?? 0) > 1);

/** Titles by the ids of the homes. */
export const getHomeTitles = selectByIdentity([getHomes], (homes) =>
  ImmutableMap<string, string>(homes.map((home) => [home.get('id'), home.get('title') ?? ''] as const)),
);
/** The same, as an input for other selectors. */
export const getHomeTitlesFunc = (state: RootState) => getHomeTitles(state);

// The current home

export const getHome = (state: RootState): ImmutableHome | null =>
  getHomeById(state, currentHomeId(state)) ?? null;
/**
 * Without a current home this is the shared empty object, so each field may be missing and nothing
 * may be written to it.
 */
export const getHomeJs = (state: RootState): Partial<Home> => toPlain(getHome(state)) ?? EMPTY_OBJECT;
/**
 * Unlike the id in the session, this is null while the current home is not among the stored ones.
 */
export const getHomeId = (state: RootState): string | null => getHome(state)?.get('id') ?? null;
export const getHomeTitle = (state: RootState): string => getHome(state)?.get('title') ?? '';
export const getOwnerIdOfCurrentHome = (state: RootState): string | null =>
  getHome(state)?.getIn(['owner', 'id']) ?? null;
/** The address of its cover image. */
export const getCurrentHomeAvatar = (state: RootState) => getHome(state)?.getIn(['image', 'mediumUrl']);

export const getHomeUsers = (state: RootState) => getHome(state)?.get('users') ?? null;
/**
 * Members without an email are left out, so an index here does not point to the same person in
 * `getHomeUsers`.
 */
export const getHomeUsersEmails = selectByIdentity([getHomeUsers], (users): string[] =>
  users
    ? users
        .toArray()
        .map((user) => user.get('email') ?? '')
        .filter(Boolean)
    : EMPTY_ARRAY,
);
/** The signed-in person first, then the owner, then the others. */
export const getCurrentHomeUsersListWithRankOrder = selectByIdentity(
  [getHomeUsers, getOwnerIdOfCurrentHome, userId],
  (users, owner, me): Immutable<User[]> => {
    // The lowest rank goes first, and a signed-in owner gets 0. `sortBy` is stable, so the others
    // keep their order: `other, owner, me` becomes `me, owner, other`.
    const rank = (user: Immutable<User>) => (user.get('id') === me ? 0 : user.get('id') === owner ? 1 : 2);
    return users ? users.sortBy(rank) : IMMUTABLE_EMPTY_ARRAY;
  },
);

const currentTags = (state: RootState) => getHome(state)?.get('tags');
/**
 * A tag without a title keeps its place here, unlike in `getHomeTags`, so an index counts over all
 * stored tags. The result is compared by value, because `map` builds a new list even when a tag
 * changed in something other than its title.
 */
export const getHomeTagsTitles = selectByValue(
  [currentTags],
  (tags): List<string> => (tags ? tags.map((tag) => tag.get('title')) : IMMUTABLE_EMPTY_ARRAY),
);
export const getHomeTagsTitlesJS = selectByValue([getHomeTagsTitles], (titles) => titles.toArray());
/**
 * Searches the current home only: a tag of another home gives null.
 */
export const getHomeTagTitleById = (state: RootState, tagId: Id): string | null =>
  currentTags(state)
    ?.find((tag) => tag.get('id') === tagId)
    ?.get('title') ?? null;

// How requests stand, and what they brought

export const getHomesLoading = (state: RootState) => view(state).get('homesLoading');
export const getHomesError = (state: RootState) => view(state).get('homesError');
/** A home is being deleted or left. */
export const getIsHomeDeleting = (state: RootState) => view(state).get('homeDeleteLoading');
export const getHomeDeleted = (state: RootState) => view(state).get('homeDeleted');
export const getHomeCreated = (state: RootState) => view(state).get('homeCreated');
export const getHomeCreateLoading = (state: RootState) => view(state).get('homeCreateLoading');
export const getHomeShared = (state: RootState) => view(state).get('homeShared');
/**
 * Either way of saving counts. A creation flag that is null or false lets the one for updates
 * decide.
 */
export const getHomeSaved = (state: RootState) => getHomeCreated(state) || view(state).get('homeUpdated');
export const getHomeImageUpdated = (state: RootState) => view(state).get('homeImageUpdated');
export const getCreatedHome = (state: RootState) => data(state).get('createdHome');
/**
 * A created home takes precedence, so an updated one shows only while `createdHome` is empty.
 */
export const getSavedHome = (state: RootState) => getCreatedHome(state) ?? data(state).get('updatedHome');

/** What can be chosen in the settings of a home. */
export const getHomeAttributes = (state: RootState, homeId: Id): HomeAttributes =>
  toPlain(
    data(state)
      .get('attributes')
      .get(homeId as string),
  ) ?? EMPTY_OBJECT;

// Invitations

export const getPendingHomeInvites = (state: RootState): Immutable<HomeInvite[]> =>
  data(state).get('homeInvites') ?? IMMUTABLE_EMPTY_ARRAY;
/**
 * The filter builds a new list, so it runs again only when the current home or the invitations
 * change.
 */
export const getCurrentPendingHomeInvites = selectByIdentity(
  [currentHomeId, getPendingHomeInvites],
  (homeId, invites): Immutable<HomeInvite[]> =>
    homeId ? invites.filter((invite) => invite.getIn(['home', 'id']) === homeId) : IMMUTABLE_EMPTY_ARRAY,
);
/** The one that is shown over everything. */
export const getPendingHomeInvite = (state: RootState): HomeInvite | null =>
  toPlain(view(state).get('homeInvite'));
