/**
 * Empty, so spreading it after settings overrides none of the earlier sections.
 */
export const guides = {};
