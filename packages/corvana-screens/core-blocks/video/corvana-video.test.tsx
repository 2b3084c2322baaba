/*
 * Checks when the video plays or pauses: by its place in a list, by a flag from its parent, by the
 * screen in front and by its buttons, and then how high it is drawn. The browser's play and pause
 * are replaced by shared mocks, and lastOrder reads from them which was called last.
 */
import {act, fireEvent, render, screen} from '@testing-library/react';
import {beforeEach, expect, test, vi} from 'vitest';
import type {BlockViewProps} from '#/corvana-core/types';
import {createStackNavigator, NavigationContainer, navigationRef, push} from '#/platform/navigation';
import {pause} from '#/platform/time';
import {type ViewableBlock, ViewableItemContext} from '../../blocks/viewable-blocks';
import {block, drawPage} from '../test-page';
import {CorvanaVideo} from './corvana-video';

const url = 'https://shop.example/wand.mp4';
/**
 * The real play returns a promise, so the mock does too.
 */
const player = {play: vi.fn(async () => {}), pause: vi.fn()};

beforeEach(() => {
  // The mocks live as long as the module, so calls from an earlier test would otherwise decide the
  // next one's last order.
  for (const method of [player.play, player.pause]) method.mockClear();
  Object.assign(HTMLMediaElement.prototype, player);
});

const lastOrder = () => {
  // Vitest numbers calls across all mocks, so the two are comparable: play at 4 and pause at 7
  // means "pauses". A method never called counts as 0, so "pauses" is also the answer when neither
  // was called.
  const [played, paused] = [player.play, player.pause].map(({mock}) => mock.invocationCallOrder.at(-1) ?? 0);
  return played! > paused! ? 'plays' : 'pauses';
};

const props = (attributes: object) => ({attributes, clientId: 'clip', onAction: async () => {}}) as unknown as BlockViewProps;
/**
 * The id "clip" matches the clientId in props, so seen('other', 'clip') puts the video in view and
 * seen('other') does not.
 */
const seen = (...ids: string[]): ViewableBlock[] => ids.map((clientId, index) => ({item: {name: 'x', clientId}, index}));

test('plays exactly while it is seen in its list', () => {
  const drawn = (items: ViewableBlock[]) => (
    <ViewableItemContext value={items}>
      <CorvanaVideo {...props({url, playOnVisibility: true})} />
    </ViewableItemContext>
  );
  const {rerender} = render(drawn(seen('other')));
  expect(lastOrder()).toBe('pauses');
  rerender(drawn(seen('other', 'clip')));
  expect(lastOrder()).toBe('plays');
  rerender(drawn(seen('other')));
  expect(lastOrder()).toBe('pauses');
});

test('whoever draws it can tell whether it is seen', () => {
  // No viewable list surrounds the video here, so isInView alone decides.
  const attributes = {url, playOnVisibility: true, bypassContext: true};
  const {rerender} = render(<CorvanaVideo {...props({...attributes, isInView: false})} />);
  expect(lastOrder()).toBe('pauses');
  rerender(<CorvanaVideo {...props({...attributes, isInView: true})} />);
  expect(lastOrder()).toBe('plays');
});

// The three orders are taken at first sight, with another screen on top, and after going back. A
// video that starts paused must not begin to play on return.
test.each([
  [{}, ['plays', 'pauses', 'plays']],
  [{paused: true}, ['pauses', 'pauses', 'pauses']],
])('%j: plays while its screen is in front', async (attributes, orders) => {
  const Stack = createStackNavigator();
  // Waiting inside act lets the navigation and the effects it sets off finish before the order is
  // read.
  const settle = () => act(() => pause(30));
  render(
    <NavigationContainer>
      <Stack.Navigator>
        <Stack.Screen name="Video">{() => <CorvanaVideo {...props({url, ...attributes})} />}</Stack.Screen>
        <Stack.Screen name="Next">{() => null}</Stack.Screen>
      </Stack.Navigator>
    </NavigationContainer>,
  );
  await settle();
  const seenOrders = [lastOrder()];
  act(() => push('Next'));
  await settle();
  seenOrders.push(lastOrder());
  act(() => navigationRef.goBack());
  await settle();
  seenOrders.push(lastOrder());
  expect(seenOrders).toEqual(orders);
});

test('its buttons play, pause and mute', () => {
  // Starting paused makes the Play button show first; after a press its place is taken by Pause.
  drawPage([block('video', {url, controls: true, paused: true})]);
  fireEvent.click(screen.getByLabelText('Play'));
  expect(lastOrder()).toBe('plays');
  fireEvent.click(screen.getByLabelText('Pause'));
  expect(lastOrder()).toBe('pauses');
  fireEvent.click(screen.getByLabelText('Sound off'));
  expect(document.querySelector('video')?.muted).toBe(true);
});

/**
 * At a width of 390 this shape gives 390 × 1000 / 1950 = 200, which differs from the 220 used
 * without a size.
 */
const meta = {width: 1950, height: 1000};
// In the last row the stored dimensions set the height of "300" aside, and the result is the same
// 220 as without a size.
test.each([
  ['without a size', {}, 220],
  ['in the shape of its video', {video: {url, meta}}, 200],
  ['as high as the page says', {video: {url, meta}, height: '300'}, 300],
  ['when the editor stores dimensions', {height: '300', dimensions: {width: 1}}, 220],
])('its height %s', (_, attributes, height) => {
  drawPage([block('video', {url, ...attributes})]);
  const frame = screen.getByTestId(`vid_view_${url}`).parentElement as HTMLElement;
  expect(getComputedStyle(frame).height).toBe(`${height}px`);
});
