/**
 * Holds no texts, so its spread in en.ts changes nothing.
 */
export const capture = {};
