import NetInfo from '@react-native-community/netinfo';

export type NetworkState = {
  /** "none", "wifi", "cellular" … */
  type: string;
  isConnected: boolean | null;
  isInternetReachable: boolean | null;
  /** Whether data costs money here; absent when the device does not tell. */
  isConnectionExpensive?: boolean;
};

export const getNetworkState = async (): Promise<NetworkState> => {
  const { type, isConnected, isInternetReachable, details } = await NetInfo.fetch();
  return { type, isConnected, isInternetReachable, isConnectionExpensive: details?.isConnectionExpensive };
};

/** Calls `listener` whenever the device has a network again after it had none, until the result is called. */
export function watchReconnection(listener: () => void): () => void {
  let wasOffline = false;
  return NetInfo.addEventListener(({ isConnected }) => {
    if (isConnected && wasOffline) listener();
    wasOffline = isConnected === false;
  });
}
