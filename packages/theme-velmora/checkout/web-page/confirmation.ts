/*
 * Shows a confirmation by running the bridge's scripts in the page, in order.
 */
import type {WebViewHandle} from '#/platform/web-view';
import {confirmationScripts} from './bridge';

export function showConfirmation(page: WebViewHandle, message: string): void {
  for (const script of confirmationScripts(message)) page.run(script);
}
