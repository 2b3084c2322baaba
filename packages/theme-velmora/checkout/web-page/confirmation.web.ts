import type {WebViewHandle} from '#/platform/web-view';

/** No script can be run in a frame: the page shows the text itself. */
export function showConfirmation(page: WebViewHandle, message: string): void {
  page.post(JSON.stringify({type: 'SHOW_CONFIRMATION_ALERT', message}));
}
