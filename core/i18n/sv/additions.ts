/**
 * An empty object, so spreading it anywhere would add no keys.
 */
export const additions = {};
