/*
 * Gathers switches that add the extras of plugins, some defined here and some taken from
 * neighbouring modules. The showcase does the most: it lists plugins, rewrites the first seeded
 * product bundle, serves sample pages built from the seeds and links them from the page "samples".
 * Seeds are changed in place, so whatever reads the same world afterwards sees the edits.
 */
import {NOSTO_TOKEN} from '../other/nosto';
import {block, heading, openPage} from '../project/samples/sample';
import {showcasePages} from '../project/samples/showcase';
import type {World} from '../types';
import {campaign} from './campaign';
import {addAccountIntegrations, addShownIntegrations} from './integrations';
import {productExtras} from './product-extras';
import type {Switch} from './switch';

/** The first bundle gets more products than its card shows, among them one with two options. */
function enlargeFirstBundle({metaobjects, products}: World): void {
  // The order of the handles is the order in the bundle. Each must be among the seeds: a missing
  // one gives undefined here, and reading its id below throws.
  const chosen = ['trail-harness', 'tug-rope', 'brisko-chicken', 'glow-ball', 'cedar-bed'].map(
    (wanted) => products.find(({handle}) => handle === wanted)!,
  );
  const values: Record<string, string> = {
    title: 'A new dog in the house',
    bundled_products: JSON.stringify(chosen.map(({id}) => `gid://shopify/Product/${id}`)),
    media: JSON.stringify(chosen.flatMap(({pictures}) => pictures[0]?.file ?? [])),
  };
  // Overwrites every field of the bundle, so a field added to the seed needs an entry in values
  // too, or its value becomes undefined.
  for (const field of metaobjects.find(({type}) => type === 'product_bundle')!.fields) field.value = values[field.key]!;
}

export const extraSwitches: Record<string, Switch> = {
  'product-extras': productExtras,
  'cart-extras': {
    shows: "Asha's cart with rows of what she has had before and of her wishlist, and the bar with three steps.",
    on: ['progress-steps'],
    apply({plugin}) {
      // Below the bill.
      plugin('reorder-items', {block_position: 10});
      plugin('wishlist-product-scroller', {block_position: 10});
    },
  },
  campaign,
  'own-wishlist': {
    shows: "The Wishlist is a plugin's own: hearts add to it, but never show as saved.",
    on: ['default-theme'],
    apply: ({plugin}) => plugin('corvana-shopify-wishlist'),
  },
  'account-extras': {
    shows: 'Rows that plugins add to the account, to an open order and to App Settings; own wording of some texts.',
    on: ['default-theme'],
    apply({plugin}) {
      addAccountIntegrations({plugin});
      plugin('orderify');
      plugin('corvana-language-parser', {
        language: [{languageCode: 'en', translation: [{key: 'Edit Order', value: 'Change this order'}]}],
      });
    },
  },
  showcase: {
    shows: 'Blocks and actions of plugins that no page of this shop uses: the row "Plugin samples" of Samples.',
    apply(shop) {
      const {plugin, page, context} = shop;
      addShownIntegrations(shop);
      plugin('product-bundles');
      plugin('curated-combinations');
      plugin('nosto', {auth_token: NOSTO_TOKEN});
      plugin('gumstack', {url: '{shop}/svc/other/video-call'});
      enlargeFirstBundle(context.world);

      // Comes after the bundle is enlarged, since these pages are built from the same seeds.
      for (const sample of showcasePages(context.world)) page(sample.inAppPageId, sample);
      const row = block('corvana/actionbar', {title: 'Plugin samples', corvanaAction: openPage('plugin-samples')});
      // unshift keeps the order of its arguments: the heading comes first, then the row, then the
      // blocks that were there.
      page('samples', ({blocks}) => (blocks as object[]).unshift(heading('Showcase'), row));
    },
  },
};
