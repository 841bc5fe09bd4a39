import { t } from '@/core/i18n/translate';
import { failureOf, isRefused, isSessionOver } from '@/core/request/failure';
import { endUpload, keepUpload, type Upload, wasLeft } from '@/core/request/keptUploads';
import { LINE, line } from '@/core/request/line';
import { answerTo } from '@/core/request/outcome';
import { beforeSessionEnds } from '@/core/session/beforeSessionEnds';
import { dispatch } from '@/core/store/storeRef';
import { offerUpload, showPlainAlert, showUploadErrorAlert } from './alerts';

/** What several uploads wait for: the person is asked or told once, and nobody answers after the end of a session. */
const waiting = new Map<string, Promise<boolean>>();
beforeSessionEnds(() => waiting.clear());

function once(name: string, ask: () => Promise<boolean>) {
  const answer = waiting.get(name) ?? ask().finally(() => waiting.delete(name));
  waiting.set(name, answer);
  return answer;
}

async function lineIsBack() {
  await answerTo({}, { SUCCESS: LINE.IS_BACK, ERROR: LINE.IS_BACK }, () => {
    dispatch(line.answerLost());
    showPlainAlert({ title: t('request.notSaved'), message: t('request.waits') });
  });
  return true;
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
    // Null stands for a refusal that has been told of.
    else if (error !== null) {
      const waits = mayWait && failureOf(error) === 'offline';
      goesAgain = await (waits ? once('line', lineIsBack) : once(group, () => offerUpload(error)));
      mayWait = goesAgain && !waits;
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
