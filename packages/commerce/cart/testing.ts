/** For the tests: the local shop with the app led to it, and carts as a test reads them. */
import {afterAll, beforeEach} from 'vitest';
import {type Shop, startShop} from '#/../local-shop/shop';
import {dataSourceConfig} from '#/corvana-core/registry/data-sources';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import type {Attribute, ManageCartInput, ShopifyCart} from '../types';

export function leadAppTo({address}: Pick<Shop, 'address'>): void {
  dataSourceConfig.registerDataSource('shopify', {source: 'shopify', config: {baseUrl: address, accessToken: 'app-token'}});
}

/** The device as it is before the first start. */
export function forgetShopper(): void {
  appStorageApi().setState({
    ...{
      shopifyCart: null,
      checkout: {},
      shopifyCartRestore: null,
      cart_in_checkout: null,
      cart_in_sheet: null,
      addressOnCart: null,
    },
    ...{order_request: null, user: {}, language: null, country: null},
  });
}

/** A shop for the tests of a file, with the app led to it. Each test finds both as on the first day. */
export async function openStore(): Promise<Shop> {
  const shop = await startShop();
  leadAppTo(shop);
  beforeEach(() => {
    shop.reset();
    forgetShopper();
  });
  afterAll(() => shop.close());
  return shop;
}

export {variantId} from '#/../local-shop/catalogue/variant-id';

export const adding = (id: string, quantity = 1, customAttributes?: Attribute[]): ManageCartInput => ({
  lineItemsToAdd: [{variantId: id, quantity, customAttributes}],
});

/** Handle → quantity. */
export function contents(cart: ShopifyCart | null | undefined): Record<string, number> {
  const counted: Record<string, number> = {};
  for (const {merchandise, quantity} of cart?.lines.nodes ?? []) {
    const handle = merchandise.product.handle!;
    counted[handle] = (counted[handle] ?? 0) + quantity;
  }
  return counted;
}
