import {copyText} from '#/platform/clipboard';
import {t} from '#/platform/i18n';
import {showSnackbar} from '#/platform/overlays';
import type {SharedContent} from './types';

/** False when the shopper closes the share sheet. Browsers without one copy the address instead. */
export async function shareText({message, url, title}: SharedContent): Promise<boolean> {
  if (navigator.share) {
    try {
      await navigator.share({text: message, url, title});
      return true;
    } catch (error) {
      if ((error as Error).name === 'AbortError') return false;
    }
  }
  await copyText(url ?? message ?? '');
  showSnackbar({text: t(url ? 'Link copied' : 'Copied')});
  return true;
}
