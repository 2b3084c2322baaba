/** A product's page, the small one for adding it at once, and what opens from them. */
import {getOption, getOptionAsBoolean} from '#/corvana-core/settings/build-config';
import type {InAppPageDefinition} from '#/corvana-core/types';
import {anchored, block, exceeds, FULL_SCREEN, fromShop, money, over, type Pages, shopIcons, slot} from '../parts';

/**
 * The full page and the small one anchor their variant listeners under the same id, so whatever
 * looks for the listener by id finds it on either page.
 */
const VARIANT_LISTENER = 'de9b066c-ae0d-4f7c-a3dd-123';

/** Gives the page state `metaData.savedItem.data`: product id → true. */
export const savedProducts = {
  savedItem: {source: 'savedProducts', attributes: {methodName: 'allItems', params: {}, transformKey: 'product-list-save-items'}},
};

/**
 * Unlike `quickAdd`, this page names no data source for the product and passes its blocks no
 * product fields; the one thing it reads itself is the record of saved products. The slots are
 * named places between the blocks, so moving a block past a slot also moves what is put there.
 */
const productDetail = (): InAppPageDefinition => ({
  title: '',
  toolBarItems: shopIcons(),
  attributes: {loadingLayout: 'product', insideSafeAreaView: true, ...FULL_SCREEN},
  metaDataSource: savedProducts,
  blocks: [
    anchored(VARIANT_LISTENER, 'corvana/shopify-variation-listner'),
    block('corvana/shopify-product-image'),
    anchored('product-data', 'corvana/shopify-product-data'),
    slot('slot-after-product-data'),
    slot('slot-before-product-counter'),
    block('corvana/product-counter', {
      counter: true,
      title: 'Quantity',
      __corvanaStylesClassName: 'customProductDetailCounterBlock',
    }),
    slot('slot-before-variation'),
    block('corvana/shopify-product-variation'),
    slot('slot-before-description'),
    block('corvana/shopify-product-description'),
    anchored('slot-block-after-description', 'corvana/slot-block', {key: 'product_extra_fields'}),
    slot('slot-after-description'),
    anchored('widget-description', 'corvana/shopify-related-product-scroller', {
      __display: true,
      hideTitleBlock: false,
      title: 'You May Also Like',
    }),
  ],
  stickyFooter: {
    blocks: [anchored('143f1163-10ac-4b22-bf57-2ba78c94b540', 'corvana/shopify-product-pbp-buttons', {fixedFooter: '1'})],
  },
});

/**
 * The page state holds the chosen variant as an edge, hence `.node`. A block whose templates use
 * this path must name `variant` among its page state dependencies, as the product data and the
 * buttons of `quickAdd` do, or it may keep showing the variant chosen before.
 */
const variant = 'pageState.variant.node';
const price = `${variant}.price`;
const earlier = `${variant}.compareAtPrice`;
/**
 * Read from the product and not from the variant, so it stays the same whichever variant is
 * chosen.
 */
const currency = 'blockItem.node.priceRange.maxVariantPrice.currencyCode';
/**
 * Both arguments are source text that goes into the template, so a literal needs quotes of its
 * own: `onSale('"true"', '"false"')` yields the text true or false, while `onSale('true')` would
 * yield a boolean. By default a variant that is not reduced gives an empty text.
 */
const onSale = (value: string, otherwise = '""') => `{{${exceeds(earlier, price)} ? ${value} : ${otherwise}}}`;
const inStock = `{{${variant}.availableForSale}}`;

/**
 * The reduction is a whole percentage of the earlier price: from 499 to 399 it is 100 * 100 / 499
 * = 20.04, shown as "20 % Off". It stands inside `onSale`, so the division takes place just where
 * the earlier price is the higher one; a variant without an earlier price gets an empty text
 * instead.
 */
const chosenVariant = {
  savedItemIds: '{{pageState.metaData.savedItem.data}}',
  in_stock: inStock,
  id: '{{blockItem.node.id}}',
  title: '{{blockItem.node.title}}',
  currency_symbol: `{{${currency}}}`,
  salePercentage: onSale(`Math.round((${earlier}.amount - ${price}.amount) * 100 / ${earlier}.amount) + " % Off"`),
  onSale: onSale('"true"', '"false"'),
  salePrice: `{{currencyHelper(${price}.amount, ${currency})}}`,
  regular_price_value: onSale(`${earlier}.amount`),
  saved_amount: `{{differenceAmountCalculator(${earlier}.amount, ${price}.amount, ${currency})}}`,
  price_value: `{{${price}.amount}}`,
  regularPrice: onSale(money(earlier)),
  priceDetailModal: false,
};

/**
 * A function, so that the colours and the order of the buttons are read when the page is built; a
 * constant would read the options at import, before the build's settings need be there. The
 * primary colours go to adding to the cart, the secondary ones to buying now.
 */
const quickAddButtons = () => ({
  showInReverseOrder: getOptionAsBoolean('display_product_detail_buttons_in_reverse_order'),
  addCartButtonStyle: {backgroundColor: getOption('primary_button_color'), borderWidth: 0},
  addCartFontColor: getOption('primary_button_text_color'),
  buyNowButtonStyle: {backgroundColor: getOption('secondary_button_color'), borderWidth: 0},
  buyNowFontColor: getOption('secondary_button_text_color'),
  in_stock: inStock,
  addCartText: 'Add to Cart',
  buyNowAction: {action: 'BUY_NOW', type: 'normal'},
});

/** Opened over a list, with the tile's product as its data. */
const quickAdd = (): InAppPageDefinition => ({
  title: '',
  attributes: {loadingLayout: 'product', ...FULL_SCREEN},
  dataSource: fromShop('product', {productId: '{{currentAction.params.productId}}'}, 'data.data', {runByDefault: false}),
  metaDataSource: savedProducts,
  blocks: [
    anchored(
      VARIANT_LISTENER,
      'corvana/ShopifyVariationListner',
      {filter: '{{pageState.filter}}', product: '{{blockData}}'},
      {dependencies: {pageState: ['filter']}},
    ),
    anchored('product-data', 'corvana/product-data', chosenVariant, {dependencies: {pageState: ['variant', 'metaData']}}),
    block('corvana/product-counter', {counter: true}),
    block('corvana/product-variation', {
      dataSource: over('blockData.node.options', {attributes: {transformKey: 'shopify-detail-variations'}}),
      blockTitle: '{{blockItem.name}}',
      title: '{{blockItem.name}}',
      variations: '{{blockItem.options}}',
      variationKey: '{{blockItem.key}}',
      __corvanaAttributes: {emptyViewAttribute: {showEmptyView: false, message: 'No var'}},
    }),
    anchored('product-detail-buttons', 'corvana/buttons', quickAddButtons(), {dependencies: {pageState: ['variant']}}),
  ],
});

/**
 * The page hides its header, so the way back lies with the block, which receives `GO_BACK` as its
 * action. Both viewers anchor their block as `zoom-image` and differ just in the block's name.
 */
const viewer = (name: string): InAppPageDefinition => ({
  title: '',
  attributes: {headerShown: false, ...FULL_SCREEN},
  blocks: [anchored('zoom-image', name, {corvanaAction: {action: 'GO_BACK', params: {replacePage: true}}})],
});

/**
 * The keys are page ids and differ in their capitals, so an action has to spell them exactly as
 * here. The options and toolbar icons are read during this call.
 */
export const productPages = (): Pages => ({
  productDetail: productDetail(),
  QuickAddProductDetail: quickAdd(),
  ZoomableImage: viewer('shopify/zoomable-image'),
  VideoFullScreen: viewer('shopify/video-full-screen'),
  reviewList: {
    title: 'Reviews',
    attributes: {loadingLayout: 'normal', ...FULL_SCREEN},
    blocks: [anchored('shopify-review-list', 'shopify/review-list')],
  },
  addReview: {title: 'Reviews', blocks: [anchored('product-review-add', 'shopify/product-review-add')]},
});
