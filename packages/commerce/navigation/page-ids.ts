/** The ids of the shop's well-known pages. */
export const PageId = {
  product: 'productDetail',
  collection: 'productList',
  cart: 'cartPageCheckout',
  checkout: 'CheckoutPaymentWebview',
  search: 'searchPage',
  wishlist: 'WishList',
  customer: {
    account: 'MyAccount',
    loginOptions: 'LoginOptions',
    login: 'LoginPage',
    register: 'Register',
    reset_password: 'ForgetPassword',
    verify_reset_password: 'VerifyPassword',
    order: {detail: 'orderDetail', list: 'OrderList'},
  },
} as const;

/**
 * A second name for the same object, not a copy, so an id changed above changes for the users of
 * both names.
 */
export const ShopifyPages = PageId;
