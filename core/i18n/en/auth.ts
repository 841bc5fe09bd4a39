/**
 * Empty section object; spreading it into enTranslations adds no keys.
 */
export const auth = {};
