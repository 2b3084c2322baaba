/*
 * Draws the kit's page blocks and checks what the shopper sees, what lands in the form state and
 * which actions are sent. Two helpers serve the tab tests: `tab` makes an item whose page reads
 * "In" and its title, and `tabNames` reads the captions from the bar, where they stand in
 * capitals.
 */
import {act, screen} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {registerBlockTypes} from '#/corvana-core/plugins/blocks';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import type {AnyRecord, BlockViewProps} from '#/corvana-core/types';
import {registerPage, textBlock} from '#/corvana-screens/page/test-shop';
import {typeKeys} from '#/corvana-ui/fields/test-form';
import {CorvanaText} from '../primitives/corvana-text';
import {draw, drawPage, openKitPages, shownText, tap} from '../test-page';
import * as kit from './components';

await openKitPages();

const tabNames = () => screen.getAllByRole('tab').map((tab) => tab.textContent);
const tab = (title: string, __visibility?: (user: unknown) => boolean) => ({
  name: 'corvana/tab-item',
  attributes: {title, __visibility},
  innerBlocks: [textBlock(`In ${title}`)],
});

test('a tab for customers goes at the sign-out, and the first one takes over', async () => {
  appStorageApi().setState({user: {accessToken: 'token'}} as AnyRecord);
  // `Boolean` as visibility is true for a user object and false for undefined, so Orders needs a
  // customer. Never has no function and so no tab.
  const innerBlocks = [tab('Shop', () => true), tab('Never'), tab('Orders', Boolean)];
  await drawPage({View: kit.CorvanaTab, props: {innerBlocks}});
  await tap('ORDERS');
  expect([tabNames(), screen.getByRole('tab', {selected: true}).textContent]).toEqual([['SHOP', 'ORDERS'], 'ORDERS']);
  // Orders stands at index 1. Without the user one tab is left, so the index falls back to 0.
  act(() => appStorageApi().setState({user: null}));
  expect([tabNames(), screen.getByRole('tab', {selected: true}).textContent]).toEqual([['SHOP'], 'SHOP']);
  await screen.findByText('In Shop');
});

const ActionText = ({attributes}: BlockViewProps) => <CorvanaText>{JSON.stringify(attributes.action)}</CorvanaText>;

test("a data tab has a page of its own, and its item's values never run as templates", async () => {
  registerBlockTypes([{name: 'corvana/actionBlock', View: ActionText}]);
  // Evaluated as a template, the id would turn into 2; the text below expects it unchanged. It
  // replaces the 0 of `dataAction`, while `sort` stays.
  const props = {innerBlocks: [tab('Shop', () => true)], data: [{title: 'Toys', action: {params: {id: '{{1 + 1}}'}}}]};
  await drawPage({View: kit.CorvanaTab, attributes: {dataAction: {action: 'LIST', params: {id: 0, sort: 'new'}}}, props});
  await tap('TOYS');
  await screen.findByText('{"action":"LIST","params":{"id":"{{1 + 1}}","sort":"new"}}');
});

test('tabs and the inline page draw other pages', async () => {
  for (const pet of ['dogs', 'cats', 'birds']) registerPage(pet, `All for ${pet}`);
  const innerBlocks = ['dogs', 'cats'].map((pageId) => ({name: 'corvana/tab', attributes: {pageId, label: pageId}}));
  await drawPage(
    {View: kit.TabViewExample, attributes: {buttonTab: true}, innerBlocks},
    {View: kit.InAppPage, attributes: {pageId: 'birds'}},
  );
  await tap('cats');
  await screen.findByText('All for cats');
  await screen.findByText('All for birds');
});

test('fields and choices fill one form', async () => {
  const option = (id: string, value?: number) => ({View: kit.ButtonComponent, attributes: {name: 'ship', id, label: id, value}});
  const {state} = await drawPage(
    {View: kit.FormInputBlock, attributes: {name: 'pet'}},
    {View: kit.FormHiddenBlock, attributes: {name: 'source', value: 'app'}},
    option('fast', 99),
    option('slow'),
  );
  typeKeys('kit0', ' Sir Max ');
  for (const words of ['fast', 'slow']) await tap(words);
  // The text arrives trimmed. Choosing fast writes `ship` and a `ship_value` of 99; choosing slow
  // overwrites `ship` alone, as it has no value, so the 99 remains.
  expect(state()._formData).toEqual({pet: 'Sir Max', source: 'app', ship: 'slow', ship_value: 99});
  expect(screen.getByRole('radio', {checked: true}).textContent).toBe('slow');
});

test('a lone social button has a caption, and is usable again after a failure', async () => {
  // The block catches the rejection and logs it as a warning. The second tap sends the action
  // again only if the button has left its busy state.
  const onAction = vi.fn().mockRejectedValue(new Error('closed'));
  await draw(kit.SocialLoginHelper, {google: true}, {onAction});
  await tap('Sign in with Google');
  await tap('Sign in with Google');
  expect(onAction.mock.calls.flat()).toEqual(Array(2).fill({action: 'LOGIN_USER_VIA_GOOGLE'}));
  expect(shownText()).toContain('Sign in with Google');
});

test.each([
  [undefined, true],
  ['https://velmora.example', false],
])('a web view embedded with the url %s lets media start by themselves: %s', async (url, plays) => {
  await draw(kit.CorvanaWebView, {source: 'html', html: '<video></video>'}, {url});
  expect(document.querySelector('iframe')?.getAttribute('allow')?.includes('autoplay')).toBe(plays);
});

const hello = {type: 'Text', text: 'Hello'};

// A description may be an object or its JSON text. One refused part, such as the WebView or the
// object given as a colour, refuses the whole view, so in the third case the valid Hello isn't
// drawn either.
test.each([
  [{type: 'View', style: {padding: 4}, children: [hello]}, true],
  [JSON.stringify(hello), true],
  [{type: 'View', children: [hello, {type: 'WebView'}]}, false],
  [{...hello, style: {color: {deep: 1}}}, false],
  [undefined, false],
])('the description %j is drawn: %s', async (jsonUI, isDrawn) => {
  // Calls from an earlier case would otherwise stand at `calls[0]`.
  vi.mocked(console.error).mockClear();
  await draw(kit.NativeJSONBlock, {jsonUI});
  expect([shownText()?.includes('Hello'), vi.mocked(console.error).mock.calls[0]?.[0]]).toEqual([
    isDrawn,
    isDrawn ? undefined : 'error-native-ui',
  ]);
});
