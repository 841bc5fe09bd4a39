/** A hook for looking into a running app while developing. It is silent, and whatever it is given stays here. */
export const debugLog = (_tag: string, _data?: unknown, _options?: unknown): void => {};
