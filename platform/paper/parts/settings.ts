/** The longest side, in pixels, of the still in which a page is looked for. */
export const LOOK_SIZE = 800;

/** Of the JPEG files, in percent. A straightened page is only a step on the way; the coloured one is kept. */
export const QUALITY = { straightened: 95, colored: 100 };
