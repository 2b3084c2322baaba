/*
 * Renders the swipers and checks which page is seen, how high banners stand and what a press sets
 * off. The carousel's moving part is mocked away, so the page in view can be read from the one
 * picture button on the screen. Tests of the delayed jump run on fake timers, which have to be
 * installed before rendering so that the timeout is created on them. The last test gathers
 * analytics reports and events in one list, which lets it check their order too.
 */
import {act, fireEvent, render, screen} from '@testing-library/react';
import {afterEach, expect, test, vi} from 'vitest';
import {analytics} from '#/corvana-core/analytics/analytics';
import {onEvent} from '#/corvana-core/hooks/events';
import {sizeOf} from '#/corvana-screens/core-blocks/test-page';
import {windowSize} from '#/platform/device';
import {AnySwiper, ImageSwiper} from './image-swipers';
import {NewSwiper} from './new-swiper';

// Where pages cannot move, the carousel draws the one that is seen.
vi.mock('#/platform/later', () => ({laterView: (_: unknown, {standIn}: {standIn?: unknown} = {}) => standIn}));
// Puts the real clock back even when a test fails half way, so that fake timers do not leak into
// the next one.
afterEach(() => void vi.useRealTimers());

const imageList = ['One', 'Two', 'Three'].map((title) => ({uri: `https://shop.example/${title}.png`, title}));
/**
 * `getByRole` throws on more than one match, so each call also proves that a single page is drawn.
 */
const page = () => screen.getByRole('button', {name: /One|Two|Three|Picture/});
const seen = () => page().getAttribute('aria-label');

// '3' becomes page 2, the third picture. 0 becomes -1 and sets no timer. 9 becomes page 8, past
// the end of three pictures, and the first is still expected. With `goToIndexNeeded` false the
// jump goes to page 0 whatever the index.
test.each([
  [{index: '3'}, 'Three'],
  [{index: 0}, 'One'],
  [{index: 9}, 'One'],
  [{index: 3, goToIndexNeeded: false}, 'One'],
])('the product swiper opens with %j at %s', (attributes, title) => {
  vi.useFakeTimers();
  render(<NewSwiper attributes={{imageList, ...attributes}} />);
  expect(seen()).toBe('One');
  act(() => vi.advanceTimersByTime(500));
  expect(seen()).toBe(title);
});

test('only its newest jump counts, and a press tells the page', () => {
  vi.useFakeTimers();
  const onAction = vi.fn();
  const attributes = {imageList, corvanaAction: {action: 'ZOOM', params: {pageId: 'viewer'}}};
  const {rerender} = render(<NewSwiper attributes={{...attributes, index: 3}} onAction={onAction} />);
  // The first jump has 200 ms left when the new index cancels it.
  act(() => vi.advanceTimersByTime(300));
  rerender(<NewSwiper attributes={{...attributes, index: 2}} onAction={onAction} />);
  // Now 600 ms have passed since the first render, so the first jump would have shown by now. The
  // second has waited only 300 and needs 200 more.
  act(() => vi.advanceTimersByTime(300));
  expect(seen()).toBe('One');
  act(() => vi.advanceTimersByTime(200));
  fireEvent.click(page());
  expect(onAction.mock.calls).toEqual([[{action: 'ZOOM', params: {pageId: 'viewer', indexImage: 1}}]]);
});

test("the plain swiper turns to its index and by its buttons, and shows the pictures' own captions", () => {
  // The list is given as an object keyed 0, 1 and 2 in place of an array, to show that this form
  // is read as well.
  const attributes = {imageList: {...imageList}, showsButtons: true, title: 'Never shown'};
  const {rerender} = render(<ImageSwiper attributes={{...attributes, index: 0}} />);
  rerender(<ImageSwiper attributes={{...attributes, index: 2}} />);
  expect(document.body.textContent).toBe('Three');
  // The step on from the last page comes round to the first.
  fireEvent.click(screen.getByRole('button', {name: 'Next'}));
  expect(document.body.textContent).toBe('One');
});

// Without a height of its own, a banner of 1000 by 500 stands half as high as the window is wide.
// A height given as a string counts as a number.
test.each([
  [{width: 1000, height: 500}, undefined, windowSize().width / 2],
  [undefined, '250', 250],
])('banners of %j with a height of %j', (dimensions, customImageHeight, height) => {
  render(
    <AnySwiper clientId="banners" attributes={{imageList: imageList.map((one) => ({...one, dimensions})), customImageHeight}} />,
  );
  expect(sizeOf('banners')[1]).toBe(height);
});

test('a banner is reported without its secrets, then runs its action; one without an action is not reported', () => {
  const happened: unknown[][] = [];
  vi.spyOn(analytics, 'track').mockImplementation((...report) => void happened.push(report));
  onEvent('bannerClick', (event) => happened.push(['banner', event]));
  const corvanaAction = {action: 'LOGIN_USER', title: 'Welcome', params: {password: 'hush'}};
  const banner = {
    ...imageList[0],
    id: 4,
    corvanaAction,
    attributes: {__corvana_analytics: {resourceId: '4', blockLabel: 'Hero'}},
  };
  const props = {clientId: 'top', onAction: vi.fn(), onPress: vi.fn()};
  const {rerender} = render(<AnySwiper {...props} attributes={{imageList: [banner]}} />);
  fireEvent.click(page());
  rerender(<AnySwiper {...props} attributes={{imageList: [imageList[0]]}} />);
  fireEvent.click(page());

  // `toMatchObject` fixes the number of reports and their order but lets objects carry further
  // fields. A leaked password would therefore pass here, which is why the whole list is searched
  // for it next.
  expect(happened).toMatchObject([
    [
      'corvana_block_click',
      {blockId: 'top', blockLabel: 'Hero', resourceId: '4', resourceUrl: banner.uri},
      {blockClientId: 'top'},
    ],
    ['banner', {bannerName: 'Welcome'}],
  ]);
  expect(JSON.stringify(happened)).not.toContain('hush');
  // The handler still receives the action whole, password included; only the reports go without
  // it. The banner without an action ends in `onPress`, once.
  expect([props.onAction.mock.calls, props.onPress.mock.calls.length]).toEqual([[[corvanaAction]], 1]);
});
