/**
 * Whether the person is asked before the app closes and loses what is under way. Each reason is told by itself. A phone
 * ends apps without asking.
 */
export const askBeforeClosing = (_isNeeded: boolean, _reason?: string) => {};
