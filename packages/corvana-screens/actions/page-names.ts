/** Names under which analytics knows the shop's own pages. */
const PAGE_NAMES = new Map([
  ['cart', 'Cart'],
  ['orderList', 'Order List'],
  ['productList', 'Product List'],
  ['productDetailPage', 'Product Detail'],
  ['MyAccount', 'My Account'],
  ['LoginPage', 'Login Page'],
  ['Register', 'Register Page'],
  ['ForgetPassword', 'Forgot Password'],
  ['search', 'Search Page'],
  ['DrawerMenu', 'Drawer Menu'],
  ['orderDetail', 'Order Detail'],
  ['addressListCustomer', 'Address List'],
  ['shippingAddressCreateCustomer', 'Shipping Address'],
  ['pickShippingMethod', 'Shipping Method'],
  ['AppSettings', 'App Settings'],
  ['checkoutPaymentWebview', 'Checkout Payment Webview'],
  ['nativeCheckoutPaymentPage', 'Native Checkout'],
  ['homeInAppPage', 'Home Page'],
  ['LoginOptions', 'Login Options Page'],
  ['loginPageWebview', 'Login Page Webview'],
  ['registerPageWebview', 'Register Page Webview'],
  ['WishList', 'Wishlist Page'],
  ['TabHome', 'Tabhome Page'],
  ['SplachScreen', 'Splashscreen Page'],
  ['languageSwitcher', 'Language switcher Page'],
]);

/**
 * Ids are matched exactly, upper and lower case included. A known id wins over `pageName`: 'cart'
 * with 'Basket' gives 'Cart'. For an unknown id the given name is used, and `||` lets an empty
 * name count as missing: 'sale' with '' gives 'sale'. So the result is empty only when the id
 * itself is empty and no name is given.
 */
export function getPageNameForId(pageId: string, pageName?: string): string {
  return PAGE_NAMES.get(pageId) ?? (pageName || pageId);
}
