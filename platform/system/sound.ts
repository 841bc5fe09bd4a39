import { createAudioPlayer, setAudioModeAsync } from 'expo-audio';

/** Plays a short file of the app once, over whatever else is playing. */
export async function playOnce(file: number, volume: number): Promise<void> {
  await setAudioModeAsync({ interruptionMode: 'mixWithOthers', playsInSilentMode: false });
  const player = createAudioPlayer(file);
  player.volume = volume;
  player.addListener('playbackStatusUpdate', ({ didJustFinish }) => didJustFinish && player.release());
  player.play();
}
