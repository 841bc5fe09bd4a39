/** Has the phone keep its entries and credentials on this `disk`, which outlasts the app. For the modules loaded from now on. */
export function plugInDisk(disk: Map<string, string>) {
  const getItem = async (key: string) => disk.get(key) ?? null;
  const setItem = async (key: string, value: string) => void disk.set(key, value);
  const removeItem = async (key: string) => void disk.delete(key);
  const getAllKeys = async () => [...disk.keys()];
  jest.doMock('expo-sqlite/kv-store', () => ({ getItem, setItem, removeItem, getAllKeys }));
  jest.doMock('expo-secure-store', () => ({
    getItemAsync: getItem,
    setItemAsync: setItem,
    deleteItemAsync: removeItem,
  }));
}
