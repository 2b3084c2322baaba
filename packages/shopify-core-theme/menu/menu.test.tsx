/*
 * Renders both menu designs through DrawerMenuBlock and checks the text shown, the actions sent
 * and the clicks reported. The filter and the event listener are registered once for the whole
 * run; each test sets `design` before it renders, and the filter reads it at that moment.
 */
import {act, fireEvent, render, screen} from '@testing-library/react';
import {beforeEach, expect, test, vi} from 'vitest';
import {onEvent} from '#/corvana-core/hooks/events';
import {addFilter} from '#/corvana-core/hooks/hooks';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {createPageStateStore, PageStateProvider} from '#/corvana-core/state/page-state';
import {DrawerMenuBlock} from './drawer-menu';

/**
 * vi.mock is moved above the imports, so its factory can only use a value that is hoisted too.
 * Being an object, it lets a test change isOpen later.
 */
const drawer = vi.hoisted(() => ({isOpen: false}));
vi.mock('#/platform/navigation', async (original) => ({...(await original<object>()), useIsDrawerOpen: () => drawer.isOpen}));

let design: string;
addFilter('nav-menu-type', 'test', () => design);
const reported = vi.fn();
onEvent('drawerCategoryClick', ({title}) => reported(title));
const onAction = vi.fn();

/**
 * Writing to frozen params would throw, so the title and label expected in the sent action have to
 * go onto a copy.
 */
const shelf = (title: string, nodes?: object[]) => ({
  title,
  nodes,
  action: {type: 'OPEN_COLLECTION', params: Object.freeze({handle: title})},
});
const page = (title: string, id: string, hideFor?: string) => ({
  title,
  hideFor,
  action: {type: 'OPEN_IN_APP_PAGE', params: {id}},
});
/**
 * Dogs, Food and Dry make three levels, one more than the collapsible design shows.
 */
const items = {
  blocks: [
    {data: [shelf('Dogs', [shelf('Food', [shelf('Dry')])]), page('Home', 'home', 'user'), page('Orders', 'OrderList', 'guest')]},
  ],
};

function draw(type: string) {
  design = type;
  render(<DrawerMenuBlock attributes={{items}} onAction={onAction} />);
}

/**
 * textContent joins the rows without a gap: 'DogsFood' stands for the two rows Dogs and Food.
 */
const shown = () => document.body.textContent;
const tapRow = (name: string) => fireEvent.click(screen.getByRole('button', {name}));
const sent = () => onAction.mock.calls.map(([action]) => action);
const CLOSE = {action: 'TOGGLE_DRAWER'};

// An empty user makes each test start as a guest.
beforeEach(() => {
  vi.clearAllMocks();
  appStorageApi().setState({user: {}});
});

// Food has a child, yet a tap on its title runs its own action instead of leading down. Home and
// Orders both show, since hideFor does not count in this design.
test("nested: a group's row leads down, its title to its own page, and the menu is back at the top", () => {
  draw('type-1');
  tapRow('Dogs');
  expect([shown(), sent()]).toEqual(['DogsFood', []]);
  fireEvent.click(screen.getByText('Food'));
  expect(sent()).toEqual([{type: 'OPEN_COLLECTION', params: {handle: 'Food', title: 'Food', label: 'Food'}}, CLOSE]);
  expect([shown(), reported.mock.calls]).toEqual(['DogsHomeOrders', []]);
});

// A design name that is not known falls back to the nested menu.
test.each([
  ['Home', {action: 'OPEN_HOME', params: {replacePage: true}}],
  ['Orders', {action: 'OPEN_INAPP_PAGE', pageId: 'OrderList', params: {id: 'OrderList', title: 'Orders', label: 'Orders'}}],
])('the entry %s opens its own page', (title, action) => {
  draw('another design');
  tapRow(title);
  expect(sent()).toEqual([action, CLOSE]);
});

// The guest sees Home and not Orders. The token swaps the two, while Food stays visible below the
// open Dogs.
test('collapsible: a group opens in place and stays open; entries follow the sign-in', () => {
  draw('collapsible');
  expect(shown()).toBe('DogsHome');
  tapRow('Dogs');
  tapRow('Food');
  expect([sent(), reported.mock.calls]).toMatchObject([[{params: {handle: 'Food'}}, CLOSE], [['Food']]]);
  act(() => appStorageApi().setState({user: {accessToken: 'token'}}));
  expect(shown()).toBe('DogsFoodOrders');
});

test.each(['type-1', 'collapsible'])('%s: a menu that could not be read is asked for again when the drawer opens', (type) => {
  design = type;
  drawer.isOpen = false;
  // Both renders share this store, so the error set here is still there when the drawer opens.
  const page = createPageStateStore({})();
  page.getState().setBlockDataError(new Error('no network'));
  const menu = () => (
    <PageStateProvider createStore={() => page}>
      <DrawerMenuBlock attributes={{}} onAction={onAction} />
    </PageStateProvider>
  );
  const {rerender} = render(menu());
  expect(page.getState().refreshInAppPage).toBeUndefined();
  // Changing the flag does not cause a render by itself, so the menu is rendered again by hand.
  drawer.isOpen = true;
  rerender(menu());
  expect(page.getState().refreshInAppPage).toBeDefined();
});
