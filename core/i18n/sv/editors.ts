/**
 * No texts here; svTranslations gains no keys from this spread.
 */
export const editors = {};
