import type {Action, Block} from '#/corvana-core/types';
import type {TextStyle, ViewStyle} from '#/platform/views';

export interface TabItemAttributes {
  routeName?: string;
  /** Name of the tab's route, worked out from the others. */
  tabName?: string;
  tabId?: string;
  title?: string;
  label?: string;
  pageId?: string;
  /** Opens the page above the tabs. */
  openSeperatePage?: boolean;
  /** Runs in place of a change of tabs. */
  corvanaAction?: Action;
  isHomePage?: boolean;
  iconName?: string;
  activeImage?: {url?: string};
  defaultImage?: {url?: string};
  activebase64Icon?: string;
  defaultbase64Icon?: string;
  defaultColor?: string;
  activeColor?: string;
  fontWeight?: string;
  enableIndividualIconSize?: boolean;
  individualIconSize?: number;
  /** "wishlist" counts the saved items, anything else the cart. */
  count?: string;
  specialItemBg?: string;
  customStyle?: ViewStyle;
  toolBarCustomStyles?: {countStyle?: ViewStyle; countTextStyle?: TextStyle; textStyle?: TextStyle};
  tabBarAccessibilityLabel?: string;
  tabBarTestID?: string;
  [member: string]: unknown;
}

export type TabBlock = Block & {attributes: TabItemAttributes & {tabName: string}};

const ITEM = 'corvana/nav-tab-item';

/** For shops that have laid out no tabs. */
export function builtInTabs(t: (text: string) => string): Block[] {
  const tab = (clientId: string, tabId: string, title: string, iconName: string, pageId: string): Block => ({
    name: ITEM,
    clientId,
    attributes: {tabId, title: t(title), iconName, pageId, tabName: clientId},
  });
  return [
    tab('nav-tab-item-1', 'home', 'Home', 'home', 'home'),
    tab('nav-tab-item-2', 'Wishlist', 'Wishlist', 'heart', 'WishList'),
    tab('nav-tab-item-3', 'Cart', 'Cart', 'shopping-cart', 'cartPageCheckout'),
    tab('nav-tab-item-5', 'Account', 'Account', 'user', 'myAccount'),
  ];
}

/**
 * A tab with the name of its route. The account tab shows another page after sign-in; it gets another route with it, since
 * a route keeps the page that it was first given.
 */
export function tabItem(block: Block, position: number, isLoggedin: boolean): TabBlock {
  const attributes: TabItemAttributes = block.attributes ?? {};
  const {routeName, pageId} = attributes;
  const clientId = block.clientId || `tab-${position + 1}`;
  if (pageId !== 'myAccount') return {...block, attributes: {...attributes, tabName: routeName || clientId}};

  const accountPage = isLoggedin ? 'MyAccount' : 'LoginOptions';
  const accountId = `${clientId}-${accountPage}`;
  const tabName = routeName ? `${routeName}-${isLoggedin ? 'MyAccount' : 'Login'}` : accountId;
  return {...block, clientId: accountId, attributes: {...attributes, pageId: accountPage, tabName}};
}
