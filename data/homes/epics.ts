import { combineEpics, ofType } from 'redux-observable';
import { filter, switchMap, takeUntil } from 'rxjs';
import { Analytics } from '@/core/analytics/analytics';
import { EVENTS } from '@/core/analytics/events';
import { followEpic, requestEpic, requireRecord, toActions, untilSignOut } from '@/core/request/epics';
import { isGone } from '@/core/request/failure';
import { currentHomeId, isAuthenticated } from '@/core/session/selectors';
import type { AppAction, AppEpic, RootState } from '@/core/store/types';
import { type ShownChange, shownChange, takeBack } from '@/core/takeBack';
import { getTimeZone } from '@/platform/system/locale';
import { AUTHENTICATE, fetchHomeTimeline, generalCache, SIGNED_UP } from '../general/actions';
import { checkHomeInvites } from '../general/selectors';
import type { HomeInvite } from '../records';
import * as actions from './actions';
import * as types from './actionTypes';
import * as documents from './documents';
import { showLeftFacts, untilAnswered } from './leftFacts';
import { getAllHomesIDs, getHomeById, getIsHomeDeleting, getPendingHomeInvite } from './selectors';

const { home, homesCache } = actions;

/** Homes that were deleted or left elsewhere. Whoever had one of them in view goes on in the first that remains. */
const loseHomes = (lost: string[], remaining: string[], state: RootState): AppAction[] => {
  const forgotten = lost.flatMap((id) => [homesCache.deleteHome({ id }), generalCache.loseHome({ id })]);
  const [next] = remaining;
  return next && lost.includes(currentHomeId(state) ?? '')
    ? [home.set({ id: next }), ...forgotten]
    : forgotten;
};

/** The id of the home in view is stored apart from the list, and may have outlived its entry there. */
const knownHomes = (state: RootState): string[] => {
  const listed = getAllHomesIDs(state).toArray();
  const current = currentHomeId(state);
  return current && !listed.includes(current) ? [...listed, current] : listed;
};

const fetchHomes = requestEpic({
  on: types.HOMES.FETCH,
  document: documents.Homes,
  // A home that was added while the list was on its way may be too new for it, and is not lost.
  remember: (_, state) => knownHomes(state),
  done: ({ homes }, _, { state, remembered: known }) => {
    const ids = homes?.map(({ id }) => id) ?? known;
    const lost = knownHomes(state).filter((id) => known.includes(id) && !ids.includes(id));
    return [actions.homes.success({ homes }), ...loseHomes(lost, ids, state)];
  },
  failed: actions.homes.error,
});

/** The new order shows at once, and the old one returns when it is not saved. */
const reorderHomesEpic = requestEpic({
  on: types.HOMES.REORDER,
  document: documents.ReorderHomes,
  options: { turn: [types.HOMES.REORDER] },
  remember: shownChange,
  done: (answer, { homeIds }) => {
    requireRecord(answer, 'Null response');
    return actions.reorderHomes.success({ homeIds });
  },
  failed: ({ error }, _, { remembered }) => [actions.reorderHomes.error({ error }), takeBack(remembered)],
});

const loseHome = (id: string, state: RootState) => {
  const others = getAllHomesIDs(state).filter((other) => other !== id);
  // The person's own deletion ends by its own answer.
  return getHomeById(state, id) && !getIsHomeDeleting(state) ? loseHomes([id], others.toArray(), state) : [];
};

/** The server answers null for a home that is deleted, and refuses one that the person has left. */
const fetchHome = requestEpic({
  on: types.HOME.FETCH,
  document: documents.Home,
  done: (answer, { id }, { state }) => {
    if (answer.home === null)
      return [home.error({ error: new Error('FetchHomeError') }), ...loseHome(id, state)];
    const fetched = requireRecord(answer.home, 'FetchHomeError');
    return [home.success({ home: fetched }), homesCache.updateHome({ updatedHome: fetched })];
  },
  failed: ({ error }, { id }, { state }) => [
    home.error({ error }),
    ...(isGone(error) ? loseHome(id, state) : []),
  ],
});

const fetchHomeOptions = requestEpic({
  on: types.HOME_OPTIONS.FETCH,
  document: documents.HomeOptions,
  variables: ({ homeId }) => ({ id: homeId }),
  done: ({ homeOptions }, { homeId }) =>
    actions.homeOptions.success({ attributes: homeOptions?.attributes, homeId }),
  failed: actions.homeOptions.error,
});

const createHomeEpic = requestEpic({
  on: types.CREATE_HOME.FETCH,
  latest: ({ requestId }) => requestId,
  document: documents.CreateHome,
  // What the server does by the hour, such as a reminder, it does by the clock of the home.
  variables: ({ home: newHome }) => ({ ...newHome, settings: { timeZone: getTimeZone() } }),
  options: ({ requestId }) => (requestId ? { headers: { 'Idempotency-Key': requestId } } : undefined),
  done: (answer, { home: { timeScreenOpened }, requestId }) => {
    const createdHome = requireRecord(answer.home, 'CreateHomeError');
    const { id, country } = createdHome;
    void Analytics.logEvent(EVENTS.CREATED_HOME, { time_taken: (Date.now() - timeScreenOpened) / 1000 });
    return [
      actions.createHome.success({ createdHome, requestId }),
      homesCache.addHome({ createdHome }),
      home.set({ id }),
      home.setCountry({ country }),
      generalCache.increaseUserDataHomesCount(),
    ];
  },
  failed: ({ error }, { requestId }) => actions.createHome.error({ error, requestId }),
});

const updateHomeEpic = requestEpic({
  on: types.UPDATE_HOME.FETCH,
  document: documents.UpdateHome,
  variables: ({ home: edit }) => edit,
  options: ({ home: edit, requestId }) => untilAnswered(edit, requestId),
  done: (answer, { requestId }, { state }) => {
    const updatedHome = requireRecord(answer.home, 'UpdateHomeError');
    return [
      actions.updateHome.success({ updatedHome, requestId }),
      homesCache.updateHome({ updatedHome }),
      // Another home may have come into view since.
      updatedHome.id === currentHomeId(state) && home.setCountry({ country: updatedHome.country }),
    ];
  },
  failed: ({ error }, { requestId }) => actions.updateHome.error({ error, requestId }),
});

const updateHomeImageEpic = requestEpic({
  on: types.UPDATE_HOME_IMAGE.FETCH,
  document: documents.UpdateHomeImage,
  variables: ({ id, image, known }) => ({ id, image, known }),
  done: ({ home: updatedHome }, { id, image, requestId }) => [
    actions.updateHomeImage.success({ updatedHome, requestId }),
    homesCache.updateHome({ updatedHome }),
    // A picture has joined those behind the cover: the one that was replaced, or this one if another was chosen since.
    image && home.fetch({ id }),
  ],
  failed: ({ error }, { requestId }) => actions.updateHomeImage.error({ error, requestId }),
});

/** Another home, another timeline. */
const switchHome = followEpic(types.HOME.SET, ({ id }) => fetchHomeTimeline.fetch({ homeId: id }));

/** Side by side, so that of two people invited in a row neither is missing from the list. */
const shareHomeEpic = requestEpic({
  on: types.SHARE_HOME.FETCH,
  document: documents.ShareHome,
  done: ({ shareHome }, { email }) => [
    actions.shareHome.success({ sharedHome: shareHome, email }),
    homesCache.addHomeInvite({ homeInvite: shareHome }),
  ],
  failed: ({ error }, { email }) => actions.shareHome.error({ error, email }),
});

const deleteHomeEpic = requestEpic({
  on: types.DELETE_HOME.FETCH,
  latest: ({ id }) => id,
  document: documents.DeleteHome,
  done: (_, { id }) => {
    void Analytics.logEvent(EVENTS.DELETED_HOME);
    return [homesCache.deleteHome({ id }), actions.deleteHome.success()];
  },
  failed: actions.deleteHome.error,
});

const leaveHomeEpic = requestEpic({
  on: types.LEAVE_HOME.FETCH,
  latest: ({ id }) => id,
  document: documents.removeUserFromHome,
  done: (_, { id }) => [actions.leaveHome.success(), homesCache.deleteHome({ id })],
  failed: actions.leaveHome.error,
});

const createShortcutEpic = requestEpic({
  on: types.CREATE_SHORTCUT.FETCH,
  latest: ({ home: homeId }) => homeId,
  options: ({ home: homeId }) => ({ turn: [homeId] }),
  document: documents.CreateShortcut,
  done: ({ createUserHomeTag: { tags: updatedTags } }, { home: homeId }) => [
    actions.createShortcut.success({ updatedTags }),
    homesCache.updateHomeTags({ updatedTags, homeId }),
  ],
  failed: actions.createShortcut.error,
});

const deleteShortcutEpic = requestEpic({
  on: types.DELETE_SHORTCUT.FETCH,
  latest: ({ home: homeId }) => homeId,
  options: ({ home: homeId }) => ({ turn: [homeId] }),
  document: documents.DeleteShortcut,
  done: ({ deleteUserHomeTag: { tags: updatedTags } }, { home: homeId }) => [
    actions.deleteShortcut.success({ updatedTags }),
    homesCache.updateHomeTags({ updatedTags, homeId }),
  ],
  failed: actions.deleteShortcut.error,
});

const updateHomeTagsEpic = requestEpic({
  on: types.UPDATE_HOME_TAGS.FETCH,
  latest: ({ id }) => id,
  document: documents.UpdateHomeTags,
  done: ({ updateHomeTags }, { id }) => [
    actions.updateHomeTags.success({ updateHomeTags }),
    homesCache.updateHomeTags({ updatedTags: updateHomeTags.tags, homeId: id }),
  ],
  failed: actions.updateHomeTags.error,
});

const updateHomePropertiesEpic = requestEpic({
  on: types.UPDATE_HOME_PROPERTIES.FETCH,
  latest: ({ id }) => id,
  document: documents.UpdateHomeProperties,
  variables: ({ requestId, ...answers }) => answers,
  options: ({ requestId, ...answers }) => untilAnswered(answers, requestId),
  done: actions.updateHomeProperties.success,
  failed: actions.updateHomeProperties.error,
});

const getHomeInvites = requestEpic({
  on: types.PENDING_HOME_INVITES.FETCH,
  document: documents.PendingShareHomeInvites,
  done: ({ pendingShareHomeInvites }) =>
    actions.pendingHomeInvites.success({ homeInvites: pendingShareHomeInvites }),
  failed: actions.pendingHomeInvites.error,
});

/**
 * Offers an invitation that no push message has brought, and takes back one that was recalled. A sign-up looks for
 * itself, when its turn has come.
 */
const offerHomeInvite: AppEpic = (action$, state$, { request }) =>
  action$.pipe(
    ofType<AppAction, string>(types.HOME_INVITE.CHECK, AUTHENTICATE.REQUEST, SIGNED_UP.REQUEST),
    // The socket may be up before the store knows of the session.
    filter(() => isAuthenticated(state$.value) && !checkHomeInvites(state$.value)),
    switchMap(() =>
      request(documents.ShareHomeInvites).pipe(
        toActions<{ shareHomeInvites: HomeInvite[] | null }>({
          done: ({ shareHomeInvites }) => {
            const shown = getPendingHomeInvite(state$.value);
            if (shareHomeInvites?.some(({ id }) => id === shown?.id)) return null;
            const homeInvite = shareHomeInvites?.[0];
            return [
              // It may have been accepted on another device, or by a request whose answer was lost.
              shown && actions.homes.fetch(),
              homeInvite ? actions.homeInvites.add({ homeInvite }) : shown && actions.homeInvites.remove(),
            ];
          },
        }),
        // An answer that was on its way knows nothing of what was pushed or declined since.
        takeUntil(action$.pipe(ofType<AppAction, string>(types.HOME_INVITE.ADD, types.HOME_INVITE.REMOVE))),
        untilSignOut(action$),
      ),
    ),
  );

const dismissHomeInvite = requestEpic({
  on: types.DISMISS_PENDING_HOME_INVITE.FETCH,
  document: documents.DeclineShareHomeInvite,
  done: (_, { inviteId }) => [
    actions.dismissPendingHomeInvite.success(),
    homesCache.removeHomeInvite({ inviteId }),
  ],
  failed: actions.dismissPendingHomeInvite.error,
});

/**
 * A home's pictures change at once, and what is not saved goes back. The home is also fetched again then: it may be only
 * the answer that was lost. The server puts each picture behind the others, so one waits until the last has arrived.
 */
const ofImages = {
  options: ({ home: id, homeId = id }: AppAction['payload']) => ({ turn: [homeId] }),
  remember: shownChange,
};

const restoreImages = (change: ShownChange, id: string) => [takeBack(change), home.fetch({ id })];

const addHomeImageEpic = requestEpic({
  ...ofImages,
  options: ({ home: id, requestId }) => ({
    turn: [id],
    headers: requestId ? { 'Idempotency-Key': requestId } : undefined,
  }),
  on: types.ADD_HOME_IMAGE.FETCH,
  document: documents.AddToHomeImages,
  variables: ({ home: homeId, image }) => ({ home: homeId, image: image.id }),
  done: ({ home: updatedHome }, { requestId }) => actions.addHomeImage.success({ updatedHome, requestId }),
  failed: ({ error }, { home: homeId, requestId }, { remembered }) => [
    actions.addHomeImage.error({ error, requestId }),
    ...restoreImages(remembered, homeId),
  ],
});

const removeHomeImageEpic = requestEpic({
  ...ofImages,
  on: types.DELETE_HOME_IMAGE.FETCH,
  document: documents.deleteFromHomeImages,
  variables: ({ home: homeId, image }) => ({ home: homeId, image: image.id }),
  done: ({ home: updatedHome }) => actions.deleteHomeImage.success({ updatedHome }),
  failed: ({ error }, { home: homeId }, { remembered }) => [
    actions.deleteHomeImage.error({ error }),
    ...restoreImages(remembered, homeId),
  ],
});

const fetchHomeFeedsEpic = requestEpic({
  on: types.HOME_FEEDS.FETCH,
  document: documents.HomeFeed,
  done: ({ homeFeed }) => actions.homeFeeds.success({ homeFeed: homeFeed ?? [] }),
  failed: actions.homeFeeds.error,
});

const reorderHomeImagesEpic = requestEpic({
  ...ofImages,
  on: types.HOME_IMAGES.REORDER,
  document: documents.ReorderHomeImages,
  variables: ({ items, homeId, knownImageIds }) => ({
    imageIds: items.map(({ id }: { id: string }) => id),
    knownImageIds,
    homeId,
  }),
  // Another member may have added pictures meanwhile, or chosen a cover, which stays.
  done: (_, { items, homeId }) => [
    actions.reorderHomeImages.success({ items, homeId }),
    home.fetch({ id: homeId }),
  ],
  failed: ({ error }, { homeId }, { remembered }) => [
    actions.reorderHomeImages.error({ error }),
    ...restoreImages(remembered, homeId),
  ],
});

export const homesEpic = combineEpics(
  fetchHomes,
  reorderHomesEpic,
  fetchHome,
  fetchHomeOptions,
  createHomeEpic,
  updateHomeEpic,
  showLeftFacts,
  updateHomeImageEpic,
  switchHome,
  shareHomeEpic,
  deleteHomeEpic,
  leaveHomeEpic,
  createShortcutEpic,
  deleteShortcutEpic,
  updateHomeTagsEpic,
  updateHomePropertiesEpic,
  getHomeInvites,
  offerHomeInvite,
  dismissHomeInvite,
  addHomeImageEpic,
  removeHomeImageEpic,
  fetchHomeFeedsEpic,
  reorderHomeImagesEpic,
);
