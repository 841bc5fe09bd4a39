/**
 * An empty object that gives enTranslations no sections of its own.
 */
export const card = {};
