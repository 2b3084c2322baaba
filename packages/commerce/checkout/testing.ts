/** For the tests: the app up to the door of the checkout, and who came through it. */
import type {Shop} from '#/../local-shop/shop';
import {appPluginStoreApi} from '#/corvana-core/plugins/store';
import {corvana} from '#/corvana-core/registry/corvana';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import type {Action, AnyRecord} from '#/corvana-core/types';
import {sdkCalls} from '#/platform/sdk';
import {heard, listed, send} from '../cart-changes/testing';
import {asha, signIn} from '../customer/testing';

export function registerTestCheckout(): void {
  const open = (action: Action) => void heard.opened.push(action);
  corvana.actions.registerActions({
    ...{OPEN_ADDRESS_MODAL: open, OPEN_CHOOSE_SHIPPING_METHOD: open, OPEN_ONE_TAP_CHECKOUT: open, GO_TO_HOME: open},
  });
}

export const setSettings = (settings: AnyRecord) => appPluginStoreApi().setPlugins({shopify: {id: 'shopify', settings}});
export const withoutSheet = {disable_shopify_checkout_sheet_kit: true};

let forgotten = 0;
export const forgetSheets = () => {
  forgotten = sdkCalls('checkout-sheet').length;
};
const sheetCalls = () => sdkCalls('checkout-sheet').slice(forgotten);

/** What the sheet was asked for, each once. */
export const sheetMethods = () => new Set(sheetCalls().map(({method}) => method));

/** The addresses that the sheet was opened with. */
export const sheets = () => sheetCalls().flatMap(({method, args}) => (method === 'present' ? args : []));

export const fill = (shop: Shop, name: string, quantity = 1) => send('ADD_TO_CART_V2', {...listed(shop, name), quantity});

export async function enter(shop: Shop): Promise<string> {
  const accessToken = await signIn(shop.address);
  appStorageApi().setState({user: {email: asha.email, accessToken}});
  return accessToken;
}
