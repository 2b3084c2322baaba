/*
 * Connects review services and other integrations to the shop. The review switches list a plugin
 * each, and two of them also copy the seeded ratings to where their service looks for them. The
 * two exported functions are no switches themselves: other switches call them with their edits,
 * one for the account and one for the showcase, so what they add appears only once such a switch
 * is applied.
 */
import {metafieldOf, ratingOf} from '../around/search/shelf';
import {setMetafield, text} from '../catalogue/draft';
import type {World} from '../types';
import type {Edits, Switch} from './switch';

const on = ['default-theme'];
const DOMAIN = 'velmora.example';

/** A review service keeps its figures in metafields of its own. */
function copyRatings({products}: World, namespace: string, averageKey: string, countKey: string): void {
  for (const product of products) {
    // Both figures come from what the product already has. A product that lacks either is passed
    // over, so an average is never copied without its count.
    const [average, count] = [ratingOf(product), metafieldOf(product, 'rating_count')];
    if (!average || !count) continue;
    setMetafield(product, text(namespace, averageKey, average));
    setMetafield(product, text(namespace, countKey, count));
  }
}

/**
 * Judge.me and CM Commerce need no more than their plugin here. Loox and Stamped write copies
 * under different namespaces and keys, so their figures don't collide when both are turned on.
 */
export const reviewSwitches: Record<string, Switch> = {
  judgeme: {
    shows: 'Ratings of Judge.me on tiles, and its row "Reviews" on the product page.',
    on,
    apply: ({plugin}) =>
      plugin('judgeme-reviews', {
        shop: DOMAIN,
        public_token: 'local-reviews-public-token0',
        force_inject_judgeme_reviews_button_in_pdp: '1',
        judgeme_reviews_button_in_pdp_block_index: '7',
        add_review_page_in_webview: '1',
      }),
  },
  loox: {
    shows: 'Ratings of Loox on tiles, and its row "Reviews" after the product\'s description.',
    on,
    apply({plugin, context}) {
      plugin('loox-reviews', {shop: DOMAIN, loox_id: 'local-loox'});
      copyRatings(context.world, 'loox', 'avg_rating', 'num_reviews');
    },
  },
  stamped: {
    shows: 'Ratings of Stamped on tiles, and its row "Reviews" before the product\'s description.',
    on,
    apply({plugin, context}) {
      plugin('stamped-reviews', {enable_block_in_pdp: '1', api_key: 'local-stamped-key', store_url: DOMAIN});
      copyRatings(context.world, 'stamped', 'reviews_average', 'reviews_count');
    },
  },
  'cm-commerce': {
    shows: 'Stars of CM Commerce on tiles, and its row "Reviews" with a button before the related products.',
    on,
    apply: ({plugin}) => plugin('cm-commerce', {shop: DOMAIN}),
  },
};

/**
 * Only the sign is filled in here; the double braces stay as text for the amount to be put in
 * later. '₹' gives "₹{{amount}}", and 'AED ' brings its own space: "AED {{amount}}".
 */
const currency = (currency_code: string, currency_name: string, sign: string) => ({
  currency_code,
  currency_name,
  moneyFormat: `${sign}{{amount}}`,
});

/**
 * Asks for plugin alone, so a caller can pass just that function instead of all the edits.
 */
export function addAccountIntegrations({plugin}: Pick<Edits, 'plugin'>): void {
  plugin('order-ease', {shopifyStore: 'velmora'});
  plugin('loyaltylion', {enable_auto_inject_widgets: true});
  const currency_list = [
    currency('INR', 'Indian Rupee', '₹'),
    currency('USD', 'US Dollar', '$'),
    currency('AED', 'UAE Dirham', 'AED '),
  ];
  plugin('corvana-currency-switcher', {currency: {default_currency_code: 'INR', currency_list}});
}

/**
 * Describes an alert for the first variant of the product with the wanted handle. The product must
 * be seeded with at least one variant, or this throws while the switch is applied.
 */
function alertFor({products}: World, wanted: string) {
  const {id, title, vendor, handle, variants, pictures} = products.find((product) => product.handle === wanted)!;
  const variant = variants[0]!;
  return {
    product_id: id,
    variant_title: variant.title,
    vendor,
    sku: '',
    language: 'en',
    handle,
    quantity: 1,
    shop: DOMAIN,
    message: null,
    name: null,
    email: 'asha@velmora.example',
    send_type: 'email',
    variant_id: variant.id,
    product_title: title,
    variant_image: `//${DOMAIN}/cdn/shop/files/${pictures[0]?.file}`,
    product_handle: handle,
    variant_price: variant.price,
  };
}

export function addShownIntegrations({plugin, configuration, context}: Edits): void {
  plugin('insta-feed');
  plugin('sezzle-in');
  plugin('ordersify-product-alerts', {alert_request: alertFor(context.world, 'plush-duck')});
  // Adds to the present datasources in place: entries under other names stay, while one already
  // called instagram is replaced.
  Object.assign(configuration.datasources as object, {instagram: {source: 'InstaFeedDataSource', config: {websiteURL: DOMAIN}}});
}
