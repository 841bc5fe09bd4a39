/**
 * Holds no keys, so its late spread replaces no earlier text.
 */
export const homeSettings = {};
