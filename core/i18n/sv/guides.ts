/**
 * Empty, so the guides spread leaves svTranslations as it was.
 */
export const guides = {};
