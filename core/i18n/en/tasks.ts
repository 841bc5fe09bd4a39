/**
 * This object has no entries, so it contributes no English text or key.
 */
export const tasks = {};
