/**
 * Exports an empty object, so it holds no texts.
 */
export const additions = {};
