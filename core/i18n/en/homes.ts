/**
 * An empty object, which en.ts can spread without adding a section.
 */
export const homes = {};
