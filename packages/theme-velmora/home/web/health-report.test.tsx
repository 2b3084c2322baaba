/*
 * Tests the health report from three sides: which address is chosen, who gets to see the page, and
 * what the page may ask of the app. The address cases call `reportAddress` directly, the sign-in
 * cases draw the block or a small navigator, and the last test runs the bridge script against a
 * made-up window. The local shop plays the shop's own site, and `OWN` the address from the
 * settings.
 */
import {act, render} from '@testing-library/react';
import {beforeEach, expect, test, vi} from 'vitest';
import {heard} from '#/commerce/cart-changes/testing';
import {endRefusedSignIn} from '#/commerce/customer/sign-out';
import {signInAs} from '#/commerce/customer/test-account';
import {testPage} from '#/commerce/product-lists/testing';
import {shopConfig} from '#/commerce/shop/shop-config';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import type {Action, BlockViewProps} from '#/corvana-core/types';
import {createStackNavigator, NavigationContainer, navigationRef, pop, push} from '#/platform/navigation';
import {setFramedHosts} from '#/platform/web-view/framed-hosts';
import {setSettings} from '../../settings/settings';
import {draw, openHomeShop, tracked} from '../testing';
import {PetHealthReportScreen} from './health-report';
import {reportAddress} from './report-address';
import {hearReport, REPORT_BRIDGE} from './report-bridge';

const shop = await openHomeShop();

// Makes the local shop's address the primary domain, so that `inShop` counts as the shop's own.
// `void` drops the result, because Vitest would take a returned function for a clean-up.
beforeEach(() => void shopConfig.set({shop: {primaryDomain: {url: shop.address}}}));
setFramedHosts([new URL(shop.address).host]);

const OWN = 'https://reports.example/pets';
const inShop = `${shop.address}/pages/other`;

// Each row holds a name, the block data, the params and the expected result. In the second row the
// page data has an address but no title, so the title B comes from the params. A lone brace is
// broken JSON: in the page data it is skipped and the params are used, but in the block data it
// ends the search, and even the title B is dropped.
test.each([
  ['block data first', {url: inShop, title: 'A'}, {url: `${OWN}/b`, title: 'B'}, {url: inShop, title: 'A'}],
  [
    'page data before the params',
    undefined,
    {pageData: `{"url":"${OWN}/a"}`, url: inShop, title: 'B'},
    {url: `${OWN}/a`, title: 'B'},
  ],
  ['the params after broken page data', undefined, {pageData: '{', url: inShop}, {url: inShop}],
  ['the setting after broken block data', '{', {url: inShop, title: 'B'}, {url: OWN}],
  ['no foreign address', undefined, {url: 'https://reports.example.evil.test/pets'}, {url: OWN}],
  ['no script that reads like an address', undefined, {url: 'javascript:alert`1`;"@reports.example/"'}, {url: OWN}],
])('the report takes %s', (_, blockData, params, wanted) => {
  // The shared `beforeEach` empties the settings, so the address is configured inside the test.
  setSettings({PetHealthReportUrl: OWN});
  expect(reportAddress(blockData, params)).toEqual(wanted);
});

test('a guest is sent to sign in, and back to the same report', async () => {
  await draw('theme-velmora/pet-health-report', {}, [], {title: 'Report'});
  // Neither the params nor the settings name an address here, so the usual page on the shop's site
  // is expected, with the title from the params.
  const params = {url: `${shop.address}/pages/pet-health-report`, title: 'Report', resetNavigation: true};
  expect(heard.opened).toMatchObject([{action: 'OPEN_LOGIN_PAGE', params: {replacePage: true, redirectAction: {params}}}]);
  expect(document.querySelector('iframe')).toBeNull();
});

test('a customer whose sign-in the shop ends on the page is asked to sign in again', async () => {
  await signInAs('asha');
  await draw('theme-velmora/pet-health-report', {}, [], {url: inShop});
  // The sign-in ends while the report is open: the frame has to go and the login page has to be
  // asked for, without a new draw by the test.
  act(endRefusedSignIn);
  expect([document.querySelector('iframe'), heard.opened]).toMatchObject([null, [{action: 'OPEN_LOGIN_PAGE'}]]);
});

const Stack = createStackNavigator();
const Empty = () => null;
/**
 * Stands in for the app's action handling: `GO_BACK` pops a screen and whatever else is asked
 * opens the sign-in.
 */
const onAction = async (action?: Action | null) => void (action?.action === 'GO_BACK' ? pop() : push('Sign-in'));
/**
 * Only `onAction` is passed. Without block data and params the screen falls back to the usual
 * address.
 */
const Report = () => <PetHealthReportScreen {...({onAction} as unknown as BlockViewProps)} />;

test('a guest who turns back at the sign-in is on the home page again', async () => {
  render(
    <NavigationContainer>
      <Stack.Navigator screenOptions={{animation: 'none'}}>
        <Stack.Screen name="Home" component={Empty} />
        <Stack.Screen name="Report" component={Report} />
        <Stack.Screen name="Sign-in" component={Empty} />
      </Stack.Navigator>
    </NavigationContainer>,
    {wrapper: testPage().wrapper},
  );
  const screens = () => navigationRef.getRootState()!.routes.map(({name}) => name);
  await act(async () => push('Report'));
  expect(screens()).toEqual(['Home', 'Report', 'Sign-in']);
  // The test pops only the sign-in, yet the report must be gone as well, so the screen itself has
  // to ask for `GO_BACK` when a guest returns to it.
  await act(async () => pop());
  expect(screens()).toEqual(['Home']);
});

test("the customer's e-mail reaches the page as it is written", async () => {
  await signInAs('asha');
  appStorageApi().setState(({user}) => ({user: {...user, email: 'a+b@x.in'}}));
  await draw('theme-velmora/pet-health-report', {}, [], {url: `${inShop}?pet=1`});
  const {searchParams} = new URL(document.querySelector('iframe')!.src);
  expect(Object.fromEntries(searchParams)).toEqual({pet: '1', mail: 'a+b@x.in', isApp: 'true'});
});

test.each([
  [`${OWN}/next`, 1],
  ['https://elsewhere.example', 0],
])('what a page at %s asks through the bridge happens %i times', async (url, times) => {
  const listener = {address: OWN, onAction: vi.fn(), setTitle: vi.fn()};
  const page = document.createElement('div');
  page.innerHTML = '<form><input name="pet" value="Max"></form>';
  // Each string the script posts goes straight to `hearReport` together with the page's address
  // from the table.
  const global = {ReactNativeWebView: {postMessage: (data: string) => hearReport({data, url}, listener)}};
  // The lone question mark is not JSON: it must end in the log without disturbing the other
  // messages.
  const calls =
    "window.setPageTitle('Max'); window.triggerAnalytics('scored', {score: 9}); window.ReactNativeWebView.postMessage('?')";
  new Function('window', 'document', `${REPORT_BRIDGE}${REPORT_BRIDGE}${calls}`)(global, page);
  const submission = new Event('submit', {cancelable: true});
  vi.stubGlobal(
    'FormData',
    class extends Map<string, string> {
      /**
       * A `Map` passes value and name to `forEach` in the same order as `FormData`, which is what
       * the script's handler relies on.
       */
      constructor(form: HTMLFormElement) {
        super([...form.querySelectorAll('input')].map(({name, value}) => [name, value] as const));
      }
    },
  );
  // The handler runs during the dispatch and `hearReport` reaches its listener before its first
  // pause, so the global can be restored and the calls checked at once.
  page.querySelector('form')!.dispatchEvent(submission);
  vi.unstubAllGlobals();

  // Holds for the foreign page too: the script acts in whichever page it runs, and only the app's
  // side ignores the messages.
  expect(submission.defaultPrevented).toBe(true);
  expect(listener.setTitle.mock.calls).toEqual(Array(times).fill(['Max']));
  expect(listener.onAction.mock.calls).toEqual(Array(times).fill([{action: 'FORM_SUBMIT', data: {pet: 'Max'}}]));
  expect(await tracked('scored')).toEqual(Array(times).fill({score: 9}));
});
