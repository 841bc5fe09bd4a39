import { from, lastValueFrom } from 'rxjs';
import { requestAction } from '@/core/actions/toolkit';
import { FILES_API_URL, isWeb } from '@/core/config';
import { imageType, isImageType, pdfType, resolvePlatformSpecificFilePath } from '@/core/files';
import { getShortenedCurrentLocale } from '@/core/i18n/translate';
import { DEAUTHENTICATE } from '@/core/session/actions';
import { beforeSessionEnds } from '@/core/session/beforeSessionEnds';
import { dispatch } from '@/core/store/storeRef';
import { appendFile, type FormFile } from '@/platform/connection/formFile';
import {
  type HttpOptions,
  type RunningRequest,
  requireBody,
  requireSuccess,
  send,
} from '@/platform/connection/http';
import { type Document, operationName, operationText, type Variables } from './document';
import { aboutFile, isSessionOver } from './failure';
import { authorization, basicHeaders, type Headers } from './headers';
import { noteLostChange } from './losses';
import { takeTurn } from './parts/uploadTurns';
import { records } from './records';
import { getToken, isReplaced } from './token';

/** The answer's JSON body. An operation that failed has `errors`, and may lack its data. */
export type UploadAnswer<Answer> = { data?: Answer | null; errors?: { message: string }[] };

export type FileToUpload = { path: string; name?: string; mime?: string };

/**
 * What a file holds: as its picker says, by its ending, or else what the caller takes it for. In the browser an
 * address like "blob:…" has no ending, and the file itself tells its type when it is read.
 */
export const fileTypeOf = ({ path, name, mime }: FileToUpload, otherwise: string) => {
  if (mime) return mime;
  const ending = isImageType(name) ? name : path;
  if (isImageType(path)) return imageType(ending?.split('.').pop()?.toLowerCase() ?? '');
  return isWeb ? undefined : otherwise;
};

/** What is not known to be a picture goes as a PDF. */
export const toFormFile = (file: FileToUpload): FormFile => ({
  uri: resolvePlatformSpecificFilePath(file.path),
  type: fileTypeOf(file, pdfType()),
  name: file.name,
});

type Form = Pick<HttpOptions, 'headers' | 'onProgress'> & {
  operations: string;
  /** Each file by its place in the operation: "variables.upload", "variables.upload.0". */
  files: Record<string, FormFile>;
};

const makeForm = async (operations: string, files: Form['files']) => {
  const form = new FormData();
  form.append('operations', operations);
  for (const [place, file] of Object.entries(files)) await appendFile(form, place, file);
  return form;
};

/** In milliseconds. The server may read pages for minutes, but a line that has died never says so. */
const LONGEST_SILENCE = 5 * 60_000;

/** Posts an operation with its files, in its turn. A film may take its time, as long as something moves. */
export const postForm = <Answer>(
  url: string,
  { operations, files, ...options }: Form,
): RunningRequest<UploadAnswer<Answer>> => {
  const { turn, end } = takeTurn();
  const body = turn.then(() => makeForm(operations, files));
  const { answer, cancel } = send(url, { ...options, body, longestSilence: LONGEST_SILENCE });
  // The server would refuse it then.
  const stopWatching = beforeSessionEnds(() => cancel('The session has ended'));
  const sent = answer.finally(() => {
    stopWatching();
    end();
  });
  const sending = lastValueFrom(
    records.take('now', () => from(sent).pipe(noteLostChange()), { isSlow: true }),
  );
  return {
    answer: sending.then((received) => requireBody(requireSuccess(received))),
    cancel,
  };
};

export type FileUpload<Answer> = {
  document: Document<Answer>;
  variables?: Variables;
  file: FormFile;
  /** What the person calls it, where it is sent under another name. */
  knownAs?: string;
  onProgress?: HttpOptions['onProgress'];
  /** Beside the standard ones, for example `traceHeader(document)`. */
  headers?: Headers;
  token?: Promise<string | null>;
};

/**
 * Every upload of one file: the server puts it into the operation's variable `upload`.
 *
 *   const { answer, cancel } = uploadFile({ document: CREATE_FILE, variables, file: { uri, type, name } });
 *   const { data } = await answer; // fails with an `HttpError`, or with the reason given to `cancel`
 */
export const uploadFile = <Answer>(upload: FileUpload<Answer>): RunningRequest<UploadAnswer<Answer>> => {
  const { document, variables = {}, file, token = getToken() } = upload;
  const fail = async (error: unknown) => {
    if (isSessionOver(error) && !upload.token && !(await isReplaced(await token)))
      dispatch(requestAction(DEAUTHENTICATE)());
    throw aboutFile(error, upload.knownAs ?? file.name);
  };
  const { answer, cancel } = postForm<Answer>(FILES_API_URL, {
    operations: operationText(document, variables, { operationName: operationName(document) }),
    files: { 'variables.upload': file },
    headers: token.then((value) => ({
      ...basicHeaders,
      // A refusal is shown to the person.
      'Accept-Language': getShortenedCurrentLocale(),
      ...upload.headers,
      ...authorization(value),
    })),
    onProgress: upload.onProgress,
  });
  return { answer: answer.catch(fail), cancel };
};
