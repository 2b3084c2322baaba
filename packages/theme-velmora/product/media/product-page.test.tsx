/*
 * Exercises the product page's media, header and information blocks as a shopper meets them,
 * against a test shop opened once for the whole module. Most cases draw a block with a named
 * product, act on it by its label or test id, then check the text, the page state or the tracked
 * events. Block types are registered and synced before the first test, as the blocks are drawn by
 * name. Tracking and network results arrive late, hence the many waits.
 */
import {act, fireEvent, render, screen, waitFor} from '@testing-library/react';
import {expect, onTestFinished, test} from 'vitest';
import {addresses} from '#/../settings/addresses';
import {productNamed, setShopSettings} from '#/commerce/product/testing';
import {dispatched, drawBlocks, testPage} from '#/commerce/product-lists/testing';
import {registerBlockTypes, syncBlockStore} from '#/corvana-core/plugins/blocks';
import {getOption, setOption} from '#/corvana-core/settings/build-config';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import type {AnyRecord} from '#/corvana-core/types';
import {setSettings} from '../../settings/settings';
import {drawBlock, openTileShop, tap, tracked} from '../../tile/testing';
import {headerBlocks} from '../header/blocks';
import {informationBlocks} from '../information/blocks';
import {TagsContext} from '../tags';
import {AuthenticityReturnModal} from './authenticity-modal';
import {mediaBlocks} from './blocks';
import {GalleryStrip} from './strip';
import '#/platform/carousel/pages.later';

const shop = await openTileShop();
registerBlockTypes([...mediaBlocks, ...headerBlocks, ...informationBlocks]);
syncBlockStore();

const GALLERY = 'theme-velmora/pdp-product-images-v2';

/**
 * The given state is spread last, so a test can add to the page state or replace blockData itself.
 * What drawBlocks returns is handed on, and tests use it to read and change that state.
 */
async function drawOnPage(name: string, handle: string, state: AnyRecord = {}, attributes = {}) {
  return drawBlocks([{name, attributes}], {blockData: await productNamed(handle), ...state});
}

/**
 * The metafield holds its rows as JSON text, so the table is stringified here. Keys run from 'Key
 * 0' upwards, which lets the tests count rows by pattern.
 */
const table = (count: number, add_to_highlights: boolean) => ({
  table_and_key_highlights: JSON.stringify(
    Array.from({length: count}, (_, place) => ({key: `Key ${place}`, value: 'x', add_to_highlights})),
  ),
});

test("the variant's picture stands first, and opens the viewer at its own place among the pictures", async () => {
  setShopSettings({enable_pdp_video_media: true});
  // The third variant: its picture is first in the gallery, yet the viewer must open at index 2,
  // the picture's place in the product's own order.
  const green = (await productNamed('trail-harness')).node.variants?.edges[2];
  await drawOnPage(GALLERY, 'trail-harness', {variant: green});
  expect(await screen.findAllByTestId(/^dot-pagination/)).toHaveLength(3);
  fireEvent.click(screen.getAllByLabelText('Enlarge picture')[0]!);
  await waitFor(() => expect(dispatched).toMatchObject([{action: 'OPEN_PRODUCT_IMAGE', params: {indexImage: 2}}]));
});

test('a dot turns the page; another product begins at its own first picture', async () => {
  const page = await drawOnPage(GALLERY, 'tug-rope');
  fireEvent.click(await screen.findByTestId('dot-pagination-2'));
  expect(page.getState().currentImageIndex).toBe(2);
  await waitFor(() => expect(tracked('click_image')).toEqual([{item_id: '1011', image_index: 2}]));
  // The page was turned by a tap and not by a drag, so the pager must not report a scroll as well.
  expect(tracked('scroll_image')).toEqual([]);

  const blockData = await productNamed('glow-ball');
  // Only the product in the page state is swapped, without a new drawing, so this shows that the
  // index falls back from 2 to 0 by itself.
  act(() => page.setState({blockData}));
  expect(page.getState().currentImageIndex).toBe(0);
  expect(document.body.innerHTML).toContain('glow-ball-1');
  expect(document.body.innerHTML).not.toContain('tug-rope');
});

// Covers both ends and the middle of the row: at 0 no scroll is needed, at 50 the dot should stand
// mid-row, and 99 is the last.
test.each([0, 50, 99])('of a hundred pictures, the dot of number %i is in sight', (selected) => {
  const entries = Array.from({length: 100}, () => ({uri: '', thumbnail: ''}));
  const strip = (chosen: number) => (
    <GalleryStrip entries={entries} selected={chosen} hasThumbnails={false} onChoose={() => {}} />
  );
  // The strip scrolls only when the selection changes after mounting, so it is drawn at 0 first
  // and then given the number under test.
  render(strip(0), testPage()).rerender(strip(selected));
  const row = screen.getByTestId('dot-pagination-0').closest<HTMLElement>('[style*="width"]')!;
  // A dot and its gap take 11 units. The dot's distance from the row's visible start must be at
  // least 0 and less than the row's width; for 50, the scroll leaves half a row of dots before it.
  const [start, room] = [selected * 11 - row.scrollLeft, Number.parseFloat(row.style.width)];
  expect([room <= window.innerWidth, start >= 0, start < room]).toEqual([true, true, true]);
});

test('the drawer shows three highlights and two labels, and counts as open from the start', async () => {
  // One row and one label more than the drawer takes, so that both limits are seen to cut.
  await drawOnPage(GALLERY, 'tug-rope', {metafields: {...table(4, true), secondary_labels: '["Tag 1","Tag 2","Tag 3"]'}});
  expect([screen.getAllByText(/^Key \d/).length, screen.getAllByText(/^Tag/).length]).toEqual([3, 2]);
  // The first tap must report 'collapsed', even though the drawer may not have slid out yet.
  fireEvent.click(screen.getByLabelText('Highlights'));
  fireEvent.click(screen.getByLabelText('Highlights'));
  await waitFor(() =>
    expect(tracked('key_highlights_toggle').map(({toggle_state}) => toggle_state)).toEqual(['collapsed', 'expanded']),
  );
});

// The first heading belongs to the modal and the second to the card inside it; the tag has to
// change both.
test.each([
  [[], 'Easy Return Policy', 'Hassle - Free Returns'],
  [['no-return-exchange'], 'Return Policy', 'Return Information'],
])('the return policy of a product tagged %j', async (tags, heading, cardHeading) => {
  const modal = <AuthenticityReturnModal authenticModalOpen={false} easyReturnModalOpen handleModalClose={() => {}} />;
  render(<TagsContext value={{tags}}>{modal}</TagsContext>, testPage());
  await screen.findByText(heading);
  await screen.findByText(cardHeading);
});

// The expected words are the header's texts run together: brand or category, rating, title, label.
// A show_ratings of 'No' drops the rating, while leaving it out keeps it. In the last case the
// empty sub_category counts as given, so 'Ropes' does not take its place.
test.each([
  [
    'brisko-chicken',
    {sub_category: 'Dry food', show_ratings: 'YES', primary_label: 'Bestseller'},
    'Brisko4.3Brisko Chicken Kibble',
  ],
  ['tug-rope', {category_l4: 'Ropes', show_ratings: 'No', primary_label: 'Vet Recommended'}, 'RopesTug RopeVet Recommended'],
  ['tug-rope', {sub_category: '', category_l4: 'Ropes'}, '4.3Tug Rope'],
])('the header of %s with %j', async (handle, metafields, words) => {
  setSettings({isPDPLabelsShown: 1});
  // The rating comes in as a block attribute, and 4.25 is shown as 4.3.
  await drawOnPage('theme-velmora/product-header', handle, {metafields}, {average_rating: 4.25, reviews_count: '12'});
  expect(screen.getByTestId('pdp-header-section').textContent).toBe(words);
});

test.each([
  ['theme-velmora/product-header', 'brand-or-category-button', 'click_brand', {brand_name: 'Brisko', category: 'Food'}],
  ['theme-velmora/multiple-view-more-options', 'multiple-view-more-option-1', 'view_more_click', {hashtag_name: '#Brisko'}],
])('in %s, a tap on %s is reported as %s', async (block, control, event, members) => {
  setSettings({isPDPLabelsShown: '1', isPDPLabelPressable: '1'});
  await drawOnPage(block, 'brisko-chicken');
  fireEvent.click(screen.getByTestId(control));
  // toMatchObject lets the event carry further members, but the array around it still demands
  // exactly one event.
  await waitFor(() => expect(tracked(event)).toMatchObject([members]));
});

test.each([
  ['https://pages.shop.in', ['button', 'link', 'Product Reviews']],
  [addresses.staticPagesBaseUrl, ['img', 'img']],
])("with ready-made pages at %s, the rating, the older page's stars and the row of the reviews are %j", async (pages, drawn) => {
  const before = getOption('staticPagesBaseUrl');
  // The option is shared by the whole module; putting it back, even after a failure, keeps the
  // second address from reaching later tests.
  onTestFinished(() => setOption('staticPagesBaseUrl', before));
  setOption('staticPagesBaseUrl', pages);
  for (const block of ['theme-velmora/product-header', 'corvana/product-data'])
    await drawOnPage(block, 'tug-rope', {}, {average_rating: 4.25, reviews_count: '12'});
  await drawOnPage('theme-velmora/product-reviews', 'tug-rope');
  // Collects the roles of the ratings in drawing order, header first and older page second. With
  // the first address they can be pressed, as button and link; with the other they are mere
  // images.
  const ratings = screen.getAllByLabelText(/^Reviews/).map((rating) => rating.getAttribute('role'));
  // queryAllByText gives an empty list where getAllByText would throw, and the second case expects
  // no reviews row.
  expect([...ratings, ...screen.queryAllByText('Product Reviews').map(({textContent}) => textContent)]).toEqual(drawn);
});

test('the details show three rows until more are asked for', async () => {
  // The rows are not marked as highlights, yet the details list them all the same.
  await drawOnPage('theme-velmora/product-details', 'tug-rope', {metafields: table(5, false)});
  expect(screen.getAllByText(/^Key/)).toHaveLength(3);
  tap('View more');
  expect(screen.getAllByText(/^Key/)).toHaveLength(5);
});

test("a diet's card follows the cart's prescription without asking again", async () => {
  const STATUS = 'GET /svc/backend/pharmacy/appointmentStatusMsg/pdp';
  setSettings({prescriptionApiBaseUrl: `${shop.address}/svc/backend`});
  // One answer carries both wordings, so the card can change from 'Missing' to 'Attached' on the
  // cart's word alone.
  shop.answer(STATUS, {body: JSON.stringify({msg: {isAdded: 'Attached', isNotAdded: 'Missing'}})});
  const blockItem = await productNamed('renal-diet');
  drawBlock('theme-velmora/prescription-pdp-v2', [blockItem], {blockItem});
  await screen.findByText('Missing', {}, {timeout: 8000});
  act(() =>
    appStorageApi()
      .getState()
      .setkeyValue('shopifyCart', {attributes: [{key: 'presccriptionUrl', value: 'https://files/rx.png'}]}),
  );
  await screen.findByText('Attached');
  // Still one request after the cart has changed: the new text came from the answer already held.
  expect(shop.requests(STATUS)).toHaveLength(1);
});
