import { type ARStatus, Light, Mapping, Tracking } from '@/pions/kinds/arNote/ARNote';

/** What keeps the camera from following the room, each over the whole screen. */
const OBSTACLES: Partial<Record<string, string>> = {
  [Tracking.EXCESSIVE_MOTION]:
    'Tracking is limited due to a excessive motion of the camera. Please move your camera  slowly',
  [Tracking.INSUFFICIENT_FEATURES]:
    'Tracking is limited due to a lack of features visible to the camera. Point the device at area with visible surface details',
  [Tracking.INITIALIZING]: 'Tracking is limited due to initialization in progress.',
  [Tracking.RELOCALIZING]:
    'Relocalization is in progress... Move your device to the location where map was saved',
  [Tracking.NOT_AVAILABLE]: 'Tracking is not available',
};

/** What would help most just now. Nothing can be placed while it is an obstacle. */
export function trackingHint({ tracking, light, mapping }: ARStatus): { text: string; isObstacle: boolean } {
  const obstacle = OBSTACLES[tracking];
  if (obstacle) return { text: obstacle, isObstacle: true };
  const hint = (text: string) => ({ text, isObstacle: false });
  if (light !== Light.NORMAL) return hint('Improve lightning conditions');
  if (mapping === Mapping.LIMITED || mapping === Mapping.NOT_AVAILABLE)
    return hint('Mapping is limited. Move around to map the environment');
  return hint('Move close to an object an tap it to add a note');
}
