/*
 * Defines one product page and three rows that open it with different products. The product is not
 * part of the page: openClassicProduct sends its handle along as a parameter, so a single
 * definition serves every row.
 */
import {block, ofOpenedProduct, openPage, page, type Samples, withIds} from './sample';

const own = (name: string, attributes = {}) => block(`theme-velmora/${name}`, attributes);

/**
 * Two kinds of braces meet here. '{shop}' is replaced by the server, while '{{blockData...}}'
 * passes through it untouched for the app to resolve. The footer's blocks sit outside the page's
 * list and get their ids through withIds, with a prefix of their own.
 */
const productPage = page(
  'product-classic',
  'Product',
  [
    block('corvana/shopify-variation-listner'),
    block('corvana/shopify-product-image'),
    block('corvana/product-data', {average_rating: 4.6, reviews_count: 128}),
    block('shopify/product-options'),
    own('product-coupons'),
    own('prescription-pdp'),
    block('corvana/trust-seal', {type: 'pdp'}),
    block('corvana/description-accordion-old', {data: '{{blockData.node.descriptionHtml}}'}),
    block('corvana/product-info'),
    own('product-return-exchnage-policy'),
    own('review-tile', {url: '{shop}/pages/about'}),
  ],
  {
    ...ofOpenedProduct,
    stickyFooter: {
      blocks: withIds(
        [
          own('view-cart'),
          own('one-rupee-store', {pageName: 'pdp'}),
          block('corvana/shopify-product-pbp-buttons', {fixedFooter: '1'}),
        ],
        'product-classic-footer',
      ),
    },
  },
);

export const openClassicProduct = (productHandle: string) => openPage('product-classic', {params: {productHandle}});

export const buyingSamples: Samples = {
  title: 'The earlier product page',
  rows: [
    {title: 'A food', action: openClassicProduct('brisko-chicken')},
    {title: 'A harness in three sizes', action: openClassicProduct('park-harness')},
    {title: 'A prescription diet', action: openClassicProduct('renal-diet')},
  ],
  pages: [productPage],
};
