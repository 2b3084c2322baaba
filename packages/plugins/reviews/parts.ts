/** What the plugins of the review services have in common: metafields, a row on the product page, and pages of the web. */
import {type MetafieldName, metafieldSelection} from '#/commerce/data-source/extra-fields';
import {anchored, FILL, FULL_SCREEN} from '#/commerce/pages/parts';
import type {FieldTree} from '#/commerce/types';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {findBlockIndex, insertBlock} from '#/corvana-core/pages/edit-blocks';
import {getOption} from '#/corvana-core/settings/build-config';
import type {Action, ActionContext, AnyRecord, Block, InAppPageDefinition} from '#/corvana-core/types';
import {editPage} from '../edit-page';

export const PRODUCT_ID = '{{blockItem.node.id}}';

export const staticPage = (path: string) => `${getOption('staticPagesBaseUrl', '')}/shopify/${path}`;

/** A template for one value in an address. */
export const inAddress = (expression: string) => `{{encodeURIComponent(${expression} ?? '')}}`;

export const metafieldOr = (alias: string, otherwise: string) =>
  `{{blockItem.node.${alias} ? (blockItem.node.${alias}.value) : '${otherwise}' }}`;

/** Has these metafields read of every product, each under its alias. */
export function readRatings(namespace: string, aliases: Record<string, MetafieldName>): void {
  const fields = Object.fromEntries(Object.entries(aliases).map(([alias, name]) => [alias, metafieldSelection(name)]));
  addFilter('shopify-gql-product-extra-fields', namespace, (tree: FieldTree) => ({...tree, ...fields, tags: true}));
}

/** Lays these attributes over those of the named blocks. */
export function tellBlocks(names: string[], told: AnyRecord): void {
  addFilter('block-attributes', 'loox-me', (attributes: AnyRecord, {name}: {name?: string} = {}) =>
    name && names.includes(name) ? {...attributes, ...told} : attributes,
  );
}

export const reviewsRow = (clientId: string, attributes: AnyRecord): Block => ({
  name: 'corvana/ShopifyReview',
  clientId,
  attributes: {containerStyle: FILL, title: 'Reviews', ...attributes},
});

/** Without its anchor a row stands at the top when it was to follow it, else before the last block. */
export function placeOnProductPage(side: 'before' | 'after', anchor: string, row: () => Block): void {
  editPage('productDetail', 'bold-sub', ({blocks = []}) =>
    insertBlock(blocks, {at: findBlockIndex(blocks, anchor) + (side === 'after' ? 1 : 0)}, row()),
  );
}

const webPage = (webView: AnyRecord): InAppPageDefinition => ({
  title: 'Reviews',
  attributes: {renderType: 'normal', ...FULL_SCREEN},
  blocks: [anchored('f496b61a-56c9-4862-b4a5-d5438bb530aa', 'corvana/webview', webView)],
});

/** Anybody can write a review, and with it a script: the page cannot speak to the app. */
export const reviewsPage = (webView: AnyRecord): InAppPageDefinition => webPage({...webView, withoutBridge: true});

/** Where the shopper writes one; it may close itself. */
export const reviewForm = (uri: string): InAppPageDefinition => webPage({source: {uri}});

/** An action that opens the page with its own members as the page's data, and with what follows from its product. */
export const opening =
  (pageId: string, about: (productId: string) => AnyRecord) =>
  ({action, ...members}: Action, {handleAction}: ActionContext) =>
    handleAction({
      action: 'OPEN_INAPP_PAGE',
      pageId,
      params: {pageData: {...members, ...about(String(members.productId ?? ''))}},
    });
