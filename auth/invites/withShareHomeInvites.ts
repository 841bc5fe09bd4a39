/*
 * Fetches, accepts and declines invitations to a shared home, and gathers the three operations for
 * `withProps`. Each runs through `attempt`, which limits the waiting time and turns a failure into
 * a logged null. Accepting also changes the app itself: once the server hands over the home,
 * `moveInto` stores it and shows it, provided the same user is still signed in.
 */
import { defer, firstValueFrom, timeout } from 'rxjs';
import { reasonFor, showPlainAlert } from '@/core/alerts/alerts';
import { Analytics } from '@/core/analytics/analytics';
import { EVENTS } from '@/core/analytics/events';
import { ERRORS } from '@/core/errors/names';
import { logError } from '@/core/errors/report';
import { getCurrentRouteName, NavigationService } from '@/core/navigation/NavigationService';
import { RouteActions } from '@/core/navigation/RouteActions';
import { httpRequest } from '@/core/request/cancellable';
import { client } from '@/core/request/client';
import { requireRecord } from '@/core/request/epics';
import { DEFAULT_TIMEOUT } from '@/core/request/query';
import { RouteNames } from '@/core/routeNames';
import { userId } from '@/core/session/selectors';
import { dispatch, getState } from '@/core/store/storeRef';
import { withProps } from '@/core/withProps';
import { acceptSharedHomeActions, generalCache } from '@/data/general/actions';
import { homesCache } from '@/data/homes/actions';
import { AcceptShareHomeInvite, DeclineShareHomeInvite, ShareHomeInvites } from '@/data/homes/documents';
import { showHome } from '@/data/homes/showHome';
import type { Home } from '@/data/records';

const { FETCH, ACCEPT, DECLINE } = ERRORS.HOME_INVITES;

const RETRIES = 2;

type Answered = { inviteId: string };

/** Null for a failure, which is reported. An invitation covers the whole app, so nobody is left waiting on one. */
async function attempt<Result>(
  type: string,
  operation: () => Promise<Result>,
  tell?: (error: unknown) => void,
): Promise<Result | null> {
  try {
    // `defer` calls the operation inside the stream, so even an error thrown before any promise
    // exists lands in the catch. Running out of time ends the wait but does not cancel the
    // promise, whose later steps can still run.
    return await firstValueFrom(defer(operation).pipe(timeout(DEFAULT_TIMEOUT.timeout)));
  } catch (error) {
    // A thrown value need not be an `Error`: one without a message is written out as JSON, and the
    // optional chaining copes with a thrown null or undefined.
    const errorMessage = (error as Error | undefined)?.message || JSON.stringify(error);
    void Analytics.logEvent(EVENTS.HOME_INVITE_ERROR, { type, errorMessage });
    logError(type, new Error(`${type}, ${errorMessage}`), { report: true });
    tell?.(error);
    return null;
  }
}

function moveInto(sharedHome: Home) {
  // Read before the dispatches and `showHome`, which could change the current route.
  const wasCreatingHome = getCurrentRouteName() === RouteNames.ONBOARDING_HOME;
  dispatch(acceptSharedHomeActions.success());
  // Listed first: that is where the current home is looked up.
  dispatch(homesCache.addHome({ createdHome: sharedHome }));
  showHome(sharedHome.id);
  // Leaving it will count one less.
  dispatch(generalCache.increaseUserDataHomesCount());
  if (wasCreatingHome) NavigationService.dispatch(RouteActions.reset({ name: RouteNames.MAIN }));
}

const fetchHomeInvites = () =>
  attempt(
    FETCH,
    async () => requireRecord((await httpRequest({ query: ShareHomeInvites })).data).shareHomeInvites,
  );

async function acceptInvite(variables: Answered) {
  // The user is noted before the request and compared after it. If someone else is signed in by
  // then, the home is still returned, but nothing is moved and no alert appears.
  const invited = userId(getState());
  const isStillHere = () => userId(getState()) === invited;
  const accept = async () => {
    // The server gives the home again to whoever has accepted already.
    const context = { retries: RETRIES };
    const { data } = await client.mutate({ mutation: AcceptShareHomeInvite, variables, context });
    const sharedHome = requireRecord(data?.acceptShareHomeInvite?.home);
    if (isStillHere()) moveInto(sharedHome);
    return { home: sharedHome };
  };
  return attempt(ACCEPT, accept, (error) => {
    if (isStillHere()) showPlainAlert({ message: reasonFor(error) });
  });
}

/**
 * The answer is replaced by true, so that a success can be told from the null of a failure.
 */
const declineInvite = (variables: Answered) =>
  attempt(DECLINE, () => client.mutate({ mutation: DeclineShareHomeInvite, variables }).then(() => true));

const operations = { fetchHomeInvites, acceptInvite, declineInvite };
export type ShareHomeInvitesProps = typeof operations;

/** What an invited person can ask of the server. None of it rejects: a failure gives null. */
export const withShareHomeInvites = withProps(operations);
