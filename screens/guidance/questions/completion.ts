import { COMPLETION_API_URL } from '@/core/config';
import { ERRORS } from '@/core/errors/names';
import { getShortenedCurrentLocale } from '@/core/i18n/translate';
import { authorization } from '@/core/request/headers';
import { getToken } from '@/core/request/token';
import { type RunningRequest, requireSuccess, send } from '@/platform/connection/http';
import { getDeviceId } from '@/platform/system/device';

/**
 * Asks the text-completion service, through the home server, which keeps its key. Nothing here shows or reports a
 * failure, and an unauthorised answer signs nobody out: each operation ends with a plain value.
 */

const Engines = { DA_VINCI: 'text-davinci-002', CONTENT_FILTER: 'content-filter-alpha' } as const;

const urlOf = (engine: string) => `${COMPLETION_API_URL}/v1/engines/${engine}/completions`;
const completionQueryUrl = urlOf(Engines.DA_VINCI);
const contentFilterUrl = urlOf(Engines.CONTENT_FILTER);

type Reply = { choices?: { text?: string }[]; waitForNextRequest?: true };
type Call = { url: string; variables: object; cancelPrevious?: boolean };

/** The latest call that has not succeeded. */
let latest: RunningRequest | undefined;

const headers = async () => ({
  'Content-Type': 'application/json',
  // A server without the service answers by itself, in the language of the app.
  'Accept-Language': getShortenedCurrentLocale(),
  ...authorization(await getToken()),
});

/** With `cancelPrevious` it takes the place of the latest call, which then gives `{ waitForNextRequest: true }`. */
export async function completionServiceRequest({
  url,
  variables,
  cancelPrevious = false,
}: Call): Promise<Reply | undefined> {
  if (cancelPrevious) {
    latest?.cancel(ERRORS.REQUEST.CANCEL);
    latest = undefined;
  }
  const running = send(url, { headers: headers(), body: JSON.stringify(variables) });
  latest = running;
  try {
    const { body } = requireSuccess(await running.answer);
    latest = undefined;
    return body;
  } catch (error) {
    if ((error as Error).message !== ERRORS.REQUEST.CANCEL) throw error;
    return { waitForNextRequest: true };
  }
}

type Question = { promptText: string };

/** The answer. It is empty when the service gave none, and null when it could not be asked. */
export async function completionRequest({ promptText }: Question): Promise<string | null | undefined> {
  const variables = {
    prompt: promptText,
    max_tokens: 256,
    temperature: 0.7,
    top_p: 1,
    n: 1,
    echo: false,
    stream: false,
    logprobs: null,
    user: getDeviceId(),
  };
  try {
    const reply = await completionServiceRequest({ url: completionQueryUrl, variables });
    const choice = reply?.choices?.[0];
    return choice ? choice.text?.trim() : '';
  } catch {
    return null;
  }
}

/** Whether a question may be answered. One that cannot be checked (null) may not. */
export async function contentFilter({ promptText }: Question): Promise<boolean | null> {
  const variables = {
    prompt: `<|endoftext|>${promptText}\n--\nLabel:`,
    max_tokens: 1,
    temperature: 0,
    top_p: 0,
    logprobs: 10,
    user: getDeviceId(),
  };
  try {
    const reply = await completionServiceRequest({ url: contentFilterUrl, variables });
    return reply?.choices?.[0]?.text === '0';
  } catch {
    return null;
  }
}
