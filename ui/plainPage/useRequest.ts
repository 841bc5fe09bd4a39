/**
 * Pairs one of four request states with a retry callback.
 */
export type Load = { status: 'loading' | 'done' | 'failed' | 'offline'; retry: () => void };
