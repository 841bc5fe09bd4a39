/** A browser has no store that could ask. */
export const requestStoreReview = async (): Promise<boolean> => false;
