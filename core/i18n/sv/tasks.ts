/**
 * Holds no entries, so a look-up in it finds nothing.
 */
export const tasks = {};
