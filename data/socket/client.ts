import { API_HOST } from '@/core/config';
import { logError } from '@/core/errors/report';
import { line } from '@/core/request/line';
import { records } from '@/core/request/records';
import { debugLog } from '@/core/store/debugLog';
import { dispatch, getState } from '@/core/store/storeRef';
import { type Connection, connect } from '@/platform/connection/socket';
import { actionsOfNotice, LINE_IS_UP } from './notices';

/** In milliseconds. A session begins by asking for everything in view: what comes up so soon leaves no gap. */
const USUAL_START = 5000;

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
  connection = connect(API_HOST, {
    credentials: { token },
    onEvent: (name, notice) => {
      debugLog(name, notice);
      records.note();
      for (const action of actionsOfNotice(name, notice, getState())) dispatch(action);
      if (name !== LINE_IS_UP) return;
      if (wasUp || Date.now() - start > USUAL_START) dispatch(line.isBack());
      wasUp = true;
    },
    onError: (error) => logError('[Socket:error]', error),
    onDisconnect: (reason) => logError('Disconnected from socket server ', new Error(reason)),
  });
}
