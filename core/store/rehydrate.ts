/** Dispatched once a start, when the stored slices have been read. Its payload holds them by slice name. */
export const REHYDRATE = 'persist/REHYDRATE';
