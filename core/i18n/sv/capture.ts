/**
 * An empty section: its spread in svTranslations adds no keys.
 */
export const capture = {};
