/** What the tour does not draw, each with its reason. An entry whose name the app no longer has fails the tour too. */

export const undrawnPages: Record<string, string> = {
  ReturnOrderUploadImages: 'nothing opens it, and no package draws its one block',
  MyAccountOrders: 'as above',
};

export const undrawnBlocks: Record<string, string> = {
  'corvana/remote-bundle-block': 'bundles run only from an HTTPS host, which the local shop is not; tests draw it',
  'remote-blocks/block': 'as above',
  'corvana/menu-item': 'the sub-menu around it reads it as data',
  'corvana/category-filter': 'alone it has no list to switch; the collection page draws its view',
  'corvana/size-chart-view': 'alone it has no product; the older option pickers draw its view',
  'theme-velmora/sub-service-block': 'the service card around it reads it as data',
  'corvana/badge': 'as a block it is given no text; the tile of the shop Quillby draws its view',
  'shopify/meta-object-item': 'only marks the entries of a list that names no block for them',
  'corvana/shopify-product-list-slot': 'hands over to a block that no package draws',
  'corvana/shopify-product-customize-buttons': 'hands over to a block that no package draws',
};

const READ_AS_DATA = 'the block around it reads it as data';
const OF_OTHER_SHOPS = 'a built-in page keeps its place for configurations that bring this block';

/** Names that a page holds and no package draws. */
export const blocksWithoutView: Record<string, string> = {
  'curated-combinations/dot': 'The picture reads its dots from its inner blocks and draws them itself.',
  'corvana/CartCard': OF_OTHER_SHOPS,
  'corvana/appImage': OF_OTHER_SHOPS,
  'corvana/tabs': OF_OTHER_SHOPS,
  'corvana/tab-item': OF_OTHER_SHOPS,
  'corvana/actionBlock': OF_OTHER_SHOPS,
  'corvana/dynamic-form': OF_OTHER_SHOPS,
  'corvana/order-detail-header': OF_OTHER_SHOPS,

  'corvana/basic-tab': 'the tab block around it reads it as data',
  'corvana/tab': 'as above',
  'corvana/product-variation': OF_OTHER_SHOPS,
  'theme-velmora/best-seller-banner-item': READ_AS_DATA,
  'theme-velmora/condition-order-item': READ_AS_DATA,
  'theme-velmora/quick-pick-item': READ_AS_DATA,
  'theme-velmora/story-item': READ_AS_DATA,
  'theme-velmora/story-product': READ_AS_DATA,
  'theme-velmora/story-products': READ_AS_DATA,
  'theme-velmora/trending-banner-item': READ_AS_DATA,
  'velmora/tab-item': READ_AS_DATA,
  'corvana/nav-tabs': 'the tab navigator reads it as data',
  'corvana/nav-tab-item': 'as above',
};
