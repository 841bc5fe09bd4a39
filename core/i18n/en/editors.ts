/**
 * Contributes no keys to enTranslations, since the object is empty.
 */
export const editors = {};
