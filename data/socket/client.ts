import { API_HOST } from '@/core/config';
import { logError } from '@/core/errors/report';
import { debugLog } from '@/core/store/debugLog';
import { dispatch, getState } from '@/core/store/storeRef';
import { type Connection, connect } from '@/platform/connection/socket';
import { actionsOfNotice } from './notices';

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
  connection = connect(API_HOST, {
    credentials: { token },
    onEvent: (name, notice) => {
      debugLog(name, notice);
      for (const action of actionsOfNotice(name, notice, getState())) dispatch(action);
    },
    onError: (error) => logError('[Socket:error]', error),
    onDisconnect: (reason) => logError('Disconnected from socket server ', new Error(reason)),
  });
}
