/** For the tests: the theme's tiles with the local shop's products, and actions that reach the real cart. */
// biome-ignore lint/style/noRestrictedImports: only tests import this file
import {fireEvent, render, screen, within} from '@testing-library/react';
import {Profiler} from 'react';
// biome-ignore lint/style/noRestrictedImports: only tests import this file
import {beforeEach} from 'vitest';
import {heard} from '#/commerce/cart-changes/testing';
import type {ProductEdge} from '#/commerce/product/product';
import {openListShop, testPage} from '#/commerce/product-lists/testing';
import {shopConfig} from '#/commerce/shop/shop-config';
import {registerBlockTypes, syncBlockStore} from '#/corvana-core/plugins/blocks';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {literalBlock} from '#/corvana-core/templates/values';
import type {AnyRecord} from '#/corvana-core/types';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {BlockItemRender} from '#/corvana-screens/blocks/block-item';
import {addMetaFields, addProducFieldstToCartLineItems} from '../activation/product-fields';
import {recommendationBlocks} from '../recommendations/blocks';
import {setSettings} from '../settings/settings';
import {usePageStateStore} from '../stores/stores';
import {tileBlocks} from './blocks';

export const GRID = {gridViewListing: true};
export const HOME = {dataSource: {attributes: {homePageRecommendation: true}}};

/**
 * Undefined stands for a shopper who has saved no pincode.
 */
export const savePincode = (localPinCode: string | undefined) => appStorageApi().setState({localPinCode});

/**
 * Call it while a test file is being set up, not inside a test, because it registers a
 * `beforeEach`. The block types are registered before the block store is synced.
 */
export async function openTileShop() {
  const shop = await openListShop(addMetaFields, addProducFieldstToCartLineItems);
  registerBlockTypes([...tileBlocks, ...recommendationBlocks]);
  syncBlockStore();
  // These settings and stores outlive a single test, so each test starts from the same state: no
  // settings, no pincode, no counts, and prices in rupees.
  beforeEach(() => {
    setSettings({});
    savePincode(undefined);
    usePageStateStore.setState({countVariant: {}});
    shopConfig.set({shop: {moneyFormat: '₹{{amount}}'}});
  });
  return shop;
}

/** `drawn` takes the place of each block that draws. */
export function drawBlock(name: string, data: unknown[], attributes: AnyRecord = {}, state: AnyRecord = {}) {
  const block = literalBlock(name, attributes);
  const {page, wrapper} = testPage(state);
  // Holds places in `data`, each once however often it draws. Three tiles leave 0, 1 and 2 after
  // the first render; clear the set, and a change that redraws only the second leaves just 1.
  const drawn = new Set<number>();
  // Keyed by place, so the same product may appear twice in `data`.
  const blocks = data.map((blockData, place) => (
    <Profiler key={place} id={name} onRender={() => drawn.add(place)}>
      <BlockItemRender block={block} blockData={blockData} blocksViewItemIndex={place} onAction={handleAction} />
    </Profiler>
  ));
  // Gives the render result together with the page behind the wrapper and the live set, which goes
  // on filling after this returns.
  return {...render(blocks, {wrapper}), page, drawn};
}

export const drawTiles = (products: unknown[], attributes?: AnyRecord, state?: AnyRecord) =>
  drawBlock('corvana/product-grid-item', products, attributes, state);

/**
 * Throws unless exactly one tile on the screen has that handle.
 */
export const tileOf = ({node}: ProductEdge) => screen.getByTestId(`tile-${node.handle}`);

/** By its text, or by its name where it has none. */
export function tap(words: string, inside: HTMLElement = document.body): void {
  // "Add to Cart" is found by its text, an icon button such as "Pause" by its label. Words found
  // in neither way make the second query throw; text found more than once makes the first one
  // throw, and `inside` narrows the search.
  fireEvent.click(within(inside).queryByText(words) ?? within(inside).getByLabelText(words));
}

/**
 * The parameters of each event with that name, in the order they were heard; an empty list if
 * there was none.
 */
export const tracked = (name: string) => heard.tracked.filter(({event}) => event === name).map(({params}) => params);
