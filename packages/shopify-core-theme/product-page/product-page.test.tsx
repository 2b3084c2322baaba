/*
 * Draws product page blocks together in a test shop and checks how they act on one another: chips
 * on the price and cart, shop settings on the purchase buttons, filters on the size chart, and the
 * gallery on videos and viewer. drawProduct sets up each page, and onAction records what the
 * blocks send in the shared dispatched list. Carousel and Video are replaced by plain elements
 * whose state can be read and changed from the page.
 */
import {fireEvent, render, screen, waitFor} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import type {ProductGalleryImage} from '#/commerce/product/gallery/gallery-images';
import {registerProductBlocks} from '#/commerce/product/register';
import {productNamed, setShopSettings} from '#/commerce/product/testing';
import {dispatched, openListShop, testPage} from '#/commerce/product-lists/testing';
import {addFilter} from '#/corvana-core/hooks/hooks';
import type {Action} from '#/corvana-core/types';
import {BlockItemRender} from '#/corvana-screens/blocks/block-item';
import type {CarouselProps} from '#/platform/carousel';
import {registerProductPageBlocks} from './register';

// All pages side by side: there is no layout here in which they could move. The one that gets the focus counts as in front.
vi.mock('#/platform/carousel', () => ({
  // Focusing a page calls onIndex, which takes the place of a swipe.
  Carousel: ({items, draw, onIndex}: CarouselProps<unknown>) =>
    items.map((item, page) => (
      <div key={page} role="tab" tabIndex={0} onFocus={() => onIndex?.(page)}>
        {draw(item, page)}
      </div>
    )),
}));
// Writes the paused flag as text, so a test can read the state of all videos in page order.
vi.mock('#/platform/video', () => ({Video: ({paused}: {paused: boolean}) => <p>{paused ? 'paused' : 'playing'}</p>}));

await openListShop(registerProductBlocks, registerProductPageBlocks);

/**
 * The filter reads this variable each time it is asked, so a test can change the address between
 * two drawings. A value set here lasts for the tests that follow.
 */
let chartUrl: string | null = null;
addFilter('custom-size-chart-url', 'test', async () => chartUrl);
// Names the one option that has a chart.
addFilter('custom-size-chart-variation', 'test', () => [{name: 'Size'}]);

/**
 * Assertions compare the list from its first entry, so a test relies on finding it empty when it
 * starts.
 */
const onAction = async (action?: Action | null) => void dispatched.push(action!);

/**
 * The variation listener is drawn before the named blocks in every test. All blocks get the same
 * blockData, and the product is returned beside the render result so that expected values can be
 * taken from it.
 */
async function drawProduct(handle: string, ...names: string[]) {
  const blockData = await productNamed(handle);
  const blocks = ['shopify-variation-listner', ...names].map((name) => (
    <BlockItemRender key={name} block={{name: `corvana/${name}`, clientId: name}} blockData={blockData} onAction={onAction} />
  ));
  return {product: blockData.node, ...render(blocks, testPage({blockData}))};
}

test('price and purchase follow the chip; a sold-out value cannot be picked', async () => {
  const {product} = await drawProduct('brisko-chicken', 'product-data', 'shopify-product-variation', 'buttons');
  const variant = product.variants!.edges.find(({node}) => node.title === '3 kg')!.node;
  // The click on 10 kg comes after the one on 3 kg and must change nothing, because that value is
  // sold out.
  for (const text of ['3 kg', '10 kg', 'Add to Cart']) fireEvent.click(screen.getByText(text));
  // Number drops trailing zeros, so an amount of "12.50" is looked for as 12.5, and toContain
  // leaves room for the currency.
  expect(screen.getByTestId('sale-price').textContent).toContain(String(Number(variant.price!.amount)));
  // Sending is asynchronous, hence the wait. The array must hold exactly one action, for the 3 kg
  // variant.
  await waitFor(() =>
    expect(dispatched).toMatchObject([{action: 'ADD_TO_CART_V2', params: {variant: {node: {id: variant.id}}}}]),
  );
});

// Each row gives a product, the shop settings, the joined button texts and the actions sent by the
// first button. With no settings at all, tug-rope and bird-seed show the same texts, but the first
// adds to the cart and opens it while the second sends a buy-now action.
test.each([
  ['tug-rope', {}, 'Buy NowAdd to Cart', ['ADD_TO_CART_V2', 'OPEN_CART']],
  ['bird-seed', {}, 'Buy NowAdd to Cart', ['BUY_NOW_V2']],
  ['tug-rope', {enable_buynow_in_pdp: '0'}, 'Add to Cart', ['ADD_TO_CART_V2']],
  ['plush-duck', {}, 'Out of Stock', []],
  ['plush-duck', {enable_pre_order_on_all_out_of_stock_products: true}, 'Pre Order', ['ADD_TO_CART_V2']],
])('the bar of %s with %j reads "%s", and its first button sends %j', async (handle, settings, titles, actions) => {
  setShopSettings(settings);
  const {container} = await drawProduct(handle, 'buttons');
  expect(container.textContent).toBe(titles);
  fireEvent.click(screen.getAllByRole('button')[0]!);
  await waitFor(() => expect(dispatched.map(({action}) => action)).toEqual(actions));
});

test('the size chart is offered beside its option, and only with an address', async () => {
  const {unmount} = await drawProduct('trail-harness', 'shopify-product-variation');
  await screen.findByText('Size');
  expect(screen.queryByText('Size Chart')).toBeNull();
  // Takes the first drawing away, so that the count below covers only the second.
  unmount();
  chartUrl = 'https://shop.example/chart';
  await drawProduct('trail-harness', 'shopify-product-variation');
  // Exactly one link also shows that options other than Size get none.
  expect(await screen.findAllByText('Size Chart')).toHaveLength(1);
});

test("the gallery begins at the variant's picture among videos, which opens the viewer on it; a video plays in front", async () => {
  setShopSettings({enable_pdp_video_media: true});
  const {product} = await drawProduct('wand-film', 'product-image');
  const picture = product.media!.edges.find(({node}) => node.mediaContentType === 'IMAGE')!.node.image as {originalSrc: string};
  const videos = () => screen.getAllByText(/playing|paused/).map(({textContent}) => textContent);
  // Both videos are paused because the gallery starts at the picture between or beside them, not
  // at page 0 by default.
  expect(videos()).toEqual(['paused', 'paused']);
  fireEvent.focus(screen.getAllByText('paused')[0]!);
  expect(videos()).toEqual(['playing', 'paused']);
  fireEvent.click(screen.getByLabelText('Enlarge picture'));
  // The viewer's list has no videos, so the position is checked by looking up the address in that
  // list, not by comparing page numbers.
  const {images, indexImage} = dispatched[0]!.params as {images: ProductGalleryImage[]; indexImage: number};
  expect(images[indexImage]?.uri).toBe(picture.originalSrc);
});
