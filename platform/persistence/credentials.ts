import { deleteItemAsync, getItemAsync, setItemAsync } from 'expo-secure-store';

/** One entry of the device's credential store, kept under the name of a service. */
export type Credentials = { username: string; password: string };

export const readCredentials = async (service: string): Promise<Credentials | null> => {
  const entry = await getItemAsync(service);
  return entry ? JSON.parse(entry) : null;
};
export const writeCredentials = (service: string, credentials: Credentials): Promise<void> =>
  setItemAsync(service, JSON.stringify(credentials));
export const deleteCredentials = (service: string): Promise<void> => deleteItemAsync(service);
