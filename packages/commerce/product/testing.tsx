/** For the tests: the local shop's products, and hooks on a page whose actions reach the real cart. */
// biome-ignore lint/style/noRestrictedImports: only tests import this file
import {renderHook} from '@testing-library/react';
import type {ReactNode} from 'react';
import {appPluginStoreApi} from '#/corvana-core/plugins/store';
import {useCoreDispatch} from '#/corvana-core/state/core-dispatch';
import {createPageStateStore, PageStateProvider, usePageState} from '#/corvana-core/state/page-state';
import type {Action, AnyRecord, BlockViewProps, OnAction} from '#/corvana-core/types';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {getCart} from '../cart/stored-cart';
import {askShop} from '../data-source/ask';
import type {ProductNode} from '../types';
import {ShopifyVariationListner} from './options/variation-listener';
import type {ProductEdge} from './product';

/**
 * Wraps the product as a node, the shape that a product page keeps in blockData. If the shop gives
 * no answer, reading the product throws here and the test stops at its cause.
 */
export async function productNamed(productHandle: string): Promise<ProductEdge> {
  return {node: (await askShop<{product: ProductNode}>('product', {productHandle}))!.product};
}

/**
 * Replaces the whole entry of the plugin, so settings from an earlier call do not linger.
 */
export function setShopSettings(settings: AnyRecord): void {
  appPluginStoreApi().setState((state) => {
    state.plugins.shopify = {id: 'shopify', settings};
  });
}

/**
 * Reads the cart anew at each call, one text for each line: two pieces of a variant titled "Red"
 * give "2 × Red". Without a cart the list is empty.
 */
export const cartLines = () =>
  getCart()?.lines.nodes.map(({merchandise, quantity}) => `${quantity} × ${merchandise.title}`) ?? [];

type Given = Pick<BlockViewProps, 'onAction' | 'currentAction'>;

/**
 * Takes blockData from the page state, so a block under test is drawn again when an action changes
 * the product. Both dispatch props are the same function.
 */
function useBlockProps(given: Given): BlockViewProps {
  const dispatch = useCoreDispatch();
  const blockData = usePageState((state) => state.blockData);
  return {...given, attributes: {}, blockData, coreDispatch: dispatch, pageDispatch: dispatch} as BlockViewProps;
}

const Listener = (given: Given) => <ShopifyVariationListner {...useBlockProps(given)} />;

/** A product page with the variation listener on it. The hook gets the props of a block of that page. */
export function onProductPage<Model>(useModel: (props: BlockViewProps) => Model, blockData: ProductEdge, currentAction?: Action) {
  // Made outside the wrapper, which hands out this same store at each drawing. The test can
  // therefore read and change the state that the hook sees.
  const page = createPageStateStore({pageId: 'productDetail'})();
  page.setState({blockData});
  const sent: Action[] = [];
  const onAction: OnAction = (action) => {
    // Noted before it is handled, so the list also holds an action whose handling fails.
    sent.push(action!);
    // The state is taken when the action is sent. A copy taken earlier would hide a variant or
    // quantity chosen since.
    return handleAction(action, {pageState: page.getState()});
  };
  const given = {onAction, currentAction};
  const wrapper = ({children}: {children: ReactNode}) => (
    <PageStateProvider createStore={() => page}>
      <Listener {...given} />
      {children}
    </PageStateProvider>
  );
  // Adds the store and the list of sent actions to what renderHook returns.
  return {...renderHook(() => useModel(useBlockProps(given)), {wrapper}), page, sent};
}
