import type { InAppMessage } from '@/core/constants/guidance';

/**
 * A message steps back as it is read. Each close counts as one read; after three, the bulb is small and the message
 * offers to go for good. A long press on the big bulb is the short cut: it shows all buttons at once.
 */

const READS_UNTIL_KNOWN = 3;

const isKnown = ({ read, initialState }: InAppMessage) =>
  read >= READS_UNTIL_KNOWN || initialState === 'smallIcon' || initialState === 'dismissalDisplay';

export const isBigButtonMode = (message: InAppMessage) => !message.collapsed || !isKnown(message);

export const offersToStop = (message: InAppMessage, longPressed: boolean) => longPressed || isKnown(message);

export const offersButtons = ({ initialState, read }: InAppMessage, longPressed: boolean) =>
  longPressed || initialState !== 'initialDisplay' || read > 0;

export const toggled = (message: InAppMessage): InAppMessage => ({
  ...message,
  collapsed: !message.collapsed,
  read: message.collapsed ? message.read : message.read + 1,
});
