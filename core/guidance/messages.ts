import type { InAppMessageRecord } from './types';

export const inAppMessages: InAppMessageRecord[] = [];
