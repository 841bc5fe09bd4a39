/** A page cannot keep itself out of screenshots. */
export const setWindowSecure = async (_secure: boolean): Promise<void> => {};
