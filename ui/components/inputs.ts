import { isIOS } from '@/core/config';

/** How a container makes way for the keyboard. Android resizes the window itself. */
export const behaviorHeight = isIOS ? 'height' : undefined;
export const behaviorPadding = isIOS ? 'padding' : undefined;
export const behaviorPosition = isIOS ? 'position' : undefined;

/** What the device may fill a field with. */
export const inputContentName = isIOS ? 'given-name' : 'givenName';
export const inputContentFamilyName = isIOS ? 'family-name' : 'familyName';
