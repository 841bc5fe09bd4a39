/**
 * An empty object of English texts: it gives `TextKey` no member.
 */
export const settings = {};
