/*
 * Tries single plugins on top of the default theme, mostly by listing one with a few settings.
 * Some switches reach further: they look up variants among the seeds, tag a product, serve a page
 * of their own, or carry a function as text for the configuration. Many numbers and flags are
 * written as strings, such as '0' and '3', so keep that form when changing them.
 */
import {variantId} from '../catalogue/variant-id';
import type {Switch} from './switch';

const on = ['default-theme'];

/**
 * Source text, not code that runs here: whoever runs it must supply input and dependencies and
 * allow await. A subtotal of 299 shows the message and returns canCheckout false, while 300 passes
 * unchanged. Without a cart or subtotal Number gives NaN, which is not below 300, so the input
 * passes as well.
 */
const refuseSundries = `const isSmall = Number(input.currentCart?.subtotalPrice?.amount) < 300;
if (!isSmall) return input;
await dependencies.handleAction({action: 'SHOW_MESSAGE', params: {title: 'Orders begin at ₹300'}});
return {...input, canCheckout: false};`;

export const pluginSwitches: Record<string, Switch> = {
  'forced-update': {
    shows: 'This build is too old for the shop: the way to the new version stands in place of the app.',
    on: [...on, 'as-android'],
    // Both systems get the same high minimum, so the outcome doesn't depend on as-android being
    // the system in force.
    apply: ({plugin}) =>
      plugin('app-force-update', {android_minimum_app_version_required: '999999', ios_minimum_app_version_required: '999999'}),
  },
  'orders-in-web-view': {
    shows: 'The account\'s row "Orders" opens the shop\'s own web page, signed in.',
    on,
    apply: ({plugin}) => plugin('shopify', {order_page_in_webview: '1'}),
  },
  'upsell-list': {
    shows: 'The cart offers three products on small cards instead of a row of tiles.',
    on,
    apply: ({plugin}) => plugin('corvana-upsell', {upsell_ui: '0', num_of_product_cart: '3'}),
  },
  'buy-x-get-y': {
    shows: 'Biscuits join a cart that holds the Tug Rope, and go with it. The code TREATFREE makes them free.',
    on,
    apply({plugin, context}) {
      // variantId expects an object whose context is a function, hence the small wrapper. The
      // result is a list, since the rule takes several variants on either side.
      const variants = (name: string) => [{variant_gid: variantId({context: () => context}, name)}];
      const rule = {status: true, products_required: variants('tug-rope'), products_to_add: variants('bxgy-biscuit')};
      plugin('corvana-buy-x-get-y', {free_gifts: [rule]});
    },
  },
  'coupon-app': {
    shows: 'The list of coupons is that of a coupon app, on a page of its own.',
    on,
    apply: ({plugin}) => plugin('voila-coupon-discount', {shop_domain: 'velmora.example'}),
  },
  'configured-function': {
    shows: 'A function in the configuration refuses the checkout of a cart under ₹300.',
    on,
    apply({plugin}) {
      // The function is matched to its moment by type; the code travels as a string inside the
      // settings.
      plugin('corvana-functions', {corvana_functions: [{type: 'validate-checkout', code: refuseSundries}]});
      plugin('corvana-workflow');
    },
  },
  'product-fields': {
    shows: 'The product page of Brisko Chicken Kibble with its SKU, its country of origin from a metafield, and own styles.',
    on,
    // Several plugins work together on one product page: some settings name the fields to load,
    // and the page served at the end prints them. The names in its text must therefore match the
    // names chosen here.
    apply({plugin, page, context}) {
      plugin('shopify', {showSKUonPDP: '1'});
      plugin('meta-fields-v2', {PRODUCT: [{namespace: 'global', key: 'country_of_origin'}]});
      // The key pet becomes the name under which the metafield custom.pet_type is read, as
      // blockItem.node.pet in the text below. The setting wants JSON text, hence the stringify.
      const pet = {__aliasFor: 'metafield', __args: {namespace: 'custom', key: 'pet_type'}, value: true};
      plugin('meta-fields', {product_fields: JSON.stringify({pet})});
      plugin('advanced-styles', {customStyles: {customProductDetailCounterBlock: {container: {backgroundColor: '#fff1e5'}}}});
      plugin('app-exclusive-pricing', {enabled: true, plpText: 'In the app', pdpText: 'Only in the app', priceType: 'salePrice'});
      context.world.products.find(({handle}) => handle === 'brisko-chicken')?.tags.push('_corvana-discount:10');

      // The second placeholder joins the namespace and key from the setting above, global and
      // country_of_origin, with an underscore. Renaming either one there means changing it here.
      const text = 'For: {{blockItem.node.pet.value}} · Made in {{blockItem.node.global_country_of_origin.value}}';
      const attributes = {text, fontSize: 14, paddingLeft: 12, paddingTop: 8, paddingBottom: 8};
      page('pin-check', {title: 'Origin', blocks: [{name: 'corvana/heading', clientId: 'origin', attributes, innerBlocks: []}]});
    },
  },
  'app-extras': {
    shows:
      "Remote values choose the home page, a checkout is followed by the question for a review, and parcels are tracked on the shop's own page.",
    on,
    apply({plugin}) {
      plugin('firebase-remote-config');
      plugin('in-app-review', {ask_for_review: true, trigger_when: 'beginCheckout', trigger_delay: '2000', max_try: '2'});
      plugin('shopify-order-customize', {track_url: '{shop}/account?order={{order.orderNumber}}'});
    },
  },
};
