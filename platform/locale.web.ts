/** Asked of the browser directly: the toolkit's way also works out number formats, which holds up the start. */
export const getDeviceLocale = (): string => navigator.language || 'en-GB';
