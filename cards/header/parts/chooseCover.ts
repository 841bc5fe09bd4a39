/*
 * Logs the picture change before it sets the cover, and offers the log alone for changes made
 * another way.
 */
import { Analytics } from '@/core/analytics/analytics';
import { ACTIONS, EVENTS } from '@/core/analytics/events';
import { setCoverPhoto } from '../../cover/setCoverPhoto';

export const logPictureChange = () =>
  void Analytics.logEvent(EVENTS.CARD_SCREEN, { action: ACTIONS.UPDATE_IMAGE });

export function chooseCover(cardId: string, imageId: string) {
  logPictureChange();
  setCoverPhoto({ cardId, imageId });
}
