/** A browser fetches the data as a file of its own, when it is first asked for. */
export const loadEmoji = async (): Promise<unknown> => (await import('./emoji.json')).default;
