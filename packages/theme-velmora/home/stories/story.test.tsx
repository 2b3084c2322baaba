/*
 * Plays stories as a shopper would: a ring is clicked, the player opens, and touches, keys or
 * passing time lead on, while the header tells which story is current. Fake timers move the clock,
 * and two mocked device settings can make a story stand still. The tables at the end call
 * touchKind and ringTitle directly, without drawing.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react';
import {expect, onTestFinished, test, vi} from 'vitest';
import {heard} from '#/commerce/cart-changes/testing';
import type {AnyRecord} from '#/corvana-core/types';
import {deviceStore} from '#/platform/storage';
import {draw, labelled, openHomeShop, settle, tracked} from '../testing';
import {ringTitle, touchKind} from './stories';
// Loaded here, so that no test waits for it.
import './player.later';

/**
 * Hoisted because vi.mock is moved above the imports and its factories need this object. The
 * mocked hooks read its fields at every call, so a test can switch them without mocking again.
 */
const device = vi.hoisted(() => ({isCalm: false, isReadOut: false}));
vi.mock('#/platform/motion', async (load) => ({...(await load<object>()), useReducedMotion: () => device.isCalm}));
vi.mock('#/platform/reader', async (load) => ({...(await load<object>()), useScreenReader: () => device.isReadOut}));

/** Else a story is over after five seconds, and on a busy machine its products may come later. */
function standStill(reason: keyof typeof device = 'isCalm') {
  device[reason] = true;
  // The object is shared by the tests, so the field is set back even when a test fails.
  onTestFinished(() => {
    device[reason] = false;
  });
}

const shop = await openHomeShop();

/**
 * The title also serves as clientId and pageId, so one letter identifies a story throughout.
 * Products sit two levels down, where storiesOf looks for them.
 */
const story = (title: string, more: AnyRecord = {}, products: number[] = []) => ({
  clientId: title,
  attributes: labelled(title, {story_Title: title, corvanaAction: {action: 'OPEN_INAPP_PAGE', pageId: title}, ...more}),
  innerBlocks: [{name: 'list', innerBlocks: products.map((product_id) => ({name: 'entry', attributes: {product_id}}))}],
});

async function play(stories: ReturnType<typeof story>[], first: string) {
  await draw('theme-velmora/story', {story_time: '5'}, stories);
  fireEvent.click(screen.getByTestId(first));
  await screen.findByTestId('story-header');
  await settle();
}

const playing = () => screen.getByTestId('story-header').textContent;
/**
 * The label is preferred to the text because it also says whether a story was seen.
 */
const rings = () => screen.getAllByTestId(/^[ABC]$/).map((ring) => ring.getAttribute('aria-label') ?? ring.textContent);
const skip = (milliseconds: number) => act(() => vi.advanceTimersByTimeAsync(milliseconds));

/**
 * Begins a touch and returns the function that ends it, so that time can pass in between. Calling
 * both at once is a tap; the finger does not travel.
 */
function touch(half: string) {
  const area = screen.getByLabelText(half);
  const finger = {identifier: 1, target: area, pageX: 10, pageY: 300};
  fireEvent.touchStart(area, {touches: [finger], changedTouches: [finger]});
  return () => fireEvent.touchEnd(area, {touches: [], changedTouches: [finger]});
}

test('taps and time lead through the stories; afterwards the seen ones stand last', async () => {
  // A value that is not valid JSON has to count as no stories seen: at the end the device holds
  // just A and B.
  await deviceStore.set('storyIds', '{broken');
  // With shouldAdvanceTime the faked clock also runs on with real time, so that what waits on a
  // timer is not stuck between the skips.
  vi.useFakeTimers({toFake: ['setTimeout', 'clearTimeout', 'Date'], shouldAdvanceTime: true});
  onTestFinished(() => void vi.useRealTimers());
  await play([story('A'), story('B'), story('C')], 'A');
  // There is nothing before the first story, so it stays.
  touch('Previous story')();
  expect(playing()).toBe('A');
  touch('Next story')();
  expect(playing()).toBe('B');

  const letGo = touch('Next story');
  // Longer than the five seconds of a story, so B would be over if the touch did not hold it. It
  // is also too long for a tap, so letting go does not move on either.
  await skip(6000);
  letGo();
  expect(playing()).toBe('B');
  fireEvent.click(screen.getAllByLabelText('Close').at(-1)!);
  await waitFor(() => expect(rings()).toEqual(['C', 'A, seen', 'B, seen']));
  expect(await deviceStore.get('storyIds')).toBe('["A","B"]');

  await skip(1000);
  fireEvent.click(screen.getByTestId('A'));
  await settle();
  await skip(5000);
  expect(playing()).toBe('B');
  // The row now reads C, A, B. B is therefore the last story, and once its five seconds are over
  // the player closes, with one second more for its way out.
  await skip(5000);
  await skip(1000);
  expect(screen.queryByTestId('story-header')).toBeNull();
});

test.each(['isCalm', 'isReadOut'] as const)('on a device that %s, a story stands until it is tapped', async (reason) => {
  standStill(reason);
  vi.useFakeTimers({toFake: ['setTimeout', 'clearTimeout', 'Date'], shouldAdvanceTime: true});
  onTestFinished(() => void vi.useRealTimers());
  await play([story('A'), story('B')], 'A');
  // Enough time for four stories of five seconds, had the clock been running.
  await skip(20_000);
  expect(playing()).toBe('A');
  touch('Next story')();
  expect(playing()).toBe('B');
});

test('a story stands while the Tab key is at one of its controls, and "Next story" can be pressed by key', async () => {
  vi.useFakeTimers({toFake: ['setTimeout', 'clearTimeout', 'Date'], shouldAdvanceTime: true});
  onTestFinished(() => void vi.useRealTimers());
  await play([story('A'), story('B'), story('C')], 'A');
  const next = screen.getByLabelText('Next story');
  fireEvent.keyDown(document.body, {key: 'Tab'});
  act(() => next.focus());
  await skip(20_000);
  expect(playing()).toBe('A');
  // The key moves on although the focus still holds the story; only after the blur below do five
  // seconds lead from B to C.
  fireEvent.keyDown(next, {key: 'Enter'});
  expect(playing()).toBe('B');
  act(() => next.blur());
  await skip(5000);
  expect(playing()).toBe('C');
});

test.each([
  ['1', ['A']],
  ['0', []],
])('a press on the header of a story with swipe_up %s opens %j', async (swipe_up, pages) => {
  standStill();
  await play([story('A', {swipe_up})], 'A');
  fireEvent.click(screen.getByTestId('story-header'));
  // The view is tracked for both values of swipe_up, whereas the page opens for '1' alone.
  expect(await tracked('view_promotion')).toMatchObject([{creative_name: 'A', promotion_id: 'Block'}]);
  expect(heard.opened.map(({pageId}) => pageId)).toEqual(pages);
});

test('a product that fails or is gone leaves the other cards standing', async () => {
  standStill();
  // The products are asked for one by one, so the failure meets 1001. The shop has no 9999, which
  // leaves two cards: 1008 with a price and an earlier one, and 1018 with a price only.
  shop.answer('GetProductPrice', {status: 500});
  await play([story('A', {}, [1001, 9999, 1008, 1018])], 'A');
  const cards = await screen.findAllByRole('button', {name: /View Details/});
  expect(cards.map(({textContent}) => textContent?.match(/₹\d+/g))).toEqual([['₹124', '₹249'], ['₹149']]);
  fireEvent.click(cards[1]!);
  expect(await tracked('select_promotion')).toMatchObject([{type: 'view_product'}]);
  expect(heard.opened).toMatchObject([{params: {productId: 'gid://shopify/Product/1018'}}]);
});

// The rows stand at the limits: 499 ms is still short and 500 a hold, whatever the travel, and 51
// is the first whole step that makes a swipe.
test.each([
  [499, 0, 'tap'],
  [499, -51, 'up'],
  [20, 51, 'down'],
  [500, -200, 'hold'],
])('a touch of %i ms that travels %i is a %s', (milliseconds, travel, kind) => {
  expect(touchKind(milliseconds, travel)).toBe(kind);
});

// At '4' ten characters are kept and at '6' eight. Without a number the title is cut by words
// instead.
test.each([
  ['4', 'Housetrained', 'Housetrain...'],
  ['6', 'Housetraining', 'Housetra...'],
  [undefined, 'A day at home', 'A day...'],
  ['5', 'A day at home', 'A day at home'],
])('with story_number %s, "%s" reads "%s"', (story_number, title, shown) => {
  expect(ringTitle(title, {story_number})).toBe(shown);
});
