/**
 * Fixes the tile size used by tiles, pictures and strip steps alike.
 */
export const SUGGESTION_WIDTH = 109;
export const SUGGESTION_HEIGHT = 175;
