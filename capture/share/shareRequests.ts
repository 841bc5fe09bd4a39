import { ERRORS } from '@/core/errors/names';
import { logError } from '@/core/errors/report';
import { setCustomLocale } from '@/core/i18n/translate';
import { makeUID } from '@/core/localIds';
import { requireRecord } from '@/core/request/epics';
import { failureOf, isGone } from '@/core/request/failure';
import { DEFAULT_TIMEOUT, query } from '@/core/request/query';
import { uploadMultiple } from '@/core/request/upload';
import type { Home } from '@/data/records';
import type { SharedItem } from '@/platform/sharing/sharedItems';
import { ShareCreatePionMutation, ShareUserQuery } from './documents';
import { isFile, payloadOf, type ShareType, ShareTypeHelper } from './shareTypes';

export type ShareHome = Pick<Home, 'id' | 'title' | 'createdAt' | 'image'>;
export type SharedPion = { id: string; type: string };

/** The homes of whoever is signed in, and from now on their language. Without `homes` nobody is. Fails without an answer. */
export async function getUserInfo(): Promise<{ homes?: ShareHome[] }> {
  try {
    const { data } = await query(ShareUserQuery, {}, true, DEFAULT_TIMEOUT);
    const { homes, language } = requireRecord(data?.user, 'Nobody is signed in');
    setCustomLocale(language?.label);
    return { homes };
  } catch (error) {
    logError(ERRORS.EXTENSION.FETCH_HOME, error, { report: true });
    if (failureOf(error) === 'offline') throw error;
    return {};
  }
}

async function createPion(home: string, type: ShareType, items: readonly SharedItem[], attemptId: string) {
  try {
    // The answer to an earlier try may have been lost, and there is still only one item in this home.
    const headers = { 'Idempotency-Key': `${attemptId} ${home}` };
    const variables = { home, type, payload: payloadOf(type, items) };
    const { data } = await query(ShareCreatePionMutation, variables, true, { ...DEFAULT_TIMEOUT, headers });
    return requireRecord(data?.createPion, 'The item was not made');
  } catch (error) {
    logError(ERRORS.EXTENSION.CREATE_PION, error, { report: true });
    return null;
  }
}

/** What has reached the server. Handed in again after a failure, it keeps anything from being stored twice. */
export type Attempt = { id: string; home?: string; pion?: SharedPion | null; stored: Set<string> };

export const newAttempt = (): Attempt => ({ id: makeUID(), stored: new Set() });

type Sharing = {
  shareType: ShareType;
  shareData: readonly SharedItem[];
  /** The home whose inbox receives the item. */
  home: string;
  attempt?: Attempt;
  /** By the file's address. */
  progressCallback?: (report: { filePath: string; progress: number }) => void;
};

async function share({
  shareType,
  shareData,
  home,
  attempt,
  progressCallback = () => {},
}: Sharing & { attempt: Attempt }): Promise<SharedPion | null> {
  if (!attempt.pion || attempt.home !== home) {
    const pion = await createPion(home, shareType, shareData, attempt.id);
    Object.assign(attempt, { home, pion, stored: new Set() });
  }
  const { pion, stored } = attempt;
  if (pion && ShareTypeHelper.shouldCreateFileFirst(shareType)) {
    const files = shareData.filter(isFile).map(({ uri, name, mime }) => ({ path: uri, name, mime }));
    await uploadMultiple({ files, stored, pionId: pion.id, creationId: attempt.id, progressCallback });
  }
  return pion ?? null;
}

/** Gives the item once all of it is on the server, and null when it could not be made. Fails when a file could not. */
export const createSharingPion = ({ attempt = newAttempt(), ...sharing }: Sharing) =>
  share({ ...sharing, attempt }).catch((error) => {
    if (!isGone(error)) throw error;
    // Somebody has deleted it meanwhile, so it is made anew.
    attempt.pion = null;
    return share({ ...sharing, attempt });
  });
