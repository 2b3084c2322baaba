/** Blocks of the built-in product page that hand over to the theme's own, with the attributes that those expect. */
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {getOption, getOptionAsBoolean} from '#/corvana-core/settings/build-config';
import {finishedSource, templatesWith} from '#/corvana-core/templates/values';
import type {AnyRecord, BlockViewProps} from '#/corvana-core/types';
import {InnerBlock} from './inner-block';

const STYLES = {__corvanaStylesClassName: 'productDetailCustomStyles'};
/**
 * Follows the variant chosen on the page. The button blocks name `variant` among their
 * dependencies, so that this is evaluated again when the choice changes.
 */
const IN_STOCK = '{{pageState.variant.node.availableForSale}}';

/**
 * The styles come after the block's attributes and so cannot be replaced, unlike in the buttons
 * below, where they are mere defaults.
 */
export function ShopifyProductData(props: BlockViewProps) {
  const block = {
    name: 'corvana/product-data',
    clientId: 'product-data',
    attributes: templatesWith({}, {...props.attributes, ...STYLES}),
    dependencies: {pageState: ['variant', 'metaData']},
  };
  return <InnerBlock of={props} block={block} blockData={props.blockData} />;
}

/**
 * Three layers, the later winning: the shop's options, then `texts`, then `finished`. With
 * `addCartText: 'Take it'` in the block's attributes, that replaces the "Add to Cart" of `texts`.
 */
function buttons(name: string, texts: AnyRecord, finished: AnyRecord) {
  const defaults = {
    showInReverseOrder: getOptionAsBoolean('display_product_detail_buttons_in_reverse_order'),
    addCartButtonStyle: {backgroundColor: getOption('primary_button_color'), borderWidth: 0},
    addCartFontColor: getOption('primary_button_text_color'),
    buyNowButtonStyle: {backgroundColor: getOption('secondary_button_color'), borderWidth: 0},
    buyNowFontColor: getOption('secondary_button_text_color'),
    in_stock: IN_STOCK,
    buyNowAction: {action: 'BUY_NOW', type: 'normal'},
    ...STYLES,
    ...texts,
  };
  const attributes = templatesWith(defaults, finished);
  return {name, clientId: 'product-detail-buttons', attributes, dependencies: {pageState: ['variant']}};
}

export function ShopifyProductPDPButtons(props: BlockViewProps) {
  const texts = {
    addCartText: 'Add to Cart',
    buyNowText: '{{checkIfTrueFalse(plugins.shopify.settings.enable_buynow_in_pdp) ? "Buy Now" : ""}}',
  };
  // The filter gives false where no plugin has an action of its own. An `addToCartAction` among
  // the block's attributes wins over either.
  const finished = {addToCartAction: applyFilters('add-to-cart-button-custom-action', false), ...props.attributes};
  return <InnerBlock of={props} block={buttons('corvana/buttons', texts, finished)} blockData={props.blockData} />;
}

/**
 * Does not ask plugins for an add-to-cart action; here one has to come with the attributes.
 */
export function ShopifyProductCustomizeButtons(props: BlockViewProps) {
  const block = buttons('corvana/customize-buttons', {addCartText: 'Customize', buyNowText: 'Add to Cart'}, props.attributes);
  return <InnerBlock of={props} block={block} blockData={props.blockData} />;
}

/**
 * Shared by the picture block and its zoom action, so that both point to the image of the same
 * variant.
 */
const indexImage = '{{pageState.variant.node.image.src}}';

const pictures = {
  corvanaAction: {action: 'OPEN_ZOOMABLE_IMAGE_SWIPER', params: {imageList: '{{blockItem.node.images.edges}}', indexImage}},
  imageList: '{{blockItem}}',
  index: 0,
  savedItemIds: '{{pageState.metaData.savedItem.data}}',
  id: '{{blockItem.node.id}}',
  title: '{{blockItem.node.title}}',
  uri: '{{blockItem.node.onlineStoreUrl}}',
  indexImage,
  displayWishlist: true,
  displayShareButton: true,
  customDotColor: '',
  ...STYLES,
};

/** Has no block name: it is for whoever gives it one. */
export function ProductImage(props: BlockViewProps) {
  // `variant` is needed for `indexImage`, `metaData` for `savedItemIds`; the other templates read
  // the product, which comes as `blockData`.
  const block = {
    name: 'corvana/product-image',
    attributes: templatesWith(pictures, props.attributes),
    dependencies: {pageState: ['variant', 'metaData']},
  };
  return <InnerBlock of={props} block={block} blockData={props.blockData} />;
}

/**
 * Here `blockItem` is not the product but one entry of the data source below, so these templates
 * are filled once for each option.
 */
const option = {
  blockTitle: '{{blockItem.name}}',
  title: '{{blockItem.name}}',
  variations: '{{blockItem.options}}',
  variationKey: '{{blockItem.key}}',
  defaultOptionValue: '{{blockItem.defaultValue}}',
  in_stock: IN_STOCK,
  availableOptions: '{{pageState.availableOptions}}',
  __corvanaAttributes: {emptyViewAttribute: {message: 'No var', showEmptyView: false}},
  ...STYLES,
};

/** One block for each option of the product. Has no block name: it is for whoever gives it one. */
export function ShopifyProductVariation(props: BlockViewProps) {
  // The product goes in as `params`, and the transform named by `transformKey` yields the entries
  // to repeat over.
  const dataSource = finishedSource({
    source: 'variables',
    attributes: {params: props.blockData, transformKey: 'shopify-detail-variations-v2'},
    repeatable: 'Yes',
    repeatItem: 'DataVariable',
  });
  // The block's attributes come last and may bring another `dataSource`.
  const attributes = templatesWith(option, {dataSource, ...props.attributes});
  // No `blockData` is handed on, since the entries come from the source.
  return <InnerBlock of={props} block={{name: 'corvana/product-variation', clientId: 'variation', attributes}} />;
}
