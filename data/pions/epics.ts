/*
 * Turns requests to fetch, create, change and delete items into server calls, and the answers into
 * updates of each place that shows an item: its folder, the inbox, the recent list, the timeline
 * and the tiles. In a request epic, remember captures something when the request starts, and done
 * or failed return the actions to dispatch, where an entry of false or null stands for nothing.
 * The epics hand work to each other through actions: a change refused because something is gone
 * fetches the item, and that fetch forgets it if it is gone itself. Changes left by an ended app
 * are put back into the state separately.
 */
import { combineEpics } from 'redux-observable';
import { filter, map, pipe, tap, throttleTime } from 'rxjs';
import { requestAction } from '@/core/actions/toolkit';
import { Analytics } from '@/core/analytics/analytics';
import { ACTIONS, EVENTS } from '@/core/analytics/events';
import { PionTypes } from '@/core/constants/pions';
import { toImmutable, toPlain } from '@/core/immutable';
import { followEpic, requestEpic, showLeft } from '@/core/request/epics';
import { isGone } from '@/core/request/failure';
import { callOf } from '@/core/request/outbox';
import { RouteNames } from '@/core/routeNames';
import { currentHomeId } from '@/core/session/selectors';
import type { AppAction, AppEpic, RootState } from '@/core/store/types';
import { shownChange, takeBack } from '@/core/takeBack';
import { cache } from '../cards/actions';
import { cardThatHolds, getSystemPions } from '../cards/pionSelectors';
import { activity, generalCache, updateTimelineFilters } from '../general/actions';
import { isInInbox } from '../general/activitySelectors';
import { getTimelineEvent } from '../general/timelineSections';
import { cardlessPionsCache } from '../information/actions';
import { getHomeOfCardlessPion } from '../information/selectors';
import { addCardBatchNotifications } from '../notification/actions';
import { gone, recent } from '../quickStart/actions';
import type { ImageFile, ImmutablePion, Payload, Pion } from '../records';
import { tellNotSaved } from '../tellNotSaved';
import {
  actionPions,
  createCardTask,
  createPion,
  deleteCardTask,
  deletePion,
  deleteSystemPions,
  type NewPion,
  type PionEdit,
  pion,
  TOGGLE_ACTION_PION,
  TOGGLE_JUST_CREATED,
  tipPions,
  updatePion,
} from './actions';
import { PionsActionTypes as Types } from './actionTypes';
import { attemptsToChange, attemptsToMake } from './attempts';
import {
  CardActionPions,
  CardTipPions,
  CreateCardTask,
  CreatePion,
  DeleteCardTask,
  DeletePion,
  FetchPion,
  SendDismissActionPionPushNotification,
  UpdateFile,
  UpdateImageFile,
  UpdatePion,
} from './documents';
import { findPion, pionWithFile } from './findPion';
import type { ARSceneNote } from './kinds';
import { logPion, openScreen, tellScreen, withChosenPhoto } from './parts/answers';
import {
  convertPionEpic,
  detectBrandEpic,
  detectModelEpic,
  detectProductTypeEpic,
  detectTypePlateContentEpic,
  fileRotation,
  findAndCreatePdfPionEpic,
  recognizeTypePlateEpic,
} from './recognitionEpics';
import { sceneNotes } from './sceneNotes';
import { getPionById } from './selectors';

/**
 * For an item without a folder, which is kept by home instead. An item that names no home is filed
 * under null.
 */
const updateCardless = (changed: Pion) =>
  cardlessPionsCache.updatePion({ pion: changed, homeId: changed.home ?? null });

/** An event is on the timeline unless somebody took it off. */
const isOnTimeline = ({ type, showOnTimeline }: Pion) =>
  type === PionTypes.TIMELINE && showOnTimeline !== false;

/**
 * Gives a list to be spread into others, empty for anything but an event that is shown. The event
 * is added before the filters are updated, so that they take it into account.
 */
const showOnTimeline = (event: Pion) =>
  isOnTimeline(event) ? [generalCache.addHomeTimeline({ timelinePion: event }), updateTimelineFilters()] : [];

/** An item that has left the inbox, for a folder or for good. A notice does not say of which home. */
const leaveInbox = (id: string, state: RootState) => [
  cardlessPionsCache.deletePion({ id, homeId: getHomeOfCardlessPion(state, id) }),
  isInInbox(state, id) && activity.dismissActivityItem({ type: 'inbox', pionId: id }),
];

/** For an item that the server turns out not to have for this person. */
function forgetPion(id: string, state: RootState) {
  // The failed request brings no item along, so the folder to clear has to be looked up in the
  // state.
  const cardId = cardThatHolds(state, id, null);
  return [gone({ id }), cardId ? cache.deleteCardPion({ id, cardId }) : null, ...leaveInbox(id, state)];
}

const fetchPionEpic = requestEpic({
  on: Types.PION.FETCH,
  document: FetchPion,
  done: ({ pion: fetched }, { id }, { state }) => {
    // An answer without an item is reported as an error of null, which ends the loading but,
    // unlike an error that says the item is gone, removes nothing.
    if (!fetched) return pion.error({ error: null, id });
    if (!fetched.card) return updateCardless(fetched);
    // This is read before the returned actions are dispatched. An item known as cardless that now
    // has a folder must leave the inbox, or it would show in both places.
    const wasInInbox = isInInbox(state, id) || getHomeOfCardlessPion(state, id);
    return [pion.success({ pion: fetched }), ...(wasInInbox ? leaveInbox(id, state) : [])];
  },
  failed: ({ error }, { id }, { state }) => [
    pion.error({ error, id }),
    ...(isGone(error) ? forgetPion(id, state) : []),
  ],
});

/**
 * Wraps an item as a call to create it, for use as a fallback by both creating and changing.
 */
const making = (item: NewPion) => callOf(CreatePion, item);

const createPionEpic = requestEpic({
  on: Types.CREATE_PION.FETCH,
  document: CreatePion,
  // Only the item itself goes to the server as variables. The request id travels in a header, and
  // without one there are neither headers nor fallbacks.
  variables: ({ pion: sent }) => sent,
  // The server makes one item for all requests with the same id.
  options: ({ pion: sent, requestId }) =>
    requestId
      ? {
          headers: { 'Idempotency-Key': requestId },
          // If its home is gone, too, it waits for another.
          otherwise: attemptsToMake(sent).slice(-1).map(making),
          // A link asks for its address only once it is there.
          isBlank: sent.payload?.url === '',
        }
      : undefined,
  // Taken when the request starts, because by the time of the answer another note may be open, and
  // that one must not receive this item's identity.
  remember: () => openScreen(RouteNames.NOTE),
  done: ({ pion: answer }, { pion: sent, requestId }, { remembered: noteScreen }) => {
    // An answer can arrive and still hold no item. Without an id nothing could be stored or found
    // again, so it counts as a failure and keeps the request id for whoever waits on it.
    if (!answer?.id) return createPion.error({ error: new Error('Pion creation failed'), requestId });
    // The server may not have an address for a new photo yet, so the file just chosen is shown in
    // the meantime.
    const createdPion = withChosenPhoto(answer, sent.payload?.file);
    const { id, type, card, home = null, startDate } = createdPion;
    logPion(ACTIONS.CREATED_PION, createdPion);
    // A note that was new gets the identity it will be saved under from now on.
    if (type === PionTypes.NOTE) tellScreen(noteScreen, { id, pion: toImmutable(createdPion) });
    // The success goes first, followed by the mark as just created. The item then goes either to
    // its folder or to the recent list and the inbox, never to both. An event without a startDate
    // is left off the timeline.
    return [
      createPion.success({ createdPion, requestId }),
      requestAction(TOGGLE_JUST_CREATED)({ id }),
      ...(card
        ? [cache.addCardPion({ createdPion }), cache.updateCardPion({ updatedPion: createdPion })]
        : [recent.add({ item: createdPion, homeId: home }), updateCardless(createdPion)]),
      ...(startDate ? showOnTimeline(createdPion) : []),
    ];
  },
  failed: ({ error }, { requestId }) => createPion.error({ error, requestId }),
});

const updatePionEpic = requestEpic({
  on: Types.UPDATE_PION.FETCH,
  document: UpdatePion,
  // The payload also carries data for local use, such as the request id and the activity tab,
  // which are not part of the change.
  variables: ({ pion: sent }) => sent,
  // An upload has one id for two different changes, so only what is joined is named. Nor is a list of photos alone: if it got
  // no answer, none was taken out.
  options({ pion: sent, requestId, anew }) {
    // With replaces holding only files, the joined keys are exactly 'files' and no options are
    // given. With title and files they are 'title,files', and the request gets its header.
    if (!sent.replaces || Object.keys(sent.replaces).join() === 'files') return undefined;
    // The first attempt is dropped and the others become fallbacks, with attempts to create the
    // item anew placed after them. If there is nothing to make anew, no fallback is given at all,
    // not even these edits.
    const unmoved = attemptsToChange<PionEdit>(sent).slice(1);
    return {
      headers: { 'Idempotency-Key': requestId },
      otherwise: anew && [
        ...unmoved.map((edit) => callOf(UpdatePion, edit)),
        ...attemptsToMake(anew).map(making),
      ],
    };
  },
  // As with a creation, the screen is captured at the start, so that the answer can be compared
  // with what was open then.
  remember: () => openScreen(RouteNames.NOTE),
  done: (
    { pion: answer },
    { pion: sent, updatedInActivityTab, requestId },
    { state, remembered: noteScreen },
  ) => {
    // A response without an item changes nothing in the caches; it just ends this request as a
    // failure.
    if (!answer) return updatePion.error({ error: 'update error', requestId });
    const updatedPion = withChosenPhoto(answer, sent.payload?.file);
    const { id, type, card, home, payload } = updatedPion;
    const isEvent = type === PionTypes.TIMELINE;
    // The folder is looked up in the state, because the answer names only the new one. For events
    // there is a second source, the item stored under the id that was sent; for other types this
    // ends as false.
    const previousCard =
      cardThatHolds(state, id, card) ?? (isEvent && getPionById(state, sent.id)?.get('card'));
    // An event held by folder a and answered with folder b has left a: it is deleted there and
    // added to b. If the answer has no folder, it is deleted from a and goes to the cardless cache
    // instead.
    const hasLeftCard = previousCard && previousCard !== card;
    // Being shown is not enough: an event that now belongs to another home has to go from the
    // timeline of the current one.
    const staysOnTimeline = isOnTimeline(updatedPion) && home === currentHomeId(state);
    logPion(ACTIONS.UPDATED_PION, updatedPion);
    // The note's id is passed as well, so that a screen that has since turned to another note is
    // not given this one's content.
    if (type === PionTypes.NOTE) tellScreen(noteScreen, { pion: toImmutable(updatedPion) }, id);
    // The order matters for events. One that moved from home h to h2 is first deleted from the
    // timeline, then added and sorted for h2; the other way round, the deletion could take away
    // what was just added. The filters come last, after all moves.
    return [
      updatePion.success({ updatedPion, requestId }),
      card ? cache.updateCardPion({ updatedPion }) : updateCardless(updatedPion),
      updatedInActivityTab && generalCache.updateActivityPion({ updatedPion, updatedInActivityTab }),
      isEvent && !staysOnTimeline && generalCache.deleteHomeTimeline({ pionId: id }),
      isOnTimeline(updatedPion) && generalCache.addHomeTimeline({ timelinePion: updatedPion }),
      isOnTimeline(updatedPion) && generalCache.resortHomeTimeline({ homeId: home }),
      hasLeftCard && cache.deleteCardPion({ id, cardId: previousCard, type }),
      hasLeftCard && card && cache.addCardPion({ createdPion: updatedPion }),
      isEvent && (payload?.eventTypes || payload?.eventType) && updateTimelineFilters(),
    ];
  },
  // It may also be the folder that is gone. The item's own answer tells.
  failed: ({ error }, { pion: { id }, requestId }) => [
    updatePion.error({ error, requestId }),
    isGone(error) && pion.fetch({ id }),
  ],
});

/** An item as the server will answer it: with records of its files, and another name for an event's description. */
const asAnswered = (item: Pion, payload: Payload = {}) =>
  ({
    ...item,
    ...payload,
    ...(Array.isArray(payload.files) && { files: payload.files.map((id) => ({ id })) }),
    ...('description' in payload && { timelineDescription: payload.description }),
    payload: { ...item.payload, ...payload },
  }) as Pion;

/** What an ended app has left shows again before the server has it: a new item by the key that it is made with. */
const showLeftNew = showLeft<NewPion>(CreatePion, ({ cardId = null, home, type, payload }, _, id) => {
  // The payload is laid over the item and also kept in it: a title Roof with files ['tile'] gives
  // title 'Roof' and files [{ id: 'tile' }], while payload.files still holds the bare ids.
  const createdPion = asAnswered({ id, card: cardId, home, type, confirmed: true } as Pion, payload);
  return [
    cardId ? cache.addCardPion({ createdPion }) : updateCardless(createdPion),
    ...showOnTimeline(createdPion),
  ];
});

const showLeftEdit = showLeft<PionEdit>(UpdatePion, ({ id, payload }, state) => {
  // An event may be known only from the timeline and not from a folder or the inbox, so that is
  // the second place to look.
  const stored = toPlain(findPion(state, id)) ?? getTimelineEvent(state, id);
  // An edit holds just the changed fields. With no stored item to lay them over, there is nothing
  // complete enough to show.
  if (!stored) return null;
  // The current home is a default that a stored home overrides, and the edited fields in turn
  // override the stored ones.
  const updatedPion = asAnswered({ home: currentHomeId(state), ...stored }, payload);
  return [
    stored.card ? cache.updateCardPion({ updatedPion }) : updateCardless(updatedPion),
    ...showOnTimeline(updatedPion),
  ];
});

const showLeftCaption = showLeft<ImageFile & { replaces?: unknown }>(
  UpdateImageFile,
  ({ id, replaces, ...texts }, state) => {
    // Within this handler pion is the stored item that holds the file, not the action creator
    // imported under the same name. If no item holds it, the result is empty and nothing is
    // dispatched.
    const pion = toPlain(pionWithFile(state, id));
    // Taking replaces out beforehand keeps it from ending up in the photo. The remaining fields
    // are laid over the one photo with this id, and the others pass through unchanged.
    const photos = pion?.photos?.map((photo) => (photo.id === id ? { ...photo, ...texts } : photo));
    return pion && cache.updateCardPion({ updatedPion: { ...pion, photos } });
  },
);

/**
 * A note as it is sent, with the id of its picture in file, whereas a stored note has that id in
 * image.id.
 */
type SentNote = ARSceneNote & { file: string };

const showLeftRoomNotes = showLeft<{ id: string; notes: SentNote[] }>(
  UpdateFile,
  ({ id, notes: sent }, state) => {
    const pion = toPlain(pionWithFile(state, id));
    // The file may belong to an item without a scene, which has no notes that could take the
    // texts.
    if (!pion?.scene) return null;
    // The stored notes set the order and the number, so a sent note whose picture is not among
    // them is passed over.
    const notes = sceneNotes(pion).map((note) => {
      // Where nothing was sent for a picture, the empty object leaves the note as it is. For
      // meter, the caption Water meter replaces the old one and the image record stays.
      const { file, ...texts } = sent.find((one) => one.file === note.image.id) ?? {};
      return { ...note, ...texts };
    });
    return cache.updateCardPion({ updatedPion: { ...pion, scene: { ...pion.scene, notes } } });
  },
);

const deletePionEpic = requestEpic({
  on: Types.DELETE_PION.FETCH,
  document: DeletePion,
  // Folder, type and the activity flag stay behind; they serve to clear the right places once the
  // answer is there.
  variables: ({ id }) => ({ id }),
  remember: shownChange,
  done: ({ pion: deleted }, { cardId, type, deletedFromActivity, ...named }, { state, remembered }) => {
    // It may have been named by the key of its making.
    const id = deleted?.id ?? named.id;
    // The home is read from the state before the deletion was shown. If the person switches homes
    // while waiting, the item is still removed from the inbox it was in.
    const homeId = currentHomeId(remembered.before);
    void Analytics.logEvent(EVENTS.PION, { action: ACTIONS.DELETED_PION, type });
    // The item leaves its folder, or the inbox if the trigger named no folder, and then the lists
    // that belong to its type. For a product, the items to go along are picked from the state here
    // and handed to the epic that follows.
    return [
      deletePion.success({ id }),
      cardId ? cache.deleteCardPion({ id, cardId, type }) : cardlessPionsCache.deletePion({ id, homeId }),
      type === PionTypes.ACTION && actionPions.delete({ id, cardId }),
      type === PionTypes.ACTION && activity.dismissActivityItem({ type: 'todo', pionId: id }),
      type === PionTypes.TIP && tipPions.delete({ id, cardId }),
      // What the server had added for a product goes with it.
      type === PionTypes.BRAND && deleteSystemPions({ pions: getSystemPions(state, cardId) }),
      type === PionTypes.TIMELINE && generalCache.deleteHomeTimeline({ pionId: id }),
      type === PionTypes.TIMELINE && updateTimelineFilters(),
      deletedFromActivity && activity.dismissActivityItem({ type: 'inbox', pionId: id }),
    ];
  },
  // The error is reported first; then the change that was shown ahead of the answer is undone from
  // what was remembered.
  failed: ({ error }, { id }, { remembered }) => [deletePion.error({ error, id }), takeBack(remembered)],
});

/**
 * Each item becomes an ordinary deletion with its own request and its own failure, so one that
 * fails does not hold up the others. The spread accepts any iterable, and an empty one leads to no
 * actions.
 */
const deleteSystemPionsEpic = followEpic<{ pions: Iterable<ImmutablePion> }>(
  Types.DELETE_SYSTEM_PIONS,
  ({ pions }) =>
    [...pions].map((systemPion) =>
      deletePion.fetch({
        id: systemPion.get('id'),
        cardId: systemPion.get('card'),
        type: systemPion.get('type'),
      }),
    ),
);

/** Screens, sockets and push messages all ask for a folder's action tiles; one of a burst is enough. */
const ACTION_PIONS_PAUSE = 2000;

/** The triggers that the pause has let through. */
const taken = new WeakSet<AppAction>();

/**
 * The throttle passes the first trigger and drops those of the next 2000 ms: of questions at 0,
 * 1050 and 2100 ms, the first and third are asked. The tap comes after it, so that only triggers
 * let through are noted. This epic must also stay first in the combination below, since the filter
 * there reads the note for the same action.
 */
const askForActionPions = requestEpic({
  on: Types.ACTION_PIONS.FETCH,
  latest: true,
  pace: pipe(
    throttleTime(ACTION_PIONS_PAUSE),
    tap((trigger) => void taken.add(trigger)),
  ),
  document: CardActionPions,
  // An empty list is a proper answer and sets the count to 0; only a missing list is an error.
  done: ({ actionPions: tiles }, { card }) =>
    tiles
      ? [
          actionPions.success({ actionPions: tiles, card }),
          cache.updateCardActionsTilesCount({ card, count: tiles.length }),
        ]
      : actionPions.error({ error: new Error('FetchActionPionError') }),
  failed: actionPions.error,
});

/** A trigger that is passed over has set the loading flag like any other, and no answer would clear it. */
const cardActionPionsEpic: AppEpic = combineEpics(askForActionPions, (action$) =>
  action$.pipe(
    filter((action) => action.type === Types.ACTION_PIONS.FETCH && !taken.has(action)),
    map(actionPions.reset),
  ),
);

/** The other devices of the home hear of a dismissed tile. */
const actionPionDismissalEpic = requestEpic({
  on: TOGGLE_ACTION_PION.REQUEST,
  // The same action also brings a tile back, and of that the other devices are not told.
  when: ({ dismiss }) => dismiss,
  document: SendDismissActionPionPushNotification,
  // The id in this trigger is that of the folder, not of the tile, so it is sent as cardId.
  variables: ({ id, actionPionType }) => ({ cardId: id, actionPionType }),
  // The answer needs no action, because the state does not depend on whether the message went out.
  done: () => null,
});

const cardTipPionsEpic = requestEpic({
  on: Types.TIP_PIONS.FETCH,
  document: CardTipPions,
  // The flag showNotification is for the answer below and must not reach the server.
  variables: ({ card }) => ({ card }),
  // The tips are stored in either case; notifications for them are added only if the trigger asked
  // for it.
  done: ({ cardTipPions }, { card, showNotification }) => [
    tipPions.success({ cardTipPions, card }),
    showNotification && addCardBatchNotifications(card, cardTipPions),
  ],
  failed: tipPions.error,
});

const createCardTaskEpic = requestEpic({
  on: Types.CREATE_CARD_TASK.FETCH,
  document: CreateCardTask,
  // The task comes back as an item and is announced as a created one, then added to its folder.
  // There is no request id, since no creation request is waiting for it.
  done: ({ createCardTask: createdPion }) => [
    createPion.success({ createdPion }),
    cache.addCardPion({ createdPion }),
  ],
  failed: tellNotSaved(createCardTask.error),
});

const deleteCardTaskEpic = requestEpic({
  on: Types.DELETE_CARD_TASK.FETCH,
  document: DeleteCardTask,
  // The folder and type in the trigger are not sent; they are needed to find the item in the state
  // afterwards.
  variables: ({ pendingPionId }) => ({ pendingPionId }),
  // The answer is not read: the trigger already names all that has to go. The waiting item is
  // dropped from the items, from the action tiles and from its folder, so that none of them keeps
  // showing a search that was given up.
  done: (_, { pendingPionId: id, cardId, type }) => [
    deletePion.success({ id }),
    actionPions.delete({ id, cardId }),
    cache.deleteCardPion({ id, cardId, type }),
  ],
  failed: tellNotSaved(deleteCardTask.error),
});

/**
 * An epic runs only if it is listed here, including those for recognition, conversion and turning
 * photos. Follow-up actions depend on that too: without deleteSystemPionsEpic, a deleted product
 * would leave behind what was added for it.
 */
export const pionsEpic: AppEpic = combineEpics(
  fetchPionEpic,
  createPionEpic,
  updatePionEpic,
  showLeftNew,
  showLeftEdit,
  showLeftCaption,
  showLeftRoomNotes,
  deletePionEpic,
  deleteSystemPionsEpic,
  createCardTaskEpic,
  deleteCardTaskEpic,
  findAndCreatePdfPionEpic,
  detectBrandEpic,
  detectModelEpic,
  detectProductTypeEpic,
  recognizeTypePlateEpic,
  detectTypePlateContentEpic,
  cardActionPionsEpic,
  actionPionDismissalEpic,
  cardTipPionsEpic,
  convertPionEpic,
  fileRotation,
);
