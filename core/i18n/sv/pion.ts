/**
 * Spreading this empty object gives svTranslations no keys of its own.
 */
export const pion = {};
