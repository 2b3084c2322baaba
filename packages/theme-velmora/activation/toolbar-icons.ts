/*
 * Registers the shop's icons under '*' and two further page ids, with a new set made for each and
 * 20 passed along every time.
 */
import {shopIcons} from '#/commerce/pages/parts';
import {log} from '#/corvana-core/developer-log/log';
import {corvana} from '#/corvana-core/registry/corvana';

const ABOVE_THE_STORE = 20;

export function registerToolBarIcons(): void {
  log('registerToolBarIcons');
  for (const pageId of ['*', 'DrawerMenu', 'homePGATL1XvMvI7vdb03o4OKd9xsx3WQBgNEcjIEfdw']) {
    corvana.toolBarIcons.registerToolBarIconForPage(pageId, {icons: shopIcons()}, ABOVE_THE_STORE);
  }
}
