import { API_URL } from '@/core/config';
import { send } from '@/platform/connection/http';
import { getNetworkState, type NetworkState } from '@/platform/connection/network';

export const getConnectionInfo = (): Promise<NetworkState> => getNetworkState();

export const isInternetAvailable = async (): Promise<boolean> => {
  const { isConnected, isInternetReachable } = await getConnectionInfo();
  return Boolean(isConnected || isInternetReachable);
};

/** Any answer will do, if it comes within `timeout` ms. A slow line is no reason to hold anything back. */
export const isServerReachable = (timeout: number): Promise<boolean> =>
  send(API_URL, { method: 'GET', timeout }).answer.then(
    () => true,
    () => false,
  );
