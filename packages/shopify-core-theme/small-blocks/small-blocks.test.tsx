/*
 * Draws the countdown, the PIN check and the review row on a test page and compares the text of
 * the whole document, the actions that ran and the requests that reached the test shop. The setup
 * at the top runs once, before the tests. The countdown tests use a fake clock; the PIN tests run
 * on real time, since they wait for answers from the shop.
 */
import {act, cleanup, fireEvent, screen, waitFor} from '@testing-library/react';
import {afterEach, beforeEach, describe, expect, test, vi} from 'vitest';
import {localSettings} from '#/../settings/local';
import {openTestShop} from '#/commerce/cart-changes/testing';
import {onEvent} from '#/corvana-core/hooks/events';
import {syncBlockStore} from '#/corvana-core/plugins/blocks';
import {adoptBuildConfig} from '#/corvana-core/settings/build-config';
import {haveLaterViews} from '#/corvana-screens/blocks/later-views';
import {block, drawPage, happened} from '#/corvana-screens/core-blocks/test-page';
import {deviceStore} from '#/platform/storage';
import {pause} from '#/platform/time';
import {registerSmallBlocks} from './register';

/**
 * The order counts: the settings need the address of the open shop, and the blocks must be
 * registered before the store is synced. Their views load later, so the last step waits for them
 * and a test can expect a block as soon as it has drawn the page.
 */
const shop = await openTestShop();
adoptBuildConfig(localSettings(shop.address));
registerSmallBlocks();
syncBlockStore();
await haveLaterViews();

/**
 * `textContent` joins the texts with nothing between them, hence expectations such as
 * "Sale1DAYS:2HOURS".
 */
const shown = () => document.body.textContent;
/**
 * Entries in `happened` start with their kind, followed by the value; this keeps the values of the
 * actions, in the order they ran.
 */
const actions = () => happened.filter(([what]) => what === 'action').map(([, action]) => action);
const tap = (words: string) => fireEvent.click(screen.getByText(words));

describe('countdown', () => {
  const HOUR = 3_600_000;
  // The fake clock also stands behind `Date.now()`, so no time passes between setting a date and
  // reading the text.
  beforeEach(() => void vi.useFakeTimers());
  afterEach(() => void vi.useRealTimers());
  const countTo = (date: unknown) => drawPage([block('count-down-timer', {title: 'Sale', date})]);

  // 26 hours and 5 seconds split into 1 day, 2 hours, 0 minutes and 5 seconds. A past or
  // unreadable date leaves nothing, not even the title.
  test.each([
    [26 * HOUR + 5000, 'Sale1DAYS:2HOURS:0MINUTES:5SECONDS'],
    [5 * HOUR, 'Sale5HOURS:0MINUTES:0SECONDS'],
    [-HOUR, ''],
    [Number.NaN, ''],
  ])('%d ms ahead', (ahead, text) => {
    countTo(Date.now() + ahead);
    expect(shown()).toBe(text);
  });

  test('goes when its date is reached', () => {
    countTo(new Date(Date.now() + 2000).toISOString());
    // Two seconds minus one leaves one; the next step lands exactly on the date. `act` has React
    // apply the updates before the text is read.
    act(() => vi.advanceTimersByTime(1000));
    expect(shown()).toContain('1SECONDS');
    act(() => vi.advanceTimersByTime(1000));
    expect(shown()).toBe('');
  });
});

describe('PIN check', () => {
  const route = 'GET /svc/other/production/pincode-checker';
  const events: unknown[] = [];
  // This listener stays for all the tests below, so they share one list, which is emptied before
  // each of them.
  onEvent('pincodeCheck', (event) => events.push(event));
  beforeEach(async () => {
    events.length = 0;
    // A PIN left on the device would be checked unasked as the page opens and add a request to the
    // count.
    await deviceStore.remove('pincode');
  });
  const open = () => drawPage([block('pin-check')], {blockData: {node: {id: 'gid://shopify/Product/7', title: 'Bed'}}});
  async function check(pin: string) {
    // Lets the updates from opening the page finish before anything is typed.
    await act(async () => {});
    fireEvent.change(screen.getByRole('textbox'), {target: {value: pin}});
    tap('Check');
  }

  // "1&x=23" is as long as the real PINs and has to arrive whole in `pincode`, not split at the
  // "&".
  test.each([
    ['560001', /^Delivery to BengaluruChange PinStandard DeliveryDelivery by \w.*COD Available$/],
    ['781001', /Standard Delivery.*COD Not Available$/],
    ['744101', /^Delivery to Port BlairChange PinUndeliverable$/],
    ['1&x=23', /^Delivery to 1&x=23Change PinUndeliverable$/],
  ])('%s', async (pincode, text) => {
    open();
    await check(pincode);
    await waitFor(() => expect(shown()).toMatch(text));
    // The shop gets "7", the last part of the product's global id. Matching against a list of one
    // also proves that there was no second request.
    expect(shop.requests(route)).toMatchObject([{query: {pincode, product_id: '7', add_buffer: 'false'}}]);
    expect(events).toEqual([{pincode, product_name: 'Bed'}]);
  });

  test('a short PIN asks nobody', async () => {
    open();
    await check('56000');
    expect(actions()).toMatchObject([{params: {title: 'Please enter a valid pincode'}}]);
    expect([events, shop.requests(route)]).toEqual([[], []]);
  });

  test('the same PIN is checked again after a failure, after "Change Pin", and unasked on the next page', async () => {
    const isReadOut = async () => (await screen.findByText('Standard Delivery')).ariaLive;
    shop.answer(route, {status: 500});
    open();
    await check('560001');
    await waitFor(() => expect(actions()).toMatchObject([{params: {title: 'Error checking pincode'}}]));
    // Lets the failed check finish before the button is pressed again.
    await act(async () => {});
    tap('Check');
    expect(await isReadOut()).toBe('polite');
    tap('Change Pin');
    // "Change Pin" keeps the digits in the field, so nothing has to be typed.
    tap('Check');
    await screen.findByText('Standard Delivery');
    // Takes the first page down but leaves the stored PIN, which the next page then checks by
    // itself.
    cleanup();
    open();
    expect(await isReadOut(), 'as the page opens').toBe('off');
    screen.getByText('Delivery to Bengaluru');
    // The four are the failed check, its repeat, the one after "Change Pin" and the unasked one on
    // the second page.
    expect(shop.requests(route)).toHaveLength(4);
  });

  test('the late answer for an earlier PIN is dropped', async () => {
    shop.answer(route, {delay: 150});
    open();
    await check('744101');
    await waitFor(() => expect(shop.requests(route)).toHaveLength(1));
    fireEvent.change(screen.getByRole('textbox'), {target: {value: '560001'}});
    // Enter starts the second check while the first is still waiting for its answer.
    fireEvent.keyDown(screen.getByRole('textbox'), {key: 'Enter'});
    await screen.findByText('Delivery to Bengaluru');
    // Waits beyond the delay of 150 ms, so the answer for the first PIN has had time to arrive and
    // could have replaced the result.
    await act(() => pause(250));
    expect(shown()).toContain('Standard Delivery');
  });
});

// "Reviews-10 Reviews" is the title, the rating "-1" and "0 Reviews" run together: zeros given as
// strings are shown, as numbers they are not.
test.each([
  [{count: '0', average_rating: '-1'}, 'Reviews-10 Reviews'],
  [{count: 0, average_rating: 0}, 'Reviews'],
])('the review row with %j', (attributes, text) => {
  drawPage([block('ShopifyReview', {title: 'Reviews', ...attributes})]);
  expect(shown()).toBe(text);
});

test('the review row and its button each run their own action', () => {
  const attributes = {title: 'Reviews', corvanaAction: {action: 'READ'}, buttonTitle: 'Write', buttonAction: {action: 'WRITE'}};
  drawPage([block('ShopifyReview', attributes)]);
  tap('Write');
  tap('Reviews');
  // The list follows the order of the taps, and two entries mean that neither tap set off both
  // actions.
  expect(actions()).toEqual([{action: 'WRITE'}, {action: 'READ'}]);
});
