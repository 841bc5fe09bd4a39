import { isAvailableAsync, requestReview } from 'expo-store-review';

/**
 * Asks for a review in the store's own sheet, over the app. False if that could not be shown. The store asks nobody
 * often: then it shows nothing and does not tell.
 */
export async function requestStoreReview(): Promise<boolean> {
  try {
    if (!(await isAvailableAsync())) return false;
    await requestReview();
    return true;
  } catch {
    return false;
  }
}
