/** The phone carries the data in the app, and reads it when it is first asked for. */
export const loadEmoji = async (): Promise<unknown> => require('./emoji.json');
