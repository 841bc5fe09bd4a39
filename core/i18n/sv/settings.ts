/**
 * An empty object, so its spread after shell overrides nothing there.
 */
export const settings = {};
