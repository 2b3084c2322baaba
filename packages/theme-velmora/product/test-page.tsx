/** For the tests: the blocks with which a shopper buys, on a product page at the local shop. */
// biome-ignore lint/style/noRestrictedImports: only tests import this file
import {fireEvent, render, screen} from '@testing-library/react';
// biome-ignore lint/style/noRestrictedImports: only tests import this file
import {beforeEach} from 'vitest';
import {localKeys} from '#/../settings/keys';
import {getCart} from '#/commerce/cart/stored-cart';
import {ShopifyVariationListner} from '#/commerce/product/options/variation-listener';
import {productNamed} from '#/commerce/product/testing';
import {testPage} from '#/commerce/product-lists/testing';
import type {ProductNode} from '#/commerce/types';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {registerBlockTypes, syncBlockStore} from '#/corvana-core/plugins/blocks';
import {adoptKeys} from '#/corvana-core/settings/keys';
import {useCoreDispatch} from '#/corvana-core/state/core-dispatch';
import {usePageState, usePageStateApi} from '#/corvana-core/state/page-state';
import {literalBlock} from '#/corvana-core/templates/values';
import type {Action, OnAction} from '#/corvana-core/types';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {BlockItemRender} from '#/corvana-screens/blocks/block-item';
import {withVariantWeight} from '../activation/product-fields';
import {giftBlocks} from '../gifts/blocks';
import {prescriptionBlocks} from '../prescription/blocks';
import {setSettings} from '../settings/settings';
import {useProductRecommendationStore} from '../stores/stores';
import {openTileShop} from '../tile/testing';
import {productBlocks} from './blocks';

/**
 * Settings are put back to these before each test, so a test that needs others sets them in its
 * own body.
 */
export const USUAL = {showNewVariantUI: '1', isMultiVariantEnabled: '1', enableOffersInPDP: '1', postATCRecMaxDrawerCount: '1'};

/**
 * Call and await this at the top of a test file, outside any test, because it registers a
 * `beforeEach` for the whole file.
 */
export async function openBuyingShop() {
  const shop = await openTileShop();
  adoptKeys(localKeys);
  addFilter('shopify-gql-product-extra-fields', 'weight', withVariantWeight);
  // `ShopifyVariationListner` has no entry in the three lists, so it gets a name here by which
  // `openProduct` can put it on the page.
  registerBlockTypes([...productBlocks, ...giftBlocks, ...prescriptionBlocks, {name: 'listener', View: ShopifyVariationListner}]);
  syncBlockStore();
  // The settings and the recommendation store outlive a single test. Without this reset, a drawer
  // opened in one test would still be open in the next.
  beforeEach(() => {
    setSettings(USUAL);
    useProductRecommendationStore.setState({showProductRecommendationModal: false, productData: null});
  });
  return shop;
}

function Blocks({blocks, currentAction}: {blocks: ReturnType<typeof literalBlock>[]; currentAction?: Action}) {
  const page = usePageStateApi();
  const coreDispatch = useCoreDispatch();
  const blockData = usePageState((state) => state.blockData);
  // The page state is read when an action arrives, not when the blocks are drawn, so a purchase
  // sees the variant chosen in the meantime.
  const onAction: OnAction = (action) => handleAction(action, {coreDispatch, pageState: page.getState()});
  // The block's name is its key, so a page under test can hold each name once.
  return blocks.map((block) => <BlockItemRender key={block.name} {...{block, blockData, onAction, currentAction}} />);
}

/**
 * Draws at once and returns the queries along with the page. The page state is made outside
 * `draw`, so `comeBack` mounts fresh blocks over the state that the first drawing left behind. It
 * does not remove the first drawing; a test that wants just one unmounts that itself.
 */
export function drawPage(names: string[], blockData: unknown, currentAction?: Action) {
  const {page, wrapper} = testPage({blockData});
  const blocks = names.map((name) => literalBlock(name, {}));
  const draw = () => render(<Blocks blocks={blocks} currentAction={currentAction} />, {wrapper});
  /** As when the shopper comes back to the page. */
  return {page, comeBack: draw, ...draw()};
}

/** As the page holds it once it has read the product itself. */
export async function pageDataOf(handle: string): Promise<{node: ProductNode; product: ProductNode}> {
  const {node} = await productNamed(handle);
  // Both names point to the same object, so code that reads either of them finds the same product.
  return {node, product: node};
}

export const BLOCKS = ['theme-velmora/use-metafields', 'theme-velmora/variants-and-coupons-with-edd', 'corvana/buttons'];

/**
 * The listener goes in front of whatever list is passed, so a test names just the blocks it is
 * about.
 */
export const openProduct = async (handle: string, blocks = BLOCKS, currentAction?: Action) =>
  drawPage(['listener', ...blocks], await pageDataOf(handle), currentAction);

export const tapId = (id: string) => fireEvent.click(screen.getByTestId(id));

/**
 * Throws when the id is missing or occurs twice, so a wrong page fails here and not in a later
 * comparison.
 */
export const textOf = (id: string) => screen.getByTestId(id).textContent;

/** "1 × brisko-lamb/3 kg". */
export const bought = () =>
  getCart()?.lines.nodes.map(({quantity, merchandise}) => `${quantity} × ${merchandise.product.handle}/${merchandise.title}`) ??
  [];
