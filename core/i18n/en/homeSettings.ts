/**
 * Has no keys, so it leaves the sections spread before it untouched.
 */
export const homeSettings = {};
