/** How this shop checks out, the cart as a link, and what is left of the store's older checkout. */
import {isExactlyTrue, isLooselyTrue, isSet} from '#/corvana-core/settings/readings';
import type {ActionContext, DataSourceDescriptor, RunDataSource} from '#/corvana-core/types';
import {syncCartById} from '../cart/buyer';
import {shopSetting} from '../settings/switches';
import {shopifyIdHelper} from '../shop/ids';
import type {LegacyCart, ShopifyCart, StorefrontResponse} from '../types';
import {shopSite} from '../web-view/shop-origins';

function isOn(setting: string, reading: (value: unknown) => boolean): boolean {
  try {
    return reading(shopSetting(setting));
  } catch (error) {
    console.error('error', error);
    return false;
  }
}

export const isNativeCheckout = (): boolean => isOn('enable_native_checkout', isLooselyTrue);

export const isGuestCheckoutAllowed = (): boolean => isOn('enable_guest_checkout', isExactlyTrue);

/** The text "0" switches it on, too. */
export const isNativeShippingMethodChooser = (): boolean => isOn('enable_shipping_method_native', isSet);

const shopify = {dataSource: {source: 'shopify', attributes: {}}};

type RatesAnswer = StorefrontResponse<{
  node?: {availableShippingRates?: {shippingRates?: {handle: string}[] | null} | null} | null;
}>;

/** Spares the shopper the choice where only one way of shipping is offered; tells whether it did. */
export async function autoSelectShippingMethod(
  {id: checkoutId}: {id?: string},
  {runDataSource}: {runDataSource: RunDataSource},
): Promise<boolean> {
  try {
    if (!isExactlyTrue(shopSetting('auto_select_shipping_method'))) return false;
    const [answer] = await runDataSource(shopify, {methodName: 'availableShippingRates', params: checkoutId});
    const rates = (answer as RatesAnswer).data.data?.node?.availableShippingRates?.shippingRates;
    if (rates?.length !== 1) return false;
    const params = {shippingRateHandle: rates[0]!.handle, checkoutId};
    await runDataSource(shopify, {methodName: 'checkoutShippingLineUpdate', params});
    return true;
  } catch (error) {
    console.error(error, 'error');
    return false;
  }
}

type LegacyLines = NonNullable<LegacyCart['lineItems']>['edges'];

/** Opens the shop's web site with the same lines in the cart. */
export function generateCartPermalink({lines}: {lines?: LegacyLines}): string | undefined {
  const address = shopSite();
  if (!lines?.length || !address) return undefined;
  const items = lines.map(({node}) => `${shopifyIdHelper(node.variant.id, true)}:${node.quantity}`);
  return `${address}/cart/${items.join(',')}?storefront=true`;
}

interface Rebuild {
  cartProducts?: {lines?: {edges?: LegacyLines}};
  dataSource: DataSourceDescriptor;
  appId?: string;
  params: {quantity?: number | string; product?: {id?: string}};
  runDataSource: RunDataSource;
  selectedVariant?: {id?: string};
}

/** A new checkout with the lines of one that could not be changed, and with the change. */
export async function manageCart({
  cartProducts,
  dataSource,
  appId,
  params,
  runDataSource,
  selectedVariant,
}: Rebuild): Promise<LegacyCart | undefined> {
  const edges = cartProducts?.lines?.edges;
  if (!edges?.length) return undefined;
  const quantity = Number(params.quantity);
  const lineItems = edges
    .filter(({node}) => quantity !== 0 || node.id !== params.product?.id)
    .map(({node}) => ({quantity: node.quantity, variantId: node.variant.id}));
  if (quantity > 0) lineItems.push({quantity, variantId: selectedVariant?.id});
  const [answer] = await runDataSource(
    {dataSource, appId},
    {methodName: 'checkoutCreate', params: {checkoutId: null, lineItems}},
  );
  const {data} = (answer as StorefrontResponse<{checkoutCreate?: {checkout?: LegacyCart | null} | null}>).data;
  return data?.checkoutCreate?.checkout ?? undefined;
}

export async function saveCartToLocal(cart: unknown, {coreDispatch}: Pick<ActionContext, 'coreDispatch'>): Promise<void> {
  coreDispatch?.({type: 'SET_APP_VAR_LOCAL', name: 'checkout', value: cart});
}

/** Stores the cart as the store has it. */
export async function syncCartFromId(id: string): Promise<ShopifyCart | undefined> {
  try {
    return (await syncCartById(id)) ?? undefined;
  } catch (error) {
    console.error('Cart Synced error', (error as Error).message);
    return undefined;
  }
}
