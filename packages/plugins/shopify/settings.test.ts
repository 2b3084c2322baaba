/*
 * Checks what the shop's settings do to pictures, pages, web views and the wishlist. The plugin is
 * started once, before the tests, with a single set of settings, so changing one of them can alter
 * several expectations. The tests then use the app's own entry points, such as loading a page or
 * asking for an image size, instead of calling the plugin's helpers. Only the wishlist test calls
 * its function directly.
 */
import {expect, test, vi} from 'vitest';
import {registerToolBarIcons, ToolBarIcons} from '#/commerce/pages/toolbar-icons';
import {wishlistStoreApi} from '#/commerce/wishlist/store';
import {getImageSize, imageSizeHelper} from '#/corvana-core/images/image-size';
import {adoptBuildConfig} from '#/corvana-core/settings/build-config';
import {parse} from '#/corvana-core/templates/parse';
import {webViewCanHandleCurrentUrl} from '#/corvana-screens/web-view/url-rules';
import {store} from '#/platform/storage';
import {blocksWithIds, edited, idsOf, startPlugins} from '../testing';
import {migrateWishlistToV2} from './old-wishlist';

vi.spyOn(console, 'log').mockImplementation(() => {});
// Has to come before the start, because the pattern for these links is built from the host while
// the plugin is activated.
adoptBuildConfig({suyoolHost: 'pay.example'});
registerToolBarIcons();
// The settings come in mixed forms on purpose of the cases below: '1', 1 and true all switch
// something on. The text 'true' does not switch the payment links off, since that check accepts
// only the boolean.
await startPlugins({
  shopify: {
    image_size: [
      {image_context: 'text', max_width: '600'},
      {image_context: 'number', max_width: 600},
    ],
    ...{show_vendor_pdp: '1', showSKUonPDP: '1', order_page_in_webview: 1, hide_search_icon_from_home_page: true},
    ...{show_language_in_mainmenu: '1', show_orderlist_in_mainmenu: '1'},
    disable_upi_payment_apps_opening_in_checkout: 'true',
  },
});

test('pictures have the size that the shop has set for their place', () => {
  // The width given as the text '600' is used. The same width given as a number is not, and that
  // place gets 800. The third place has no setting here and gets 400.
  expect(['text', 'number', 'collection-page-product'].map((type) => getImageSize({type}))).toEqual([
    {width: 600},
    {width: 800},
    {width: 400},
  ]);
  // The size goes between the name and the extension, and the query stays behind it. A place
  // without a known size leaves the address untouched.
  const sized = ['product-detail-image-swiper', 'other'].map((type) => imageSizeHelper('files/dog.jpg?v=12', {type}));
  expect(sized).toEqual(['files/dog_1080x1080.jpg?v=12', 'files/dog.jpg?v=12']);
});

test('a page that is loaded twice has each edit once', () => {
  const product = edited('productDetail', {blocks: blocksWithIds('product-data', 'slot-before-product-counter')});
  // An edit that ran again on its own result would show here as a second 'custom-sku-block'.
  expect(idsOf(product)).toEqual(['product-data', 'custom-sku-block', 'slot-before-product-counter']);
  expect(product.blocks?.[0]?.attributes).toEqual({brandName: '{{blockItem.node.vendor}}'});

  const {SEARCH, CART} = ToolBarIcons;
  const drawer = edited('DrawerMenu', {
    toolBarItems: [SEARCH, CART],
    stickyFooter: {blocks: blocksWithIds('corvana-app-settings', 'other')},
  });
  // The app-settings row is gone because its setting is absent, which is also what lets the
  // language row in.
  expect([drawer.toolBarItems, idsOf(drawer.stickyFooter)]).toEqual([
    [CART],
    ['corvana-orderlist-button', 'corvana-language-button', 'other'],
  ]);
  expect(idsOf(edited('MyAccount', {blocks: blocksWithIds('my-account-menu-orders', 'other')}))).toEqual([
    'my-account-menu-orders-webview',
    'other',
  ]);
});

test.each([
  [{}, false],
  [null, false],
  [{accessToken: 'token'}, true],
])('with the stored user %j the drawer offers the orders: %s', (user, isOffered) => {
  // The footer starts empty and the orders row is inserted last at the top, so it is the first
  // block.
  const [row] = edited('DrawerMenu', {stickyFooter: {blocks: []}}).stickyFooter!.blocks!;
  // Boolean serves as the template's helper, so the result depends only on whether the user has an
  // access token.
  const data = {appStorageState: {user}, checkIfTrueFalse: Boolean};
  expect(parse({template: {shown: row!.attributes!.__display}, data}).shown).toBe(isOffered);
});

// The dot in the configured host is matched literally, so 'pay-example' is refused. The last
// address has the right path, but no payment scheme in front of it.
test.each([
  ['upi://pay?pa=x&am=1', true],
  ['PHONEPE://pay?x', true],
  ['bhim://upi//pay', true],
  ['credpayqa://upi/pay?x', true],
  ['suyoolpay://pay.example/suyool=?x', true],
  ['suyoolpay://pay-example/suyool=?x', false],
  ['https://shop.example/upi/pay?x', false],
])('a web view hands %s to the phone: %s', (url, isHandedOver) => {
  const onAction = vi.fn();
  expect(webViewCanHandleCurrentUrl({url}, onAction)).toBe(isHandedOver);
  // The address reaches the phone unchanged, and an address that is not handed over causes no
  // action at all.
  expect(onAction.mock.calls).toEqual(isHandedOver ? [[{action: 'OPEN_URL', params: {url}}]] : []);
});

test('products saved by an older version join the wishlist, once', async () => {
  const wishlist = wishlistStoreApi().getState();
  // 'b' is in the wishlist already and also among the older products, so the result shows that it
  // is not added twice.
  wishlist.addToWishlist('default', 'b');
  await store.save('saved-products', {a: {}, b: {}});
  await migrateWishlistToV2();
  expect(wishlist.getWishlist()).toEqual(['b', 'a']);
  // Removing 'a' before the second run shows that a finished migration does not bring back what
  // the shopper took out.
  wishlist.removeFromWishlist('default', 'a');
  await migrateWishlistToV2();
  expect(wishlist.getWishlist()).toEqual(['b']);
});
