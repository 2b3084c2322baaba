/** What a product tile is told of its product, as templates over the list's entry `blockItem`. */
import {literalBlock} from '#/corvana-core/templates/values';
import type {AnyRecord} from '#/corvana-core/types';
import {windowSize} from '#/platform/device';

export const PRODUCT_TILE = 'corvana/product-grid-item';
export const TILE_STYLES = 'productGridWidgetCustomStyles';

/** Stands in the place of a list without products. */
export const NO_ITEMS = literalBlock('corvana/error-block', {empty: true, emptyText: 'No Items'});

const product = 'blockItem.node';
const picture = `${product}.images.edges[0].node`;
const variants = `${product}.variants.edges`;
const price = `${product}.priceRange.minVariantPrice`;
const earlier = `${product}.compareAtPriceRange?.minVariantPrice`;
const isOnSale = `parseFloat(${earlier}?.amount) > parseFloat(${price}.amount)`;
/** Cut, not rounded. Multiplied first, or 55 of 100 would be 44 per cent off. */
const wholePercentageOff = `Math.floor((${earlier}.amount - ${price}.amount) * 100 / ${earlier}.amount + 1e-9)`;
const inStock = `{{${variants}.length === 1 && !${variants}[0].node.availableForSale ? 0 : 1}}`;
const ifSwitchedOn = (setting: string, value: string) =>
  `{{checkIfTrueFalse(plugins.shopify.settings.${setting}) ? ${value} : ""}}`;

/** Picture, title and prices: what every list tells its tiles. */
export const productTileAttributes = {
  __corvanaStylesClassName: TILE_STYLES,
  id: `{{${product}.id}}`,
  title: `{{${product}.title}}`,
  uri: `{{${picture}.url}}`,
  thumbnail_meta: {height: `{{${picture}.height}}`, width: `{{${picture}.width}}`},
  productType: `{{${variants}.length > 1 ? "variable" : "normal"}}`,
  blockItem: '{{ blockItem }}',
  salePrice: `{{currencyHelper(${price}.amount, ${product}.priceRange.maxVariantPrice.currencyCode)}}`,
  regularPrice: `{{${isOnSale} ? " " + currencyHelper(${earlier}.amount, ${earlier}.currencyCode) : " "}}`,
  onSale: `{{${isOnSale} ? "true" : "false"}}`,
  salePercentage: `{{${isOnSale} ? ${wholePercentageOff} + " %" : ""}}`,
};

/** With the heart, stock and marks that the grid of a collection shows besides. */
export const gridTileAttributes = {
  ...productTileAttributes,
  regularPrice: ` {{${isOnSale} ? " " + currencyHelper(${earlier}.amount, ${earlier}.currencyCode) : ""}}`,
  loadingLayout: 'product-grid',
  gridViewListing: true,
  wishList: true,
  savedItemIds: '{{pageState.metaData.savedItem.data}}',
  corvanaAction: {action: 'OPEN_PRODUCT_DETAIL', pageId: 'productDetail', params: {pageData: '{{blockItem}}'}},
  in_stock: inStock,
  availableForSale: inStock,
  titleNumberOfLines: ifSwitchedOn(
    'control_number_of_lines_in_product_list',
    'plugins.shopify.settings.number_of_lines_in_product_list',
  ),
  bestSeller: `{{${product}.bestseller_tag}}`,
  brandName: ifSwitchedOn('show_vendor_pdp', `${product}.vendor`),
  new_product: `{{${product}.new_tag}}`,
  brandColor: {primary: '#B6DCC9', secondary: '#E63F12'},
  saleBadgeStyle: {textStyle: {color: 'white'}, containerStyle: {backgroundColor: '#E63F12'}},
  show_last_few_remaining: `{{${product}.totalInventory < 5 && ${product}.totalInventory > 0}}`,
  last_few_remaining_text: 'Last Few Remaining',
};

/** Until the shopper chooses: phones are tall and get two columns, tablets three. */
export function gridColumnAttributes(): AnyRecord {
  const {width, height} = windowSize();
  return {numColumnsPageStateKey: 'numColumns', numColumnsDefault: height / width > 1.6 ? '2' : '3'};
}

/** For the rows of products that plugins and themes build in code; what the caller gives wins. */
export function scrollerTileAttributes(attributes: AnyRecord = {}): AnyRecord {
  return {
    ...productTileAttributes,
    surface: 'product-scroller',
    referrer: {name: 'product-scroller', type: 'product-scroller', title: ''},
    groceryMode: false,
    hasPages: false,
    in_stock: true,
    ...attributes,
  };
}
