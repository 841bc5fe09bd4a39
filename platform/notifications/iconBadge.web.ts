/**
 * Does nothing and resolves at once, so callers can await it here too.
 */
export async function setIconBadge(_count: number): Promise<void> {}
