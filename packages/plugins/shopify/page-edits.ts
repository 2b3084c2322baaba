/** What the shop's settings change in the built-in pages. */
import {ToolBarIcons} from '#/commerce/pages/toolbar-icons';
import {insertBlock, replaceBlock} from '#/corvana-core/pages/edit-blocks';
import {isExactlyOne, isLooselyTrue} from '#/corvana-core/settings/readings';
import type {AnyRecord, Block, InAppPageDefinition} from '#/corvana-core/types';
import {editPage} from '../edit-page';

/**
 * Ties two places together: the plugin registers its component under this name, and ordersRow puts
 * a block of the same name on the account page.
 */
export const ORDERS_IN_WEB_VIEW = 'corvana/orders-webview-button';

/**
 * A function and not a constant, so that each page gets an object of its own. The text is a
 * template over the page's state, so the number shown is that of the variant held there.
 */
const skuLine = (): Block => ({
  name: 'corvana/text',
  clientId: 'custom-sku-block',
  attributes: {
    content: 'SKU - {{pageState.variant.node.sku}}',
    category: 'highlighter1',
    status: 'demiDark',
    splitOnRtlString: ' ',
    style: {backgroundColor: '#ffffff', paddingHorizontal: 12, paddingVertical: 2, textAlign: 'left'},
  },
});

/**
 * The row needs the user from the app's stored state, which `dependencies` names. Its template
 * reads the setting again, although addPageEdits places the row only when that setting is on.
 */
const ordersRow = (): Block => ({
  name: ORDERS_IN_WEB_VIEW,
  clientId: 'my-account-menu-orders-webview',
  attributes: {
    __display: '{{checkIfTrueFalse(plugins.shopify.settings.order_page_in_webview)}}',
    containerStyle: {flex: 1},
    title: 'Orders',
  },
  dependencies: {appStorageState: ['user']},
});

const languageRow = (): Block => ({
  name: 'corvana/actionbar',
  clientId: 'corvana-language-button',
  attributes: {corvanaAction: {action: 'OPEN_LANGUAGES_PAGE'}, title: 'Change App Language', leftIcon: 'globe', drawerItem: true},
});

const orderListRow = (): Block => ({
  name: 'corvana/actionbar',
  clientId: 'corvana-orderlist-button',
  attributes: {
    corvanaAction: {action: 'OPEN_INAPP_PAGE', pageId: 'OrderList', params: {pageData: '{{appStorageState.user}}'}},
    title: 'My orders',
    leftIcon: 'list',
    drawerItem: true,
    // A guest's record is empty, not absent.
    __display: '{{checkIfTrueFalse(!!appStorageState.user?.accessToken)}}',
  },
  dependencies: {appStorageState: ['user']},
});

/**
 * Merges over what the block already has: a given attribute wins, the others stay. The block gets
 * a new attributes object, and a page without that block is left as it is.
 */
function setAttributes(blocks: Block[], clientId: string, attributes: AnyRecord): void {
  const block = blocks.find((one) => one.clientId === clientId);
  if (block) block.attributes = {...block.attributes, ...attributes};
}

/**
 * Registers one edit whatever the settings say; each setting is looked at when the edit runs.
 */
export function addWidgetinProductDetailPage({show_vendor_pdp, showSKUonPDP}: AnyRecord): void {
  // Without blocks the edit works on a throwaway list, so such a page stays without them.
  editPage('productDetail', 'vendor-block', ({blocks = []}) => {
    if (isExactlyOne(show_vendor_pdp)) setAttributes(blocks, 'product-data', {brandName: '{{blockItem.node.vendor}}'});
    if (isExactlyOne(showSKUonPDP)) insertBlock(blocks, {before: 'slot-before-product-counter'}, skuLine());
  });
}

/**
 * Works on the page in place. The search icon and the footer are independent: a drawer without a
 * footer can still lose its icon.
 */
function editDrawer(page: InAppPageDefinition, settings: AnyRecord): void {
  if (isLooselyTrue(settings.hide_search_icon_from_home_page) && page.toolBarItems) {
    page.toolBarItems = page.toolBarItems.filter((icon) => icon !== ToolBarIcons.SEARCH);
  }
  const footer = page.stickyFooter;
  // With no footer list there is nowhere to put a row, so the menu settings have no effect.
  if (!footer?.blocks) return;
  // The app's settings have the language among them.
  if (!isExactlyOne(settings.show_app_settings_in_mainmenu)) {
    // The app-settings row goes first, and only then may a language row take over its job. While
    // that row stays, show_language_in_mainmenu is not even read.
    footer.blocks = footer.blocks.filter(({clientId}) => clientId !== 'corvana-app-settings');
    if (isLooselyTrue(settings.show_language_in_mainmenu)) insertBlock(footer.blocks, {at: 0}, languageRow());
  }
  // Inserted at 0 after the language row, which was also inserted at 0, so the orders end up on
  // top: orders, language, then the rest.
  if (isLooselyTrue(settings.show_orderlist_in_mainmenu)) insertBlock(footer.blocks, {at: 0}, orderListRow());
}

export function addPageEdits(settings: AnyRecord): void {
  if (isLooselyTrue(settings.order_page_in_webview)) {
    // The new row takes the place of the old one. The plugin registers the row's block type under
    // the same setting, so both conditions have to change together.
    editPage('MyAccount', 'bold-sub', ({blocks = []}) => replaceBlock(blocks, {clientId: 'my-account-menu-orders'}, ordersRow()));
  }
  if (isLooselyTrue(settings.limit_number_of_unique_products_in_cart)) {
    // A missing, empty or zero limit becomes 1000; a limit of 5 stays 5.
    const max_value = settings.max_limit_of_unique_products_in_cart || 1000;
    editPage('cartPageCheckout', 'bold-sub', ({blocks = []}) => setAttributes(blocks, 'cart-card', {max_value}));
  }
  // Registered without a condition, because editDrawer weighs several settings by itself.
  editPage('DrawerMenu', 'bold-sub', (page) => editDrawer(page, settings));
}
