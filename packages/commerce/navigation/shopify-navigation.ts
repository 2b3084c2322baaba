import {handleAction} from '#/corvana-screens/actions/handle-action';
import {NavigationAction} from './navigation-action';
import {navigationSteps as steps} from './use-navigation-actions';

/** Moves through the shop with one call, for code that stands outside any page. */
export const ShopifyNavigation = {
  openProduct: steps.openProduct,
  openCollection: steps.openCollection,
  openProductSearchResult: steps.openSearchResult,
  openOrders: steps.openOrderList,
  openWishlist: steps.openWishlist,
  openCart: steps.openCart,
  openWebview: steps.openWebview,
  openUrl: steps.openUrl,
  /** The page reads the order itself only when it is opened by the order's id. */
  openOrderDetail: ({id}: {id?: string} = {}) =>
    handleAction(id ? NavigationAction.openOrderDetailById({orderId: id}) : NavigationAction.openOrderDetail({orderItem: {id}})),
  openSearch: steps.openSearch,
  openAccount: steps.openMyAccount,
  openLogin: steps.openLoginPage,
  openRegister: steps.openRegister,
  openForgotPassword: steps.openResetPassword,
  openInAppPage: steps.openInAppPage,
  logout: steps.logout,
  toggleDrawer: steps.toggleDrawer,
  goBack: steps.goBack,
  showToastMessage: steps.showToastMessage,
  goToHome: steps.goToHome,
};
