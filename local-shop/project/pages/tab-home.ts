/**
 * Describes the app's tab bar as a single block with one inner block for each tab, which names the
 * page it opens by id.
 */
const tab = (label: string, iconName: string, pageId: string, more: object = {}) => ({
  name: 'corvana/nav-tab-item',
  clientId: `tab-${label.toLowerCase()}`,
  attributes: {label, iconName, pageId, activeColor: '#B45000', ...more},
  innerBlocks: [],
});

/**
 * Labels must differ, since client ids are made from them: "Cart" becomes tab-cart.
 */
export const tabHome = {
  inAppPageId: 'tabHome',
  title: 'Tabs',
  blocks: [
    {
      name: 'corvana/nav-tabs',
      clientId: 'tabs',
      attributes: {iconSize: 22},
      innerBlocks: [
        tab('Home', 'home', 'home', {isHomePage: true}),
        tab('Categories', 'grid', 'categories'),
        tab('Deals', 'tag', 'landing-deals'),
        tab('Cart', 'shopping-cart', 'cartPageCheckout', {count: 'cart'}),
        tab('Account', 'user', 'myAccount'),
      ],
    },
  ],
};
