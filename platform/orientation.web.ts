/** A page has no say in how the screen is held. */
export const lockToPortrait = () => {};
