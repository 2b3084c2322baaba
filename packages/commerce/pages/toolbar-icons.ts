import {corvana} from '#/corvana-core/registry/corvana';
import {getOption, getOptionAsBoolean} from '#/corvana-core/settings/build-config';
import type {AnyRecord, Block} from '#/corvana-core/types';

type IconName = 'WISHLIST' | 'SEARCH' | 'LOGIN_PAGE' | 'LOGOUT' | 'MY_ACCOUNT' | 'CART';

/** Pages list these very records for their headers, and plugins find an icon in such a list by comparing with them. */
export const ToolBarIcons = {} as Record<IconName, Block>;

interface SignedIn {
  user: {isLoggedIn?: boolean};
}
const whenSignedIn = ({user}: SignedIn) => Boolean(user.isLoggedIn);
const whenSignedOut = ({user}: SignedIn) => !user.isLoggedIn;

/** Once the build's settings are there: they colour the icons and switch some of them off. */
function drawIcons(): void {
  const icon = (iconName: string, clientId: string, action: string, attributes: AnyRecord = {}): Block => ({
    name: 'corvana/toolbar-icon',
    clientId: `toolbar-icon-${clientId}`,
    attributes: {iconName, iconColor: getOption('toolbar_text_color'), corvanaAction: {action}, ...attributes},
  });
  const bubble = {activeColor: getOption('primary_button_color'), activeTextColor: getOption('primary_button_text_color')};
  const isHidden = (option: string) => getOptionAsBoolean(option);

  Object.assign(ToolBarIcons, {
    WISHLIST: icon('heart', 'wishlist', 'OPEN_WISHLIST', {
      ...bubble,
      // As text, so that 0 is shown too once the list has been used.
      itemCount: '{{(appStorageState.saved_items_count ?? "") + ""}}',
      __display: !isHidden('hide_wishlist_on_topbar') && !isHidden('hide_wishlist'),
    }),
    SEARCH: icon('search', 'search', 'OPEN_SEARCH', {__display: !isHidden('hide_search')}),
    LOGIN_PAGE: icon('user', 'login', 'OPEN_LOGIN_PAGE', {__visibility: whenSignedOut}),
    LOGOUT: icon('log-out', 'log-out', 'LOGOUT', {
      corvanaAction: {action: 'LOGOUT', params: {goBack: false}},
      __visibility: whenSignedIn,
    }),
    MY_ACCOUNT: icon('user', 'my-account', 'OPEN_MY_ACCOUNT', {__visibility: whenSignedIn}),
    CART: {
      ...icon('shopping-cart', 'cart', 'OPEN_CART', {
        ...bubble,
        itemCount: '{{getCartTotalItemsCount(appStorageState.shopifyCart)}}',
        __display: !isHidden('hide_cart'),
      }),
      dependencies: {appStorageState: ['checkout', 'shopifyCart']},
    },
  });
}

export function registerToolBarIcons(): void {
  drawIcons();
  const {SEARCH, WISHLIST, CART} = ToolBarIcons;
  corvana.toolBarIcons.registerToolBarIconForPage('DrawerMenu', {icons: [SEARCH, WISHLIST, CART]});
}
