import {textsOf} from '#/platform/values';

/** Metafields and coupons hold lists as JSON in a text. The shop's staff type them by hand: a broken one counts as empty. */
export function listIn<Entry>(json: string | null | undefined): Entry[] {
  try {
    const list: unknown = JSON.parse(json || '[]');
    return Array.isArray(list) ? list : [];
  } catch (error) {
    console.warn('A list could not be read:', String(error));
    return [];
  }
}

export const textsIn = (json: string | null | undefined): string[] => textsOf(listIn(json));
