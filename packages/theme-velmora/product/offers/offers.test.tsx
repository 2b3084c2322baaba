/*
 * Tests both offers blocks of the product page against a mock offers service: when they ask, what
 * they send, and what they show before, after and without an answer. A test sets the service's
 * answer with shop.answer before it opens the product, as the blocks ask as soon as they are
 * drawn. The same three coupons serve several tests, and tracked events are checked along with the
 * screen.
 */
import {act, screen, waitFor, within} from '@testing-library/react';
import {expect, test} from 'vitest';
import {quietMoment} from '#/commerce/cart-changes/testing';
import {comeBackAfter} from '#/platform/query/testing';
import {setSettings} from '../../settings/settings';
import {tap, tracked} from '../../tile/testing';
import {openBuyingShop, openProduct, tapId, textOf} from '../test-page';

const shop = await openBuyingShop();

const OFFERS = '*/offers/v2/personalize/app';
/**
 * The first block holds the row that opens the sheet, the second the carousel of cards.
 */
const [CARD, OLDER] = ['theme-velmora/variants-and-coupons-with-edd', 'theme-velmora/product-coupons'];

/**
 * The three stand for different cases: a bank's code in mixed case with readable terms, a plain
 * code whose terms are not valid JSON, and a game with a link and no terms.
 */
const coupons = [
  {
    ID: 1,
    couponCode: 'Icici200',
    summaryDescription: '₹200 off',
    descriptionHeading: 'With a card',
    termsAndConditions: '["Once a month"]',
  },
  {ID: 2, couponCode: 'SAVE10', summaryDescription: '10% off', descriptionHeading: 'On all', termsAndConditions: '{broken'},
  {ID: 3, couponCode: 'SPIN', type: 'Game', summaryDescription: 'Spin the wheel', redirectionLink: 'https://games.example/spin'},
];

// The value's type matters as much as the value. The newer block takes enableOffersInPDP as '1'
// but not as 1, and enableCouponsInPDP as 1 but not as '1'; the earlier block accepts the number
// for the former and ignores the latter.
test.each([
  [CARD, {enableOffersInPDP: '1'}, 1],
  [CARD, {enableOffersInPDP: 1}, 0],
  [CARD, {enableOffersInPDP: '0', enableCouponsInPDP: '1'}, 0],
  [CARD, {enableCouponsInPDP: 1}, 1],
  [OLDER, {enableOffersInPDP: 1}, 1],
  [OLDER, {enableCouponsInPDP: 1}, 0],
])('%s with %j asks %i times', async (block, settings, times) => {
  setSettings(settings);
  await openProduct('tug-rope', [block]);
  // The rows that expect 0 requests would pass at once without this pause, before an unwanted
  // request had the time to go out.
  await act(quietMoment);
  await waitFor(() => expect(shop.requests(OFFERS)).toHaveLength(times));
});

test("each block tells the service about a guest in its own way, always with the first variant's SKU", async () => {
  const {id, variants, tags} = shop.context().world.products.find(({handle}) => handle === 'brisko-chicken')!;
  await openProduct('brisko-chicken', [CARD, OLDER]);
  // Another size than the first is chosen on purpose: the SKU sent must still be that of
  // variants[0].
  tapId('variant-card-3 kg');
  await waitFor(() => expect(shop.requests(OFFERS)).toHaveLength(2));
  // A guest has no email, which is sent as false, and no id, which is left out of the body.
  const common = {page_name: 'pdp', quantity: ['1'], platform: 'app', productId: `${id}`, brands: 'Brisko', email: false};
  const [sku, ownTags] = [variants[0]!.sku, expect.arrayContaining(tags)];
  // Either block may ask first, so the order of the two bodies is left open; the number of
  // requests was settled above.
  expect(shop.requests(OFFERS).map(({body}) => body)).toEqual(
    expect.arrayContaining([
      {...common, tags: ownTags, sku, deviceType: 'Mobile (web)'},
      {...common, tags: ownTags, sku: [sku], deviceType: 'Mobile (iOS)', pincode: ''},
    ]),
  );
});

test('after a night the open sheet has the coupons of today', async () => {
  // The sheet is opened on an empty list and stays open, so the coupon that is found later must
  // have come through the refresh.
  shop.answer(OFFERS, {body: {coupons: []}});
  await openProduct('tug-rope', [CARD]);
  await screen.findByText('Check offers');
  tap('Check offers');
  await act(quietMoment);
  expect(screen.queryByText('Use coupon SAVE10')).toBeNull();
  shop.answer(OFFERS, {body: {coupons}});
  await comeBackAfter(10);
  await screen.findByText('Use coupon SAVE10');
});

test('rows open one by one, also with broken terms, and are closed again with the sheet', async () => {
  shop.answer(OFFERS, {body: {coupons}});
  await openProduct('tug-rope', [CARD]);
  await screen.findByText('Check offers');
  tap('Check offers');
  await screen.findByText('Use coupon SAVE10');
  for (const id of [1, 2]) tap('Details', screen.getByTestId(`coupon-${id}`));
  // The bank's code starts the row without "Use coupon", and the term from the JSON list ends it.
  expect(textOf('coupon-1')).toMatch(/^Icici200₹200 off.*Once a month$/);
  // The second heading belongs to the coupon with broken terms: its row opens all the same, just
  // without any points.
  expect(screen.getAllByText('Terms & conditions')).toHaveLength(2);
  await waitFor(() =>
    expect(tracked('discount_details_view').map((event) => event.discount_name)).toEqual(['Icici200', 'SAVE10']),
  );

  tapId('close-bank-offers-and-coupons-modal');
  // The sheet must be gone before it is opened again, because the open rows are forgotten when its
  // list unmounts.
  await waitFor(() => expect(screen.queryByText('Offers And Coupons')).toBeNull());
  tap('Check offers');
  await screen.findByText('Use coupon SAVE10');
  expect(screen.queryByText('Terms & conditions')).toBeNull();
});

test('after a failed request the row still opens, and the earlier block shows nothing, until the offers come', async () => {
  // Two failures are set up, one for each block, since both ask for themselves; the two good
  // answers below match them in the same way.
  shop.answer(OFFERS, {status: 500}, 2);
  await openProduct('tug-rope', [CARD, OLDER]);
  await screen.findByText('Check offers');
  tap('Check offers');
  await screen.findByText('Offers And Coupons');
  expect([screen.queryByText('Details'), screen.queryByText("Offers you shouldn't miss")]).toEqual([null, null]);
  shop.answer(OFFERS, {body: {coupons}}, 2);
  // Stands for coming back to the page, which makes both blocks ask again after their failure.
  document.dispatchEvent(new Event('visibilitychange'));
  await screen.findAllByText('Details');
});

test('an earlier card opens its details; a game opens only by its tag', async () => {
  shop.answer(OFFERS, {body: {coupons}});
  await openProduct('tug-rope', [OLDER]);
  await screen.findByText('1/3');
  await screen.findByText('Spin the wheel');
  // The title lies outside the tag, so no dialog may open here. The tap must not be tracked
  // either: the list of events at the end has room for two.
  tap('Spin the wheel');
  expect(screen.queryByRole('dialog')).toBeNull();
  tap('₹200 off');
  const details = await screen.findByRole('dialog');
  await within(details).findByText('Once a month');
  tap('Close', details);
  tap('Play & Win');
  await screen.findByRole('dialog', {name: 'Play & Win'});
  // The game is the third coupon and reports position 3, counted from 1.
  await waitFor(() =>
    expect(tracked('clicked_offers')).toMatchObject([
      {offer_position: 1, offer_code: 'Icici200'},
      {offer_position: 3, offer_type: 'Game'},
    ]),
  );
});
