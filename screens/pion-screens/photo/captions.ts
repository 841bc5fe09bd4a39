/**
 * Saves captions and descriptions, also after their screen has closed. Changes of one item go one after another, so that
 * an older text never arrives after a newer one. What could not be saved stays here until it is, or until the app ends.
 */
import { defer, lastValueFrom } from 'rxjs';
import { dispatchForSender } from '@/capture/upload/forSender';
import { notSaved, showFormNotSavedAlert, showPlainAlert } from '@/core/alerts/alerts';
import { logError } from '@/core/errors/report';
import { getCurrentRoute, NavigationService } from '@/core/navigation/NavigationService';
import type { RouteAction } from '@/core/navigation/RouteActions';
import { RequestQueue } from '@/core/request/queue';
import { userId } from '@/core/session/selectors';
import type { dispatch } from '@/core/store/storeRef';
import { getState } from '@/core/store/storeRef';
import type { ImmutablePion } from '@/data/records';
import { askBeforeClosing } from '@/platform/lifecycle/closing';

export type CaptionTexts = { caption?: string | null; description?: string | null };
/** What was changed of the texts of the picture `refId`. */
export type CaptionUpdate = CaptionTexts & { refId: string };

/** How an item stores the texts of its pictures. */
export type Captions = {
  /** Sends the texts, and hands what the screens are to show of them to `enter`. */
  send: (update: CaptionUpdate, enter: typeof dispatch) => Promise<void>;
  /** Opens the screen again, at this picture. */
  openAt: (refId: string) => RouteAction;
  /** What a failure is reported as. */
  errorName: string;
};

/** `screenKey` is that of the screen's route. */
type Place = Captions & { pion: ImmutablePion; screenKey: string };

type Unsaved = { texts: CaptionTexts; author: ReturnType<typeof userId>; hasFailed?: boolean };

const unsaved = new Map<string, Unsaved>();
const queue = new RequestQueue();

/** A browser's page would take with it what is not saved. */
function remember(refId: string, entry?: Unsaved) {
  if (entry) unsaved.set(refId, entry);
  else unsaved.delete(refId);
  askBeforeClosing(unsaved.size > 0, 'captions');
}

export const inTurn = <Result>(pion: ImmutablePion, send: () => Promise<Result>): Promise<Result> =>
  lastValueFrom(queue.change([pion.get('id')], defer(send)));

/** What this person has typed for the picture and the server does not have. */
export function unsavedCaption(refId: string): CaptionTexts | undefined {
  const entry = unsaved.get(refId);
  return entry && entry.author === userId(getState()) ? entry.texts : undefined;
}

function tellOfFailure(error: unknown, refId: string, { screenKey, openAt }: Place) {
  if (getCurrentRoute()?.key === screenKey) return showPlainAlert(notSaved(error));
  showFormNotSavedAlert(
    error,
    () => NavigationService.dispatch(openAt(refId)),
    () => remember(refId),
  );
}

/** For when their screen closes: the person has been told, but what was typed must not be forgotten silently. */
export function retryCaptions(refIds: readonly string[], place: Place) {
  for (const refId of refIds)
    if (unsaved.get(refId)?.hasFailed) void saveCaption({ ...unsavedCaption(refId), refId }, place);
}

export async function saveCaption(update: CaptionUpdate, place: Place): Promise<void> {
  const { refId, ...texts } = update;
  const before = unsavedCaption(refId);
  const isUnderWay = before?.caption === texts.caption && before?.description === texts.description;
  if (isUnderWay && !unsaved.get(refId)?.hasFailed) return;

  const entry: Unsaved = { texts, author: userId(getState()) };
  const enter = dispatchForSender();
  remember(refId, entry);
  try {
    await inTurn(place.pion, () => place.send(update, enter));
    if (unsaved.get(refId) === entry) remember(refId);
  } catch (error) {
    logError(place.errorName, error, { report: true });
    entry.hasFailed = true;
    if (unsaved.get(refId) === entry) tellOfFailure(error, refId, place);
  }
}
