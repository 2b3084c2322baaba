/*
 * Gathers strips and suggestions of the theme on one page, with a row to open it. The page loads a
 * single product for its blocks, and one bar leads on to the earlier orders page, whose definition
 * lives in classic-orders.ts.
 */
import {gap, title} from '../pages/velmora/parts';
import {block, openPage, page, type Samples} from './sample';

/**
 * The product comes from the handle in the data source at the end, but its name in the first title
 * is fixed text, so another handle needs another title as well.
 */
const themeSamples = page(
  'theme-samples',
  'More for your pet',
  [
    block('theme-velmora/infinity-image-scroller'),
    block('corvana/shopify-variation-listner'),
    title('Brisko Chicken Kibble, 1 kg'),
    block('corvana/product-price'),
    title('Delivery to your door'),
    block('corvana/pin-chooser'),
    block('corvana/offer-carousal', {title: 'Offers for you'}),
    gap(),
    block('theme-velmora/rec-scroller'),
    gap(),
    block('theme-velmora/last-minute-add-ons'),
    gap(),
    block('theme-velmora/you-might-have-missed'),
    block('theme-velmora/missed-something'),
    gap(),
    // The full-size strip shows only while the cart is empty.
    block('theme-velmora/one-rupee-store', {pageName: 'home', isOnViewCart: true}),
    gap(),
    block('corvana/actionbar', {title: 'Orders, first version', corvanaAction: openPage('orders-classic')}),
    // Empty without a campaign, which on the home page would be a gap.
    block('theme-velmora/nudge-banner-block', {label: 'samples-banner', pageName: 'theme-samples', height: '120'}),
  ],
  {
    attributes: {showLoadingTillData: true},
    dataSource: {
      source: 'shopify',
      attributes: {methodName: 'product', params: {productHandle: 'brisko-chicken'}, mapping: {items: 'data.data'}},
      repeatable: 'Yes',
      repeatItem: 'DataSource',
    },
  },
);

export const homeSamples: Samples = {
  title: "Velmora's theme",
  rows: [{title: 'Strips and suggestions', action: openPage('theme-samples')}],
  pages: [themeSamples],
};
