/*
 * Draws the tab bar as a page block and follows a choice through to what it leaves behind: the
 * page shown, the two device keys, the tracked events and the marketing profile. Each drawing test
 * sets up the device first, since the block reads it on appearing. The last table checks the width
 * arithmetic without drawing.
 */
import {fireEvent, screen, waitFor} from '@testing-library/react';
import {expect, test} from 'vitest';
import {BlocksView} from '#/corvana-screens/blocks/blocks-view';
import {sdkCalls} from '#/platform/sdk';
import {deviceStore} from '#/platform/storage';
import {setSettings} from '../../settings/settings';
import {draw, labelled, openHomeShop, settle, tracked} from '../testing';
import {tabWidth} from './tabs';

await openHomeShop();

const QUESTION = 'Who are you shopping for today?';
/**
 * The pets need a picture, as the picker disables a tab without one and the click on "Cats" would
 * do nothing. Label and page id are the same word, so the text "Page Cats" tells which tab is
 * open.
 */
const tabs = ['All', 'Dogs', 'Cats'].map((label) => ({
  attributes: labelled(label, {pageId: label, ...(label === 'All' ? {isAll: true} : {image: {url: 'https://x.example/a.svg'}})}),
}));
const drawTabs = () => draw('velmora/tab-bar', {}, tabs);
const kept = () => Promise.all([deviceStore.get('selected_tab'), deviceStore.get('is_category_selected')]);
const profiles = () => sdkCalls('clevertap').map(({args}) => args[0]);

test('a new shopper is asked once, and the answer holds at the next start', async () => {
  const first = await drawTabs();
  await screen.findByText(QUESTION);
  // Nothing is stored yet, so the reporter reads null, which equals its starting value, and stays
  // silent although "All" is already drawn.
  expect(await tracked('Screen View')).toEqual([]);
  fireEvent.click(screen.getByTestId('pet-picker-Cats'));
  await screen.findByText('Page Cats');
  await waitFor(async () => expect(await kept()).toEqual(['Cats', 'true']));
  expect(profiles()).toEqual([{'Pet Breed': 'Cat'}]);
  expect(await tracked('select_promotion')).toEqual([
    {creative_name: 'Block', creative_slot: 'Block', promotion_id: 'Cats', promotion_name: 'Cats'},
  ]);
  const view = {pageName: 'Home page', subPageName: 'Cats'};
  // The reporter looks at the device at most once in 2000 ms and has already looked while the
  // question was open. The usual wait of one second could therefore end too early.
  await waitFor(async () => expect(await tracked('Screen View')).toEqual([view]), {timeout: 4000});

  first.unmount();
  await drawTabs();
  await screen.findByText('Page Cats');
  expect(screen.queryByText(QUESTION)).toBeNull();
  // The second drawing has a new reporter, which remembers no visits, so the same tab is reported
  // again.
  expect(await tracked('Screen View')).toEqual([view, view]);
});

test('a tab that the shop renames while it is open stays open', async () => {
  await Promise.all([deviceStore.set('selected_tab', 'Dogs'), deviceStore.set('is_category_selected', 'true')]);
  const {rerender} = await drawTabs();
  await screen.findByText('Page Dogs');
  // The label changes but the page id stays. The title "Dogs" now matches no tab, and `tabNamed`
  // has to find the tab by its open page; otherwise it would give "All".
  const innerBlocks = tabs.map(({attributes}) => {
    const label = attributes.label === 'Dogs' ? 'Dogs & puppies' : attributes.label;
    return {name: 'velmora/tab-item', attributes: {...attributes, label}};
  });
  rerender(<BlocksView inAppPage={{blocks: [{name: 'velmora/tab-bar', clientId: 'velmora/tab-bar', innerBlocks}]}} />);
  await settle();
  screen.getByText('Dogs & puppies');
  screen.getByText('Page Dogs');
});

test.each([
  ['1', 'true'],
  ['0', null],
])('closing the question chooses "All"; with closePopUpTabBar %s the mark is %s', async (closePopUpTabBar, mark) => {
  // Comes before the drawing because the hook reads this setting once, on its first render.
  setSettings({closePopUpTabBar});
  await deviceStore.set('selected_tab', 'Dogs');
  await drawTabs();
  fireEvent.click((await screen.findAllByLabelText('Close')).at(-1)!);
  await screen.findByText('Page All');
  await waitFor(async () => expect(await kept()).toEqual(['All', mark]));
  expect(await tracked('select_promotion')).toMatchObject([{promotion_id: 'All', type: 'close'}]);
});

test('a stored tab that the page no longer has gives the first one', async () => {
  await deviceStore.set('selected_tab', 'Birds');
  await drawTabs();
  await screen.findByText('Page All');
});

test.each([
  [undefined, [40, 364 / 3]],
  ['', [108, 108]],
])('with tabBarWidth %j the tabs are %j wide', (tabBarWidth, widths) => {
  // A window of 360 leaves 360 - 24 - 4 * 3 = 324. By default "All" takes 40 and a pet (324 + 40)
  // / 3; with the width switched off every tab gets 324 / 3 = 108.
  expect([true, false].map((isAll) => tabWidth({isAll}, 3, tabBarWidth, 360))).toEqual(widths);
});
