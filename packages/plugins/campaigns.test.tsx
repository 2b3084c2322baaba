/*
 * Draws the campaign blocks with their plugins started and follows what the shopper sees over
 * several visits. Each visit clears the screen, starts the plugin with its settings and draws the
 * block anew, while the device's storage lives on, so that closed pop-ups and slides are
 * remembered. Cases that must not affect one another therefore use different content keys.
 */
import {act, cleanup, fireEvent, render, screen, waitFor} from '@testing-library/react';
import type {ReactNode} from 'react';
import {expect, test, vi} from 'vitest';
import {listed, quietMoment} from '#/commerce/cart-changes/testing';
import {dispatched, drawBlocks, openListShop, testPage} from '#/commerce/product-lists/testing';
import type {AnyRecord} from '#/corvana-core/types';
import {BlocksView} from '#/corvana-screens/blocks/blocks-view';
import {createStackNavigator, NavigationContainer, navigationRef, push} from '#/platform/navigation';
import {deviceStore} from '#/platform/storage';
import {tap} from './test-page';
import {startPlugins} from './testing';

// All slides are drawn at once, so that a test can find and count them without swiping.
vi.mock('#/platform/carousel', () => ({
  Carousel: ({items, draw}: {items: {id: string}[]; draw(item: unknown): ReactNode}) =>
    items.map((item) => <div key={item.id}>{draw(item)}</div>),
}));

const shop = await openListShop();
const openDeals = {action: 'OPEN_COLLECTION', title: 'Deals'};
const corvanaAction = {corvanaAction: openDeals};

/** The page is opened anew, with the plugin set so. */
async function visit(id: string, settings: AnyRecord) {
  cleanup();
  await startPlugins({[id]: settings});
  drawBlocks([{name: `corvana/${id}`}]);
  await act(quietMoment);
}

async function popUpShows(settings: AnyRecord): Promise<boolean> {
  await visit('in-app-notification-modal', settings);
  return screen.queryByText('Remind Me Later') !== null;
}

// The list holds what the visits after the press show: with a remindCount of 2, two visits pass
// without the pop-up and the third has it again. The count may be text or a number, and without
// one the next visit shows it. Close lasts, even without a content key.
test.each<[AnyRecord, string, boolean[]]>([
  [{contentKey: 'later', remindCount: '2'}, 'Remind Me Later', [false, false, true, true]],
  [{contentKey: 'soon'}, 'Remind Me Later', [true]],
  [{contentKey: 'bought', remindCount: 2, corvanaAction}, 'Buy Now', [true]],
  [{contentKey: 'closed'}, 'Close', [false, false]],
  [{}, 'Close', [false]],
])('the pop-up %j after "%s" shows at the next visits: %j', async (settings, name, visits) => {
  expect(await popUpShows(settings)).toBe(true);
  fireEvent.click(screen.getByRole('button', {name}));
  await act(quietMoment);
  expect(dispatched).toEqual(name === 'Buy Now' ? [openDeals] : []);
  // One after another, since each visit moves the count on.
  for (const shows of visits) expect(await popUpShows(settings)).toBe(shows);
});

test('a home page that is built below another one counts as a visit, and shows its pop-up, once it is in front', async () => {
  await startPlugins({'in-app-notification-modal': {contentKey: 'covered'}});
  const Stack = createStackNavigator();
  const home = () => <BlocksView inAppPage={{blocks: [{name: 'corvana/in-app-notification-modal'}]}} onAction={async () => {}} />;
  const routes = [{name: 'Home'}, {name: 'Cart'}];
  render(
    <NavigationContainer initialState={{index: 1, routes}}>
      <Stack.Navigator>
        <Stack.Screen name="Home">{home}</Stack.Screen>
        <Stack.Screen name="Cart">{() => null}</Stack.Screen>
      </Stack.Navigator>
    </NavigationContainer>,
    testPage(),
  );
  await act(quietMoment);
  // Home lies under Cart, and has neither shown its pop-up nor written a count of visits.
  expect([screen.queryByText('Remind Me Later'), await deviceStore.get('reloadscovered')]).toEqual([null, null]);
  act(() => navigationRef.goBack());
  fireEvent.click(await screen.findByText('Remind Me Later'));
  await waitFor(() => expect(screen.queryByText('Remind Me Later')).toBeNull());
  // Covering Home and coming back leaves the pop-up closed and the shopper's answer stored as it
  // was.
  act(() => push('Cart'));
  act(() => navigationRef.goBack());
  await act(quietMoment);
  expect([screen.queryByText('Remind Me Later'), await deviceStore.get('userActioncovered')]).toEqual([null, 'remindLater']);
});

test('a pop-up that is switched off does not show', async () => {
  expect(await popUpShows({contentKey: 'off', deActivateModal: true})).toBe(false);
});

test('closed slides come back until enough were closed; new content begins anew', async () => {
  const sliderList = ['a', 'b', 'c'].map((id) => ({id, sliderTitle: `Slide ${id}`, corvanaAction}));
  // Three closings are enough here, counted over the visits: two in the first and one in the
  // second.
  const open = (contentKey: string) => visit('sticky-slider', {contentKey, reloadCount: 3, sliderList});
  const shown = () => screen.queryAllByText(/^Slide/).map(({textContent}) => textContent);
  const closeFirst = () => fireEvent.click(screen.getAllByLabelText('Close message')[0]!);
  await open('spring');
  closeFirst();
  closeFirst();
  expect(shown()).toEqual(['Slide c']);
  await tap('BUTTON');
  expect(dispatched).toEqual([openDeals]);

  await open('spring');
  expect(shown()).toHaveLength(3);
  closeFirst();
  // The third closing also takes away the two slides that were still open.
  await waitFor(() => expect(shown()).toEqual([]));
  await open('spring');
  expect(shown()).toEqual([]);
  await open('summer');
  expect(shown()).toHaveLength(3);
});

test('the floating button keeps to its corner and runs its action', async () => {
  await visit('home-float-button', {
    button_position: 'topLeft',
    verticalMargin: 0,
    image: {url: `${shop.address}/a.png`},
    corvanaAction,
  });
  const button = screen.getByLabelText('Deals');
  // The margin of 0 is kept and not taken for a missing one; the settings name no side margin, and
  // the button gets 20.
  expect(getComputedStyle(button)).toMatchObject({top: '0px', left: '20px'});
  fireEvent.click(button);
  expect(dispatched).toEqual([openDeals]);
});

test('a picture gets a dot for each product that the store knows', async () => {
  await startPlugins({'curated-combinations': {}});
  const dot = (product_gid: string, attributes: AnyRecord) => ({name: 'dot', attributes: {product_gid, ...attributes}});
  const innerBlocks = [
    dot(listed(shop, 'tug-rope').product.node.id, {heading: 'Rope', content: 'For pulling', anchor_x: '120', anchor_y: 36.8}),
    dot('gid://shopify/Product/1', {heading: 'Gone'}),
  ];
  drawBlocks([{name: 'curated-combinations/curated-combinations', attributes: {corvanaAction: openDeals}, innerBlocks}]);
  const rope = await screen.findByLabelText('Rope');
  // The text 120 is read as a number, and 36.8 loses its fraction. The product that the store does
  // not know leaves no dot.
  expect([rope.style.left, rope.style.top, screen.queryByLabelText('Gone')]).toEqual(['120px', '36px', null]);
  fireEvent.click(rope);
  await screen.findByText('For pulling');
  // The dot opens its own text and does not set off the action of the picture beneath it.
  expect(dispatched).toEqual([]);
});
