/*
 * Tests the checkout block with the platform's web view replaced by a stub that draws nothing and
 * keeps the props it was last given. The tests play the page: they call the handlers in those
 * props, then look at the actions, listener calls and log lines that follow. `visit`, `post` and
 * `tapBack` work only once a block has been rendered. The mocks are shared by the tests, so their
 * calls are cleared and the settings emptied before each one.
 */
import {act, fireEvent, render, screen} from '@testing-library/react';
import {beforeEach, expect, test, vi} from 'vitest';
import {adoptBuildConfig} from '#/corvana-core/settings/build-config';
import type {Action, BlockViewProps} from '#/corvana-core/types';
import {activateHooks} from '#/corvana-screens/web-view/url-rules';
import {createStackNavigator, NavigationContainer, push} from '#/platform/navigation';
import type {WebViewProps} from '#/platform/web-view';
import {setSettings} from '../checkout/testing';
import {ShopifyPaymentWebview} from './payment-block';

/** A phone's web view: unlike a frame, it runs scripts in foreign pages and tells whether it can go back. */
const phone = vi.hoisted(() => ({view: {} as WebViewProps, goBack: vi.fn(), pressBack: (): boolean => false}));
// Vitest lifts this call above the imports, so the factory may use `phone` only because that comes
// from `vi.hoisted`.
vi.mock('#/platform/web-view', async (original) => ({
  ...(await original<object>()),
  WebView(props: WebViewProps) {
    phone.view = props;
    // The block steps back through this handle, so its `goBack` calls land in the mock and can be
    // counted.
    Object.assign(props.handle!, {current: {goBack: phone.goBack}});
    return null;
  },
}));
vi.mock('#/platform/app', async (original) => ({
  ...(await original<object>()),
  // The latest handler wins. What `pressBack` returns is the handler's answer: true if the press
  // was used up, false if not.
  onBackPress(handler: () => boolean) {
    phone.pressBack = handler;
    return () => {};
  },
}));

const CHECKOUT = 'https://shop.example/checkouts/a1?key=secret';
const onAction = vi.fn(async (_action?: Action | null) => undefined);
const urlListener = vi.fn();
const logged = vi.spyOn(console, 'log').mockImplementation(() => {});
const sent = () => onAction.mock.calls.map(([action]) => action?.action);

const Stack = createStackNavigator();
const attributes = {source: {uri: CHECKOUT}, urlListener, backButtonIconName: 'x', injectedJavaScript: 'ofPage()'};
const Empty = () => null;
const Page = () => <ShopifyPaymentWebview {...({attributes, onAction} as unknown as BlockViewProps)} />;

function openCheckout() {
  render(
    <NavigationContainer>
      <Stack.Navigator screenOptions={{animation: 'none'}}>
        <Stack.Screen name="Home" component={Empty} />
        <Stack.Screen name="Pay" component={Page} />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  act(() => push('Pay', {}));
}
const visit = (url: string, canGoBack = true) =>
  act(() => phone.view.onNavigate!({url, title: '', canGoBack, canGoForward: false}));
/**
 * `url` is the address of the page that speaks, not the one it reports.
 */
const post = (message: object, url = CHECKOUT) => act(() => phone.view.onMessage!({data: JSON.stringify(message), url}));
const tapBack = () => fireEvent.click(screen.getByTestId(/back-button/));

beforeEach(() => {
  vi.clearAllMocks();
  adoptBuildConfig({});
  setSettings({});
});

test('back leads through the pages of the checkout and out of it; after an order, to the shop', () => {
  openCheckout();
  // With no earlier page, the hardware press is left unused, and the header's button sends GO_BACK
  // instead.
  visit(CHECKOUT, false);
  tapBack();
  expect([phone.pressBack(), sent()]).toEqual([false, ['GO_BACK']]);

  // "thankyou" without a separator is no thank-you page, so both buttons still step back, which
  // makes two `goBack` calls.
  visit('https://shop.example/checkouts/a1/thankyou');
  tapBack();
  expect([phone.pressBack(), phone.goBack.mock.calls.length]).toEqual([true, 2]);

  // This address does count, even with a query: the header's button sends RESET, and `goBack`
  // stays at two calls although the page could go back.
  visit('https://shop.example/checkouts/a1/thank_you?a=b');
  tapBack();
  expect([phone.pressBack(), phone.goBack.mock.calls.length, sent()]).toEqual([false, 2, ['GO_BACK', 'RESET']]);
});

test('an address that the page reports reaches the listener and no log; other sites are not heard', () => {
  // The option stops the page's actions, but a reported address is read before it is asked for. So
  // `thanks` arrives below while OPEN_CART is dropped.
  adoptBuildConfig({extensions: {shopify: {disable_webview_event_handling: true}}});
  openCheckout();
  const thanks = 'https://shop.example/checkouts/a1/thank-you?key=secret';
  post({type: 'urlChange', url: thanks}, 'https://bank.example/');
  expect(urlListener.mock.calls.map(([url]) => url)).toEqual(['']);
  post({type: 'urlChange', url: thanks});
  post({corvanaAction: {action: 'OPEN_CART'}});
  expect(urlListener.mock.lastCall?.[0]).toBe(thanks);
  expect(sent()).toEqual([]);
  expect(JSON.stringify(logged.mock.calls)).not.toContain('secret');
});

test('a site that the checkout has led to leads on only to what shows something', () => {
  activateHooks();
  openCheckout();
  const request = {url: 'tel:+911234567890', canGoBack: true, canGoForward: false};
  const leadOn = (asker: string) => act(() => void phone.view.onBeforeLoad!({...request, askers: [asker]}));
  leadOn('https://shop.example');
  leadOn('https://bank.example');
  const pay = {action: 'OPEN_URL', params: {url: 'tel:+911234567890'}};
  // Both sites get the phone number opened, but the request of the site that is not the shop's is
  // marked `isForeign`.
  expect(onAction.mock.calls).toEqual([[pay], [{...pay, isForeign: true}]]);
});

test.each([
  ['the app', {}],
  ['another site', {isForeign: true}],
])('what the pages of a checkout ask for, when %s has opened it', (_, mark) => {
  const currentAction = {action: 'OPEN_INAPP_PAGE', ...mark};
  render(<ShopifyPaymentWebview {...({attributes, onAction, currentAction} as unknown as BlockViewProps)} />);
  const ordered = {action: 'SET_ORDER_COMPLETE'};
  post({corvanaAction: ordered});
  // The listener's second argument sends actions too, and these must bear the same mark as those
  // from messages.
  void urlListener.mock.lastCall![1](ordered);
  expect(onAction.mock.calls).toEqual([[{...ordered, ...mark}], [{...ordered, ...mark}]]);
});

test("the shop's script runs before the page's, and the watch reports a change of address", () => {
  // The clock must be faked before the script runs, since its `setInterval` has to be the faked
  // one.
  vi.useFakeTimers();
  setSettings({
    useIncognitoMode: '1',
    checkout_webview_custom_script: {
      activate_time_interval_check_script_for_checkout_url: true,
      activate_custom_script_in_checkout_webview: true,
      custom_script_in_checkout_webview: 'ofShop() // without an end',
    },
  });
  openCheckout();
  const ran: string[] = [];
  const postMessage = vi.fn();
  const page = {location: {href: CHECKOUT}, addEventListener() {}, ReactNativeWebView: {postMessage}};
  // The script's free names become parameters, so it finds the fake page and the two recorders in
  // place of real globals.
  new Function('window', 'ofShop', 'ofPage', phone.view.script!)(
    page,
    () => ran.push('shop'),
    () => ran.push('page'),
  );
  page.location.href = 'next';
  // The watch looks at 500 and at 1000 ms. The first look posts 'next'; the second finds it known
  // already, hence a single message.
  vi.advanceTimersByTime(1000);
  vi.useRealTimers();
  expect([ran, phone.view.privateMode]).toEqual([['shop', 'page'], true]);
  expect(postMessage.mock.calls).toEqual([['{"type":"urlChange","url":"next"}']]);
});
