/** What the shop's main pages read, and what stands in their place when there is nothing to show, whoever has laid them out. */
import type {AnyRecord, Block, InAppPageDefinition} from '#/corvana-core/types';
import {anchored, block, FILL, FULL_SCREEN, fromShop} from './parts';

type PageDefaults = Pick<InAppPageDefinition, 'dataSource' | 'attributes' | 'pageTypes' | 'pageVariants'>;

const variant = (type: string, condition: string) => ({type, pageSource: 'pageVariants', condition: `{{${condition}}}`});
const showing = (pageId: string, attributes?: AnyRecord) => block('corvana/in-app-page', {pageId, ...attributes});
const centred = (notice: Block): InAppPageDefinition => ({
  attributes: {renderType: 'normal', rootContainerStyle: FILL, contentContainerStyle: {flex: 1, justifyContent: 'center'}},
  blocks: [notice],
});

/** Only an answer can say that there is no such product or order: its `node` is null then. */
const noAnswer = 'blockData?.node === undefined';

/** What is shown stays until another variant has been chosen, so the notice watches the condition itself. */
const notLoaded = (condition: string) => centred(block('shopify/data-not-loaded', {__display: `{{${condition}}}`}));

const product: PageDefaults = {
  dataSource: fromShop(
    'product',
    {productId: '{{currentAction.params.productId}}', productHandle: '{{currentAction.params.productHandle}}'},
    'data.data',
    {runByDefault: false},
  ),
  pageTypes: [variant('empty', 'blockData?.node === null'), variant('error', noAnswer)],
  pageVariants: {
    empty: {blocks: [showing('ProductNotFound')]},
    error: notLoaded(noAnswer),
  },
};

const cartId = 'appStorageStateApi.shopifyCart?.id';

const cart: PageDefaults = {
  dataSource: fromShop('cartById', '{{appStorageStateApi.shopifyCart.id}}', 'data.cart', {
    attributes: {reloadOnFocus: true},
    paramsValidations: {required: true, type: 'string'},
    dependencies: {appStorageState: ['refetchCart']},
    readsParamsAlone: true,
  }),
  // A cart that could not be read is not an empty one.
  pageTypes: [
    variant('notLoaded', `Boolean(${cartId}) && !blockData?.id`),
    variant('empty', `!${cartId} || blockData?.lines?.nodes?.length === 0`),
  ],
  pageVariants: {
    notLoaded: centred(
      anchored('cart-not-loaded', 'shopify/cart-not-loaded', {message: 'Your cart could not be loaded. Nothing in it is lost.'}),
    ),
    error: {blocks: []},
    empty: {
      attributes: {
        renderType: 'normal',
        renderInScroll: true,
        loadingLayout: 'product',
        insideSafeAreaView: true,
        showLoadingTillData: true,
        ...FULL_SCREEN,
      },
      blocks: [
        showing('emptyCart', {__display: `{{!${cartId} || !blockData?.lines?.nodes?.length}}`}),
        block('shopify/newer-cart-listener'),
      ],
    },
  },
};

/** A search has the same page, and no collection. */
export function validCollectionParamsFn(params: unknown): boolean {
  const {collectionHandle, collectionId} = (params ?? {}) as AnyRecord;
  return Boolean(collectionHandle || collectionId);
}

const collection: PageDefaults = {
  dataSource: fromShop(
    'collection',
    {collectionHandle: '{{currentAction.params.collectionHandle}}', collectionId: '{{currentAction.params.collectionId}}'},
    'data.data',
    {paramsValidations: {fn: validCollectionParamsFn}},
  ),
  pageTypes: [variant('error', 'blockData?.collection === null')],
  pageVariants: {error: {blocks: [showing('CollectionNotFound')]}},
};

const order = (runByDefault: boolean): PageDefaults => ({
  dataSource: fromShop('orderById', {orderId: '{{currentAction.params.orderId}}'}, 'data.data', {runByDefault}),
});

const page = 'blockData?.data?.data?.page';

/** The store's own pages, with its whole answer as their data. */
const content: PageDefaults = {
  pageTypes: [variant('empty', `${page} === null`), variant('error', `${page} === undefined`)],
  pageVariants: {empty: {blocks: [showing('PageNotFound')]}, error: notLoaded(`${page} === undefined`)},
};

export const defaultPageMetadata: Record<string, PageDefaults> = {
  productDetail: product,
  cartPageCheckout: cart,
  cart,
  productList: collection,
  orderDetail: {
    ...order(false),
    pageTypes: [variant('empty', 'blockData?.node === null'), variant('error', noAnswer)],
    pageVariants: {empty: {blocks: [showing('OrderNotFound')]}, error: notLoaded(noAnswer)},
  },
  pageDetail: content,
  thankYou: order(true),
};
