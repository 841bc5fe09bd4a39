import { ERRORS } from '@/core/errors/names';
import { logError } from '@/core/errors/report';
import { isAuthenticated } from '@/core/session/selectors';
import { getState } from '@/core/store/storeRef';
import { whenRestored } from '@/data/general/whenRestored';
import type { HomeInvite, Pion } from '@/data/records';
import type { PushMessage } from '@/platform/notifications/push';

export const NOTIFICATION_TYPES = {
  NAVIGATION: 1,
  INFORMATION: 2,
  PREFETCH_CARD: 3,
  PREFETCH_PION: 4,
  DISMISS_ACTION_PION: 5,
  SHOW_GUIDES: 6,
  SHOW_ACTIVITY: 7,
  SHARED_HOME_NOTIFICATION: 9,
  PREFETCH_CARD_ACTION_PIONS: 11,
  FETCH_TIMELINE: 12,
  PREFETCH_HOME: 13,
  PREFETCH_SHARE_HOME_INVITES: 14,
  PREFETCH_CARD_TIP_PIONS: 15,
  PREFETCH_CARD_CROWS: 20,
  NEW_HOME_CONTENT: 23,
} as const;

/** What is new in a home: a pion, a task, a list of tasks or an article. */
export type NewItem = {
  id?: string;
  type?: string;
  __typename?: string;
  card?: string;
  taskListId?: string | null;
};

/** Each type has those of the fields that its answer reads. */
export type Payload = Record<'actionPionType' | 'cardId' | 'homeId' | 'id' | 'pionId', string> & {
  type: number;
  homeInvite: HomeInvite;
  item?: NewItem;
  pion?: Pion;
  updatedFields?: unknown;
};

const { NO_PAYLOAD, PARSE_ERROR } = ERRORS.PUSH_NOTIFICATION;

function parsed(sent: unknown): Payload | null {
  try {
    const payload = typeof sent === 'string' ? JSON.parse(sent) : sent;
    return typeof payload?.type === 'number' ? payload : null;
  } catch (error) {
    logError(PARSE_ERROR, error);
    return null;
  }
}

/** Null when there is nothing to act on. While nobody is signed in, a message was meant for somebody who has left. */
export async function readPayload({ data }: PushMessage): Promise<Payload | null> {
  if (!data?.payload) {
    logError(NO_PAYLOAD, new Error('No Push Payload'), { report: true });
    return null;
  }
  await whenRestored();
  return isAuthenticated(getState()) ? parsed(data.payload) : null;
}
