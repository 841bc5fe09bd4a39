import { Asset } from 'expo-asset';

/** Plays a short file of the app once. A page that has not been touched yet must stay silent, which is no failure. */
export async function playOnce(file: number, volume: number): Promise<void> {
  const audio = new Audio(Asset.fromModule(file).uri);
  audio.volume = volume;
  await audio.play().catch((error: Error) => {
    if (error.name !== 'NotAllowedError') throw error;
  });
}
