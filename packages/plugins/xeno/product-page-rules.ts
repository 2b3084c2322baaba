/** The product page shows members their price, and sells nothing that only Dovrane's stores have. */
import {insertBlock} from '#/corvana-core/pages/edit-blocks';
import {isLooselyTrue} from '#/corvana-core/settings/readings';
import type {AnyRecord, Block, InAppPageDefinition} from '#/corvana-core/types';
import {sitePage} from './page-rules';
import {PAGE_PRICE_TEMPLATE} from './prices';

const PRICE = 'pageState.variant.node.price';
const EARLIER = 'pageState.variant.node.compareAtPrice?.amount';
/**
 * `Number` is needed because as texts "999" would be greater than "1000". A missing earlier price
 * becomes NaN, and the comparison is then false.
 */
const ON_SALE = `Number(${EARLIER}) > Number(${PRICE}.amount)`;

/**
 * With a price of 750 and an earlier one of 1000, the product is on sale at "25 % Off".
 */
const prices = {
  regularPrice: `{{${ON_SALE} ? ${EARLIER} : ""}}`,
  salePrice: `{{currencyHelper(${PRICE}.amount, ${PRICE}.currencyCode)}} `,
  onSale: `{{${ON_SALE} ? "true" : "false"}}`,
  salePercentage: `{{${ON_SALE} ? Math.round(100 - ${PRICE}.amount / ${EARLIER} * 100) + " % Off" : ""}} `,
};

const IN_STORES_ONLY = 'hasTag("offline-exclusive", blockItem?.node?.tags)';
const ONLINE_ONLY = {__display: `{{!${IN_STORES_ONLY}}}`};
const DELIVERY_TEXTS = ['1a631fa5-6b37-44a6-ad6c-6a4992b8406e', '6bc37e4d-6e13-4f89-b953-95668c28c831'];
const BELOW_PRICE = 3;

const named = (blocks: Block[], wanted: string) => blocks.find(({name}) => name === wanted);

/**
 * Passes over a block that the page lacks, so callers need not check what they have found.
 * Attributes of the same name are overwritten.
 */
function lay(block: Block | undefined, attributes: AnyRecord): void {
  if (block?.attributes) Object.assign(block.attributes, attributes);
}

function showVariantPrices(block: Block | undefined): void {
  if (!block?.attributes) return;
  lay(block, prices);
  // A template sees only the page values that its block follows.
  block.dependencies = {...block.dependencies, pageState: [...new Set([...(block.dependencies?.pageState ?? []), 'variant'])]};
}

/**
 * The two buttons have opposite conditions, so a product shows one or the other. The new one is
 * written into the place right after the usual buttons, not inserted, so editing the same footer
 * again does not add a second.
 */
function leadToStores(footer: Block[], settings: AnyRecord): void {
  const buttons = named(footer, 'corvana/buttons');
  if (!buttons) return;
  lay(buttons, ONLINE_ONLY);
  footer[footer.indexOf(buttons) + 1] = {
    name: 'corvana/button',
    clientId: 'dovrane-store-locator-btn',
    attributes: {
      content: 'SHOP FROM STORE',
      wholeContainerStyle: {borderRadius: 0, backgroundColor: '#1A2034'},
      corvanaAction: {action: 'OPEN_IN_WEBVIEW', params: {url: sitePage(settings, '/pages/store-locator')}},
      __display: `{{${IN_STORES_ONLY}}}`,
    },
  };
}

/**
 * Needs at least four blocks, as the one now at index 3 is looked at first. If that is the
 * reviews, nothing is inserted.
 */
function offer(blocks: Block[], isOn: unknown, clientId: string, attributes: AnyRecord): void {
  const there = blocks[BELOW_PRICE];
  if (!isLooselyTrue(isOn) || !there || there.attributes?.title === 'Reviews') return;
  insertBlock(blocks, {at: BELOW_PRICE}, {name: `corvana/${clientId}`, clientId, attributes});
}

/**
 * Edits the page in place: prices first, then what is hidden for products sold in stores, then the
 * footer and the two membership blocks.
 */
export function editProductPage({blocks = [], stickyFooter}: InAppPageDefinition, settings: AnyRecord): void {
  showVariantPrices(named(blocks, 'corvana/product-data'));
  // Found by id as well as by name, since other expandable texts on the page have to stay visible.
  const texts = DELIVERY_TEXTS.map((id) =>
    blocks.find(({name, clientId}) => name === 'corvana/expandable-text-block' && clientId === id),
  );
  for (const block of [...texts, named(blocks, 'corvana/pin-check'), named(blocks, 'corvana/product-counter')])
    lay(block, ONLINE_ONLY);
  leadToStores(stickyFooter?.blocks ?? [], settings);
  offer(blocks, settings.showMembershipPageButtonOnPDP, 'dovrane-orrinel-button', {
    corvanaAction: {action: 'OPEN_DOVRANE_ORRINEL_PAGE'},
    __display: '{{!blockItem?.node?.tags?.includes("no-orrinel-benefit")}}',
  });
  // Comes after the button and goes to the same index, so on a fresh page the badge stands at 3
  // and the button moves to 4.
  offer(blocks, settings.displayDiscountedPriceInPDP, 'dovrane-orrinel-badge', {
    type: 'price-badge',
    specialPrice: PAGE_PRICE_TEMPLATE,
  });
}
