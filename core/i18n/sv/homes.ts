/**
 * An empty object; spreading it neither adds nor replaces texts.
 */
export const homes = {};
