import { API_URL } from '@/core/config';
import { send } from '@/platform/connection/http';
import { getNetworkState, type NetworkState } from '@/platform/connection/network';

const TIMEOUT = 2000;

export const getConnectionInfo = (): Promise<NetworkState> => getNetworkState();

export const isInternetAvailable = async (): Promise<boolean> => {
  const { isConnected, isInternetReachable } = await getConnectionInfo();
  return Boolean(isConnected || isInternetReachable);
};

/** Any answer will do, if it comes soon. */
export const isServerReachable = (): Promise<boolean> =>
  send(API_URL, { method: 'GET', timeout: TIMEOUT }).answer.then(
    () => true,
    () => false,
  );
