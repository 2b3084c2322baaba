/*
 * Draws the wrappers on a test page and checks what they hand to the theme's blocks. Those blocks
 * are replaced by views that print their name and leave their attributes in `told`. The tests
 * change settings, page state or storage and then compare `told`, the text on the page or the
 * dispatched actions. One shop, opened before the first test, serves them all.
 */
import {act, screen} from '@testing-library/react';
import {expect, test} from 'vitest';
import {registerBlockTypes} from '#/corvana-core/plugins/blocks';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import type {AnyRecord, BlockViewProps} from '#/corvana-core/types';
import {Text} from '#/platform/views';
import {listed} from '../cart-changes/testing';
import {setSettings} from '../checkout/testing';
import {ShopifyAccessTokenChecker} from '../customer/token-checker';
import {dispatched, drawBlocks, openListShop} from '../product-lists/testing';
import {registerProductWrappers} from './register';

/**
 * Holds the attributes of whichever inner block was drawn last, even in an earlier test, so the
 * block must be drawn before this is read.
 */
let told: AnyRecord = {};
const inner = (name: string) => ({
  name,
  View({attributes}: BlockViewProps) {
    told = attributes;
    return <Text>{name}</Text>;
  },
});

const shop = await openListShop(registerProductWrappers, () =>
  registerBlockTypes([
    ...['corvana/expandable-text-block', 'corvana/actionbar', 'corvana/buttons'].map(inner),
    {name: 'checker', View: ShopifyAccessTokenChecker},
  ]),
);

/**
 * Evaluated as a template this would become `<p>2</p>`; it has to arrive unchanged.
 */
const html = '<p>{{1+1}}</p>';

test.each([
  ['corvana/shopify-product-description', false, 'corvana/expandable-text-block', {content: html}],
  ['corvana/shopify-product-description', true, 'corvana/actionbar', {corvanaAction: {params: {html}}}],
  ['shopify/product-description-wrapper', false, 'corvana/expandable-text-block', {content: html}],
  ['shopify/product-description-wrapper', true, 'corvana/actionbar', {corvanaAction: {params: {html}}}],
])('%s, on a page of its own: %s, shows the description as it was written', async (name, isApart, drawn, attributes) => {
  setSettings({open_description_in_seperate_page: isApart});
  // The wrapper reads the description from the shop, the plain block from the page, so both places
  // get the same text.
  shop.context().world.products.find(({handle}) => handle === 'tug-rope')!.descriptionHtml = html;
  drawBlocks([{name}], {blockData: {node: {...listed(shop, 'tug-rope').product.node, descriptionHtml: html}}});
  await screen.findByText(drawn);
  expect(told).toMatchObject(attributes);
  // One request at most: a row that kept its `dataSource` would read the description again.
  expect(shop.requests().length).toBeLessThan(2);
});

test.each([
  [{hide_default_product_description: true}, html],
  [{}, ''],
])('with %j the description %j is not shown', (settings, descriptionHtml) => {
  setSettings(settings);
  drawBlocks([{name: 'corvana/shopify-product-description'}], {blockData: {node: {descriptionHtml}}});
  // The inner blocks print names that begin with "corvana", so no match means that none was drawn.
  expect(screen.queryByText(/corvana/)).toBeNull();
});

test("the buttons follow the variant, the shop's settings and the page", () => {
  setSettings({enable_buynow_in_pdp: '1'});
  const page = drawBlocks([{name: 'corvana/shopify-product-pbp-buttons', attributes: {addCartText: 'Take it'}}]);
  // The variant arrives after the first drawing, which shows that the buttons follow the page.
  act(() => page.setState({variant: {node: {availableForSale: true}}}));
  expect(told).toMatchObject({in_stock: true, addCartText: 'Take it', buyNowText: 'Buy Now'});
});

// A stored token is checked once and its successor not at all; a shopper who starts without one
// causes no check even when a token arrives.
test.each([
  [{accessToken: 'old'}, 1],
  [{}, 0],
])('the token of %j is checked %i times, also when a new one is stored', (user, times) => {
  appStorageApi().setState({user});
  drawBlocks([{name: 'checker', attributes: {user: '{{appStorageState.user}}'}}]);
  act(() => appStorageApi().setState({user: {accessToken: 'new'}}));
  expect(dispatched).toHaveLength(times);
});
