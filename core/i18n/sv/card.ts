/**
 * Contributes nothing to svTranslations, since spreading an empty object copies no keys.
 */
export const card = {};
