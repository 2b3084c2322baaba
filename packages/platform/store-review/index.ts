import * as StoreReview from 'expo-store-review';

export const canReview = (): Promise<boolean> => StoreReview.isAvailableAsync();

/** False: the phone refuses. True does not say that it has shown its question: it does so only now and then. */
export async function requestReview(): Promise<boolean> {
  if (!(await canReview())) return false;
  await StoreReview.requestReview();
  return true;
}
