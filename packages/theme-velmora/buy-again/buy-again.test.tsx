/*
 * Draws the reorder strip against a test shop and checks what the shopper sees, what reaches the
 * cart and what is tracked. The shop and the registered blocks serve all the tests, and the query
 * cache is emptied before each one. A test that needs a customer or an answer of its own therefore
 * sets it before it draws or asks.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react';
import {beforeEach, expect, test} from 'vitest';
import {getCart} from '#/commerce/cart/stored-cart';
import {heard} from '#/commerce/cart-changes/testing';
import {signIn} from '#/commerce/customer/testing';
import {registerBlockTypes, syncBlockStore} from '#/corvana-core/plugins/blocks';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {queryClient} from '#/platform/query';
import {drawBlock, openTileShop, tracked} from '../tile/testing';
import {buyAgainBlocks} from './blocks';
import {askForReorders} from './use-reorder';

const shop = await openTileShop();
registerBlockTypes(buyAgainBlocks);
syncBlockStore();

const REORDER = 'GET /svc/backend/order/get-reorder-products-v2';
const rope = {productId: 1011, variantId: 101101, title: 'Tug Rope', price: 450, oldPrice: 500};

// Lists stay fresh for a minute, so a test could otherwise draw what an earlier one had cached for
// the same customer.
beforeEach(() => queryClient.clear());

/**
 * Stores a new user object with a new token at each call, even for the same customer.
 */
async function become(place: number) {
  const user = {
    id: `gid://shopify/Customer/${shop.context().world.customers[place]!.id}`,
    accessToken: await signIn(shop.address),
  };
  act(() => appStorageApi().setState({user}));
}

const drawStrip = () => drawBlock('theme-velmora/reorder', [undefined]);

/**
 * Waits for the first message, whatever it says, so it serves the accepted and the refused add
 * alike. The block itself waits a second before it adds.
 */
async function tapAdd() {
  shop.answer(REORDER, {body: JSON.stringify({response: {HeaderText: 'Again?', products: [rope]}})});
  await become(0);
  drawStrip();
  fireEvent.click(await screen.findByText('Add to cart'));
  await waitFor(() => expect(heard.messages).toHaveLength(1), {timeout: 5000});
}

test('a guest asks nothing; a customer gets the list, and the next one never sees it', async () => {
  const {container} = drawStrip();
  expect(shop.requests(REORDER)).toEqual([]);
  await become(0);
  await screen.findAllByText(/Ordered on/);
  await waitFor(() => expect(tracked('reorder_item_list')[0]).toMatchObject({widget: 'Buy again', source: 'Reorder'}));

  // The second customer's request fails, so any text still drawn would be the first customer's
  // list.
  shop.answer(REORDER, {status: 500});
  await become(1);
  await waitFor(() => expect(screen.queryByRole('progressbar')).toBeNull());
  expect(container.textContent).toBe('');

  // The page has closed the gap: asking again must not open it, whatever the answer will be.
  const release = shop.hold(REORDER);
  // Counted before the page is told that it is visible, so that the wait proves a new request went
  // out.
  const asked = shop.requests(REORDER).length;
  act(() => void document.dispatchEvent(new Event('visibilitychange', {bubbles: true})));
  await waitFor(() => expect(shop.requests(REORDER)).toHaveLength(asked + 1));
  expect(screen.queryByRole('progressbar')).toBeNull();
  release();
});

test('what was asked for ahead is there at once, and stays when the record of the customer is renewed', async () => {
  await become(0);
  await askForReorders();
  drawStrip();
  // This query does not wait: the list must be there in the first draw.
  screen.getAllByText(/Ordered on/);
  // The same customer id gives the same query key, so this may not cause a second request.
  await become(0);
  screen.getAllByText(/Ordered on/);
  expect(shop.requests(REORDER)).toHaveLength(1);
});

test('an add puts one marked unit into the cart', async () => {
  await tapAdd();
  // 450 against 500 is 10% off.
  screen.getByText('10% OFF');
  expect(heard.messages).toEqual(['Added to cart']);
  expect(getCart()?.lines.nodes).toMatchObject([
    {quantity: 1, attributes: expect.arrayContaining([{key: 'ATCSource', value: 'Buy again'}])},
  ]);
});

test('a card opens the size that it names', async () => {
  const product = {...rope, handle: 'brisko-chicken', variantId: 100102, title: 'Kibble'};
  shop.answer(REORDER, {body: JSON.stringify({response: {products: [product]}})});
  await become(0);
  drawStrip();
  fireEvent.click(await screen.findByText('Kibble'));
  await waitFor(() => expect(heard.opened).toMatchObject([{params: {productHandle: 'brisko-chicken', variantId: 100102}}]));
  // The list says 450, so a tracked 799 shows that the value was not taken from the card.
  const reported = {item_variant: '3 kg', value: 799};
  await waitFor(() => expect(tracked('product_viewed')).toMatchObject([reported]));
});

test('a product whose price is not known is shown without one', async () => {
  // The two differ in their variant, which keeps their list keys apart. Neither has both prices,
  // so neither can have a discount.
  const products = [
    {...rope, price: null},
    {...rope, variantId: 1, oldPrice: null},
  ];
  shop.answer(REORDER, {body: JSON.stringify({response: {products}})});
  await become(0);
  const {container} = drawStrip();
  await screen.findByText('₹450');
  expect(container.textContent).not.toMatch(/null|OFF/);
});

test('a refused add is not told as done', async () => {
  // With no stock the add is refused, and the button must still get its text back.
  shop.setStock('tug-rope', 0);
  await tapAdd();
  expect(heard.messages).not.toContain('Added to cart');
  await screen.findByText('Add to cart');
});
