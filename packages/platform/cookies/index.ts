import CookieManager from '@preeternal/react-native-cookie-manager';

/** Forgets who was signed in on the pages of the web views. */
export async function clearCookies(): Promise<void> {
  try {
    await CookieManager.clearAllStores();
  } catch (error) {
    console.error(`Cookies could not be cleared: ${(error as Error | undefined)?.message}`);
  }
}
