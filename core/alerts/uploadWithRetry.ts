import { t } from '@/core/i18n/translate';
import { failureOf, isRefused, isSessionOver } from '@/core/request/failure';
import { endUpload, keepUpload, type Upload, wasLeft } from '@/core/request/keptUploads';
import { LINE, line } from '@/core/request/line';
import { beforeSessionEnds } from '@/core/session/beforeSessionEnds';
import { watchActions } from '@/core/store/actionLog';
import { dispatch } from '@/core/store/storeRef';
import { offerUpload, showPlainAlert, showUploadErrorAlert } from './alerts';

/** By group, the answer for which its uploads wait. */
const answers = new Map<string, Promise<boolean>>();

function isTriedAgain(error: unknown, group: string) {
  const answer = answers.get(group) ?? offerUpload(error).finally(() => answers.delete(group));
  answers.set(group, answer);
  return answer;
}

let waiting: Promise<void> | undefined;

/** What was asked or told then is heard by nobody any more. */
beforeSessionEnds(() => {
  answers.clear();
  waiting = undefined;
});

/** Whoever it is that waits, the person is told once. */
function lineIsBack() {
  waiting ??= new Promise<void>((resolve) => {
    const stop = watchActions(({ type }) => {
      if (type !== LINE.IS_BACK) return;
      stop();
      waiting = undefined;
      resolve();
    });
    dispatch(line.answerLost());
    showPlainAlert({ title: t('request.notSaved'), message: t('request.waits') });
  });
  return waiting;
}

type Options = {
  /** Uploads of one group that fail are offered again together. */
  group?: string;
  /** For what was made for these files alone. */
  onGivenUp?: () => unknown;
};

/**
 * The way of all files into the home. They stand on the device until the server has them or the person gives them up, and no
 * failure ends that:
 * - `send` has ended: they go from the device;
 * - the session is over: they wait there, and the next one of the same person sends them (`capture/finishUploads.ts`);
 * - the server has refused them for what they are: they go once the person has read why;
 * - whatever else went wrong: they are offered again, and wait for the answer. "Try again" without a line waits for that
 *   first: away from home somebody would be asked for ever, and could do nothing else.
 *
 * Each call of `send` names what it makes by the same keys, so that nothing arrives twice. `isAgain` tells that an earlier one
 * may have arrived. One that finds its item gone fills another: `fillOrAnew`. Resolves after the first, however that ended.
 */
export async function uploadWithRetry(
  upload: Upload,
  send: (isAgain: boolean) => Promise<unknown>,
  { group = upload.id, onGivenUp }: Options = {},
): Promise<void> {
  const { id } = upload;
  const isWanted = keepUpload(upload);
  let mayWait = false;

  const settle = async (error: unknown) => {
    let goesAgain = false;
    // The person is signed in: only their token has been renewed.
    if (isSessionOver(error)) goesAgain = true;
    else if (isRefused(error)) await showUploadErrorAlert(error);
    else if (mayWait && failureOf(error) === 'offline') {
      await lineIsBack();
      goesAgain = true;
      mayWait = false;
    }
    // Null stands for a refusal that has been told of.
    else if (error !== null) {
      goesAgain = await isTriedAgain(error, group);
      mayWait = goesAgain;
    }
    if (!isWanted()) return;
    if (goesAgain) return attempt(true);
    endUpload(id);
    onGivenUp?.();
  };
  const attempt = async (isAgain: boolean) => {
    try {
      await send(isAgain);
      if (isWanted()) endUpload(id);
    } catch (error) {
      // Unless the person has given it up meanwhile, or left.
      if (isWanted()) void settle(error);
    }
  };
  await attempt(wasLeft(id));
}
