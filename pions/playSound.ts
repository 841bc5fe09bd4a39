/*
 * Plays a bundled sound at a fixed volume and returns without waiting for it. A rejection from
 * playOnce is caught and logged, so it does not surface as an unhandled one.
 */
import { SoundPath } from '@/core/constants/app';
import { ERRORS } from '@/core/errors/names';
import { logError } from '@/core/errors/report';
import { playOnce } from '@/platform/system/sound';

const VOLUME = 0.3;

const FILES = {
  [SoundPath.notification]: require('@/src/sounds/internal_notification.mp3'),
  [SoundPath.complete]: require('@/src/sounds/complete.mp3'),
  [SoundPath.delete]: require('@/src/sounds/delete.mp3'),
};

/** Nothing waits for a sound, and nothing fails with one. */
export function playSound(path: keyof typeof FILES): void {
  playOnce(FILES[path], VOLUME).catch((error) => logError(ERRORS.INTERNAL_NOTIFICATION.SOUND_LOADING, error));
}
