import type { SharedItem } from './sharedItems';

/** Nothing can be shared into a page. */
export const getSharedItems = async (): Promise<SharedItem[]> => [];
export const clearSharedItems = (): void => {};
export const closeShareSheet = (): void => {};
