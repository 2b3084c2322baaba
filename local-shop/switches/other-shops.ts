/*
 * Lets the shop stand in for others, by a paid membership, by plugins made for other shops or by
 * another theme tag. Seeds and settings have to agree here: the membership adds its plans to the
 * world and hands the same ids to its plugin, and the custom attributes are stored under the very
 * namespace and key that a plugin is told to read. Each switch starts from the default theme.
 */
import {PASSWORD} from '../people/customers';
import {MEMBER_TAG, PLAN_TYPE} from '../people/members';
import {block, page as pageOf} from '../project/samples/sample';
import type {Product} from '../types';
import type {Edits, Switch} from './switch';

/** Velmora's theme replaces the pages that these plugins edit. */
const on = ['default-theme'];

/**
 * "{shop}" has no dollar sign, so it stays in the text and is replaced by the shop's address
 * later.
 */
const picture = (name: string) => `{shop}/cdn/shop/files/${name}.svg`;

/**
 * Makes a product with a single variant, whose id and names follow from the arguments: plan(1901,
 * 3, 299, …) has the handle "orrinel-3-months", the variant id 190101 and the sku "ORRINEL-3". The
 * id must be free among the seeded products.
 */
function plan(id: number, months: number, price: number, createdAt: Date): Product {
  const handle = `orrinel-${months}-months`;
  const shown = {file: `${handle}.svg`, width: 800, height: 800};
  const option = {name: 'Title', value: 'Default Title'};
  return {
    id,
    handle,
    title: `Orrinel - ${months} months`,
    vendor: 'Dovrane',
    type: PLAN_TYPE,
    tags: [],
    descriptionHtml: `<p>Members' prices and priority shipping for ${months} months.</p>`,
    options: [{name: option.name, values: [option.value]}],
    variants: [
      {id: id * 100 + 1, sku: `ORRINEL-${months}`, title: option.value, options: [option], price, picture: shown, metafields: []},
    ],
    pictures: [shown],
    media: [{kind: 'image', picture: shown}],
    metafields: [],
    createdAt,
    sales: 0,
  };
}

/**
 * Sets up both sides of a membership: seeds for the plans, a member and a product marked with a
 * tag of its own, then the settings that refer to them. Applying it twice to one world would add
 * the plans and the member twice.
 */
function membership({plugin, builtIn, context: {world, now}}: Edits): void {
  const plans = [plan(1901, 3, 299, now()), plan(1902, 12, 899, now())];
  world.products.push(...plans);
  world.products.find(({handle}) => handle === 'cedar-bed')?.tags.push('no-orrinel-benefit');
  // MEMBER_TAG is what sets this customer apart; the password is the one shared with the seeded
  // customers' module.
  world.customers.push({
    id: 3090,
    email: 'member@velmora.example',
    firstName: 'Mira',
    lastName: 'Nair',
    password: PASSWORD,
    tags: [MEMBER_TAG],
    addresses: [],
    createdAt: now(),
    updatedAt: now(),
  });
  plugin('shopify', {productListDesign: 'type-2'});
  builtIn({member_logo_url: picture('orrinel-wordmark')});
  plugin('xeno', {
    showMembershipPageButtonOnMenu: '1',
    showMembershipPageButtonOnCart: '1',
    showMembershipPageButtonOnPDP: '1',
    displayDiscountedPriceInPDP: '1',
    discountPercentageOnMembership: '10',
    productids: plans.map(({id}) => ({product_id: id})),
    membershipLandingPageId: 'DovraneOrrinelPage',
    shopWebsiteUrl: '{shop}',
    logoUrl: picture('orrinel-logo'),
    wordmarkUrl: picture('orrinel-wordmark'),
    joinBannerUrl: picture('orrinel-banner'),
  });
}

/** Adds to a list in the settings of a plugin, which may have entries already. */
function addTo({configuration, plugin}: Edits, id: string, setting: string, entry: object): void {
  // Read before the call, because plugin lays a setting over the old one as a whole; passing the
  // entry alone would drop those already in the list. A plugin not yet listed starts with an empty
  // list.
  const present = configuration.plugins.find((one) => one.id === id)?.settings[setting] as object[] | undefined;
  plugin(id, {[setting]: [...(present ?? []), entry]});
}

const designAttributes = [
  {attributeName: 'Buckle', values: ['Brass', 'Steel']},
  {attributeName: 'Stitching', values: ['Plain', 'Reflective']},
];

function otherShops(shop: Edits): void {
  const {plugin, page, context} = shop;
  for (const id of ['custom-project-plugin', 'ashvale-498135', 'firebase-otp-login']) plugin(id);
  plugin('calvetto-503817', {storefront_url: '{shop}', customiser_theme_id: '101', customiser_fallback_theme_id: '102'});
  plugin('grennick-502648', {show_delivery_date_in_pdp: true, delivery_within_working_days_count: '5'});
  plugin('shopify', {show_custom_attributes_in_cart: true});

  // The page must have the id that reusable_block_id names below, as that is how the injected
  // block finds its content.
  page('customiser', pageOf('customiser', 'Customiser', [block('corvana/order-customization-widget')]));
  const place = {enable: true, pageId: 'productDetail', reusable_block_id: 'customiser', block_position: '8'};
  addTo(shop, 'corvana-inject-blocks', 'block_list', {title: 'Customiser after the options', ...place});

  // Shared by the setting and the metafield, so that the field which the plugin asks for is the
  // one that the harness carries.
  const design = {namespace: 'global_meta', key: 'custom_attributes'};
  addTo(shop, 'meta-fields-v2', 'PRODUCT', design);
  const harness = context.world.products.find(({handle}) => handle === 'trail-harness');
  harness?.metafields.push({...design, type: 'json', value: JSON.stringify({designAttributes})});
}

export const otherShopSwitches: Record<string, Switch> = {
  membership: {
    shows:
      'A paid membership, offered in the menu and the cart. member@velmora.example has one, and sees its prices and rewards.',
    on,
    apply: membership,
  },
  'other-shops': {
    shows:
      'Plugins made for other shops: the Trail Harness can be customised, product pages name a day of delivery, and only Indian mobiles sign in.',
    on,
    apply: otherShops,
  },
  quillby: {
    shows:
      'Another shop\'s theme on the tiles, the product page and the account\'s rows; its pager is on the sample "A product with its reviews".',
    on,
    apply({configuration}) {
      // Has to follow default-theme, which clears this tag; in the other order the tag would be
      // gone again.
      configuration.theme.tag = 'custom-506471-quillby';
    },
  },
};
