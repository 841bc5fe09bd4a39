/*
 * Loads timelines, the general feed, activities, the inbox and the badge count, and dismisses
 * activities in bulk. Each fetch pairs a trigger with a document through `requestEpic`, where
 * `done` turns the answer into actions and a throw inside it ends in `failed`. Dismissing picks
 * its document per action and is therefore written out, with a separate epic to tell the person
 * when it fails.
 */
import { combineEpics, ofType } from 'redux-observable';
import { switchMap } from 'rxjs';
import { showNotSavedAlert } from '@/core/alerts/alerts';
import { followEpic, requestEpic, requireRecord, toActions, untilSignOut } from '@/core/request/epics';
import type { AppEpic } from '@/core/store/types';
import { cache } from '../../cards/actions';
import { TABS } from '../../cards/actionTypes';
import * as actions from '../../general/actions';
import { setBadge } from '../../notification/actions';
import * as documents from '../documents';

const { activity, badgesCount, fetchHomeTimeline, generalFeed, inbox } = actions;

const INVALID = 'invalid data';

const fetchHomeTimelineEpic = requestEpic({
  on: actions.FETCH_HOME_TIMELINE.FETCH,
  document: documents.TimelinesQuery,
  // `homeId` comes from the trigger, not the answer. An empty list of timelines is a valid record
  // and still succeeds.
  done: ({ timelines }, { homeId }) => [
    fetchHomeTimeline.success({ homeId, timelines: requireRecord(timelines) }),
    actions.updateTimelineFilters(),
  ],
  failed: fetchHomeTimeline.error,
});

const fetchGeneralFeedEpic = requestEpic({
  on: actions.GENERAL_FEED.FETCH,
  document: documents.GeneralFeed,
  // A null feed counts as empty, not as a failure.
  done: (answer) => generalFeed.success({ generalFeed: answer.generalFeed ?? [] }),
  failed: generalFeed.error,
});

const fetchActivityEpic = requestEpic({
  on: actions.ACTIVITY.FETCH,
  document: documents.Activity,
  done: (answer) => activity.success({ activity: requireRecord(answer?.activity, INVALID) }),
  failed: activity.error,
});

const fetchInboxEpic = requestEpic({
  on: actions.INBOX.FETCH,
  document: documents.InboxActivityQuery,
  // Without activity the falsy result dispatches nothing, neither success nor error.
  done: (answer) => answer.activity && inbox.success({ activity: answer.activity }),
  failed: inbox.error,
});

const fetchBadgesCountEpic = requestEpic({
  on: actions.BADGES_COUNT.FETCH,
  document: documents.ActivityCountsQuery,
  done: (answer) => {
    const counts = requireRecord(answer?.activity, INVALID);
    // A count of 3 sets the badge to 3 and stores the whole record.
    return [setBadge({ badge: counts.count }), badgesCount.success({ activity: counts })];
  },
  failed: badgesCount.error,
});

/** To-dos are deleted for the whole household; anything else is marked as seen. */
const dismissAllActivitiesEpic: AppEpic = (action$, _, { request }) =>
  action$.pipe(
    ofType(actions.ACTIVITY.DISMISS_ALL),
    switchMap(({ payload: { type, ids, cards } }) => {
      // Document, answer field and cache action are chosen together, so they cannot get out of
      // step.
      const [document, field, inCards] =
        type === TABS.TODO
          ? [documents.DeletePions, 'deletePions', cache.updateCardActioPionStatus({ type, ids, cards })]
          : [documents.PionsView, 'pionsView', cache.updateCardPionsViewStatus({ type, ids })];
      return request<Record<string, unknown>>(document, { ids }).pipe(
        toActions({
          done: (answer) => {
            // Only presence counts: an empty list or `true` passes, null throws and becomes
            // `dismissAllError`.
            requireRecord(answer?.[field]);
            return [activity.dismissAllSuccess({ type }), inCards];
          },
          failed: activity.dismissAllError,
        }),
        untilSignOut(action$),
      );
    }),
  );

const tellNotDismissedEpic = followEpic(
  actions.ACTIVITY.DISMISS_ALL_ERROR,
  ({ error }) => void showNotSavedAlert(error),
);

export const feedEpics = combineEpics(
  fetchHomeTimelineEpic,
  fetchGeneralFeedEpic,
  fetchActivityEpic,
  fetchInboxEpic,
  fetchBadgesCountEpic,
  dismissAllActivitiesEpic,
  tellNotDismissedEpic,
);
