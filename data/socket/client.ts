import { API_HOST } from '@/core/config';
import { logError } from '@/core/errors/report';
import { WINDOW } from '@/core/request/headers';
import { line } from '@/core/request/line';
import { forgetLostChanges } from '@/core/request/losses';
import { records } from '@/core/request/records';
import { debugLog } from '@/core/store/debugLog';
import { dispatch, getState } from '@/core/store/storeRef';
import { type Connection, connect } from '@/platform/connection/socket';
import { actionsOfNotice, LINE_IS_UP } from './notices';

/** In milliseconds. After this, what was asked for at the start may have been given up. */
const LONGEST_QUESTION = 30_000;

/** The app's one line from the server, over which it learns of what others change. */
let connection: Connection | undefined;

export const isInitialized = (): boolean => connection?.isConnected() ?? false;

export function disconnect(): void {
  connection?.close();
  connection = undefined;
}

/** Takes the place of any earlier client, so no notice for an earlier token gets through. Waits for no connection. */
export async function init(token: string): Promise<void> {
  disconnect();
  const start = Date.now();
  let wasUp = false;
  /** A session begins by asking for everything in view. Only what others have changed since then is missing. */
  const endsGap = (quietFor = 0) => {
    const age = Date.now() - start;
    return wasUp || quietFor <= age || age > LONGEST_QUESTION;
  };
  connection = connect(API_HOST, {
    credentials: { token, window: WINDOW },
    onEvent: (name, notice) => {
      debugLog(name, notice);
      const isUp = name === LINE_IS_UP;
      const isNews = !isUp || endsGap((notice as { quietFor?: number } | undefined)?.quietFor);
      if (isNews) records.note();
      if (isUp) forgetLostChanges();
      for (const action of actionsOfNotice(name, notice, getState())) dispatch(action);
      if (isUp && isNews) dispatch(line.isBack());
      wasUp ||= isUp;
    },
    onError: (error) => logError('[Socket:error]', error),
    onDisconnect: (reason) => logError('Disconnected from socket server ', new Error(reason)),
  });
}
