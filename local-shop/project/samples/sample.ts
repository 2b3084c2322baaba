type Members = Record<string, unknown>;

export interface SampleBlock {
  name: string;
  attributes: Members;
  innerBlocks: SampleBlock[];
  clientId?: string;
}

export type SamplePage = Members & {inAppPageId: string};

/** What one part of the app adds to the page "samples": its rows under a heading, and the pages that only they open. */
export interface Samples {
  title: string;
  rows: {title: string; action: Members}[];
  pages?: SamplePage[];
}

export const block = (name: string, attributes: Members = {}, innerBlocks: SampleBlock[] = []): SampleBlock => ({
  name,
  attributes,
  innerBlocks,
});

/** Blocks without an id get one from their place. */
export const withIds = (blocks: SampleBlock[], above: string): SampleBlock[] =>
  blocks.map((one, place) => {
    const clientId = one.clientId ?? `${above}-${place + 1}`;
    return {...one, clientId, innerBlocks: withIds(one.innerBlocks, clientId)};
  });

export const page = (inAppPageId: string, title: string, blocks: SampleBlock[], more: Members = {}): SamplePage => ({
  inAppPageId,
  title,
  blocks: withIds(blocks, inAppPageId),
  ...more,
});

export const heading = (text: string) =>
  block('corvana/heading', {text, fontSize: 18, bold: true, paddingLeft: 16, paddingTop: 16, paddingBottom: 8});

export const openPage = (pageId: string, more: Members = {}) => ({action: 'OPEN_INAPP_PAGE', pageId, ...more});

/** For a page whose data is the shopper's cart. */
export const cartSource = {
  source: 'shopify',
  responseType: 'replace',
  repeatable: 'Yes',
  attributes: {methodName: 'cartById', params: '{{appStorageStateApi.shopifyCart.id}}', mapping: {items: 'data.cart'}},
};

/** For a page about the product that its action names. */
export const ofOpenedProduct = {
  attributes: {showLoadingTillData: true, loadingLayout: 'product'},
  dataSource: {
    source: 'shopify',
    attributes: {
      methodName: 'product',
      params: {productId: '{{currentAction.params.productId}}', productHandle: '{{currentAction.params.productHandle}}'},
      mapping: {items: 'data.data'},
    },
    repeatable: 'Yes',
    repeatItem: 'DataSource',
  },
};
