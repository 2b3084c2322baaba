/** The sample forms of the local shop, filled in and sent to it. */
import {act, render, screen, waitFor} from '@testing-library/react';
import {beforeEach, expect, test, vi} from 'vitest';
import {kitSamples} from '#/../local-shop/project/samples/kit';
import {heard, openTestShop, quietMoment} from '#/commerce/cart-changes/testing';
import {asha, signIn} from '#/commerce/customer/testing';
import {CoreEvents, onEvent} from '#/corvana-core/hooks/events';
import {syncBlockStore} from '#/corvana-core/plugins/blocks';
import {corvana} from '#/corvana-core/registry/corvana';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {createPageStateStore, PageStateProvider} from '#/corvana-core/state/page-state';
import type {InAppPageDefinition} from '#/corvana-core/types';
import {useAction} from '#/corvana-screens/actions/use-action';
import {BlocksView} from '#/corvana-screens/blocks/blocks-view';
import {SafeAreaProvider} from '#/platform/safe-area';
import {registerFormBlocks} from './register';
import {fill, input, tap, typeKeys} from './test-form';

/**
 * The shop is opened once, before any test is set up, and its address and request log are shared
 * by the tests below.
 */
const shop = await openTestShop();
const wentBack = vi.fn();
corvana.actions.registerActions({GO_BACK: wentBack});
registerFormBlocks();
syncBlockStore();
// `wentBack` is registered once for the whole file, so without clearing, the call from the first
// test would still be there when the second expects none. `void` matters too: `mockClear` returns
// the mock, and vitest would run a returned function as a cleanup, which would count as a call.
beforeEach(() => void wentBack.mockClear());

const Page = ({page}: {page: InAppPageDefinition}) => <BlocksView inAppPage={page} onAction={useAction()} />;
const metrics = {frame: {x: 0, y: 0, width: 390, height: 844}, insets: {top: 0, bottom: 0, left: 0, right: 0}};

function open(pageId: string) {
  const page = kitSamples.pages?.find(({inAppPageId}) => inAppPageId === pageId) as InAppPageDefinition;
  render(
    <SafeAreaProvider initialMetrics={metrics}>
      <PageStateProvider createStore={createPageStateStore({pageId})}>
        <Page page={page} />
      </PageStateProvider>
    </SafeAreaProvider>,
  );
}

/**
 * Signs in before drawing the page, so the form has an access token from its first render. It
 * returns the button itself, so a test can tap it again without looking for its text.
 */
async function fillInAddress() {
  appStorageApi().setState({user: {accessToken: await signIn(shop.address)}});
  open('sample-form');
  // `entries()` counts from 0 and the fields from 1: the email goes into `sample-form-1`, the
  // phone number into `sample-form-6`.
  for (const [place, text] of [asha.email, 'Asha', 'Rao', '4 Lake Road', '560001', '9811111111'].entries()) {
    fill(`sample-form-${place + 1}`, text);
  }
  // The city is typed key by key. Each key builds on what the field shows, so a letter lost
  // between renders would be missing at the end.
  typeKeys('sample-form-7', 'New Delhi');
  return screen.getByRole('button', {name: 'Save Address'});
}

const patiently = {timeout: 10_000};

test('a double tap saves one address and goes back one step', async () => {
  const save = await fillInAddress();
  // The shop keeps its answer back until `release`, which leaves time for a third tap while the
  // save is still under way.
  const release = shop.hold('customerAddressCreate');
  await tap(save);
  await tap(save);
  await waitFor(() => expect(shop.requests('customerAddressCreate')).not.toEqual([]), patiently);
  await tap(save);
  release();
  await screen.findByText('Save Address', undefined, patiently);
  // An array in `toMatchObject` must also match in length, so a second saved address would fail
  // here. Province and country are not among the texts typed.
  expect(shop.requests('customerAddressCreate').map(({variables}) => variables?.address)).toMatchObject([
    {city: 'New Delhi', province: 'Karnataka', country: 'India'},
  ]);
  expect(wentBack).toHaveBeenCalledOnce();
});

test('after a lost request all that was typed is still there, and the next tap saves it', async () => {
  const save = await fillInAddress();
  shop.answer('customerAddressCreate', {drop: 'request'});
  await tap(save);
  await screen.findByText('Save Address', undefined, patiently);
  // One comparison covers three things: a single message, the kept text, and no step back.
  expect([heard.messages, input('sample-form-7').value, wentBack.mock.calls]).toEqual([
    ['Something went wrong'],
    'New Delhi',
    [],
  ]);
  await tap(save);
  await waitFor(() => expect(wentBack).toHaveBeenCalledOnce(), patiently);
});

test("more kennels than the store sells give its refusal, not the page's success text", async () => {
  open('sample-buttons');
  await tap('Add three kennels');
  await waitFor(() => expect(heard.messages).toHaveLength(1), patiently);
  expect(heard.messages[0]).toMatch(/only/i);
});

test('a sign-in leaves its password in no event and no log', async () => {
  const events: unknown[] = [];
  // Listening starts before the page opens, so the login action cannot slip by unheard.
  onEvent(CoreEvents.ACTION_HANDLER, (action) => events.push(action));
  open('sample-buttons');
  fill('sample-buttons-1', asha.email);
  fill('sample-buttons-2', asha.password);
  await tap('Login');
  await waitFor(() => expect(appStorageApi().getState().user?.accessToken).toBeTruthy(), patiently);
  await act(quietMoment);
  // `vi.mocked` changes only the type. The console methods must already be mocks when this line
  // runs.
  const logs = (['log', 'warn', 'error'] as const).map((method) => vi.mocked(console[method]).mock.calls);
  // Proves that the login was heard; with an empty list the next check would pass without testing
  // anything.
  expect(events[0]).toMatchObject({action: 'LOGIN_USER'});
  expect(JSON.stringify([events, heard.tracked, logs])).not.toContain(asha.password);
});
