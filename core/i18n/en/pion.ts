/**
 * No English texts are held here, so `Paths` finds no key in it.
 */
export const pion = {};
