/** Metafields and coupons hold lists as JSON in a text. One that is broken counts as empty. */
export function textsIn(json: string | null | undefined): string[] {
  try {
    const list: unknown = JSON.parse(json || '[]');
    return Array.isArray(list) ? list.filter((entry) => typeof entry === 'string') : [];
  } catch (error) {
    console.warn('A list could not be read:', error);
    return [];
  }
}
