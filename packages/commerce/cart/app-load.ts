/** What happens to the cart when the app starts, once the shop's configuration has arrived. */

import {CoreEvents, onEvent} from '#/corvana-core/hooks/events';
import {isSet} from '#/corvana-core/settings/readings';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import type {AnyRecord} from '#/corvana-core/types';
import {afterInteractions, onAppState} from '#/platform/app';
import {deviceStore} from '#/platform/storage';
import {wholeDays} from '#/platform/time';
import {advancedSetting} from '../settings/switches';
import {init, loadMissingDetails} from '../shop/shop-config';
import type {CartMutationPayload, LegacyCart, ManageCartInput} from '../types';
import {changeCart} from './change';
import {collectionsWanted} from './collections-limit';
import {replaceForgottenCart} from './gone-cart';
import {MOST_DAYS_UNREAD} from './in-checkout';
import {runCartStep} from './queue';
import {readCart} from './requests';
import {getCart} from './stored-cart';

const MIGRATED = 'shopify_checkout_migrated';

/** The change that makes a cart of what an older version of the app has left as a checkout. */
function changeFrom(checkout: LegacyCart): ManageCartInput {
  const codes = checkout.discountApplications?.edges.map(({node}) => node) ?? [];
  return {
    lineItemsToAdd: checkout.lineItems?.edges?.map(({node}) => ({
      variantId: node.variant.id,
      quantity: node.quantity,
      customAttributes: node.customAttributes ?? [],
    })),
    lineItemsToUpdate: [],
    lineItemsToRemove: [],
    cartCustomAttributes: checkout.customAttributes ?? [],
    applyDiscountCode: codes.find(({__typename, code}) => __typename === 'DiscountCodeApplication' && code)?.code ?? '',
    removeDiscountCode: false,
    cartNoteToUpdate: checkout.note ?? '',
  };
}

/** Once on each device: later checkouts of this form are leftovers. */
export async function migrateCheckoutToCart({
  checkout,
  settings,
}: {
  checkout?: LegacyCart | null;
  settings?: AnyRecord;
}): Promise<CartMutationPayload | null> {
  if (isSet((settings?.advanced as AnyRecord | null | undefined)?.disable_checkout_migration)) return null;
  if (!checkout?.id?.startsWith('gid://shopify/Checkout/') || !checkout.lineItems?.edges) return null;
  try {
    // As one step, so that nothing is carried over twice.
    return await runCartStep(async () => {
      if (getCart()?.id || (await deviceStore.get(MIGRATED))) return null;
      const result = await changeCart(changeFrom(checkout), {collectionsFirst: 0, ...collectionsWanted()});
      if (!result?.cart) return null;
      await deviceStore.set(MIGRATED, 'true');
      console.log('[Shopify] migrateCheckoutToCart: Successfully marked checkout as migrated');
      return result;
    });
  } catch (error) {
    console.error('[Shopify] migrateCheckoutToCart: Error', error);
    return null;
  }
}

async function checkStoredCart(): Promise<void> {
  await appStorageApi().loaded;
  const cart = getCart();
  if (!cart?.id || (cart.updatedAt && wholeDays(cart.updatedAt, new Date()) < MOST_DAYS_UNREAD)) return;
  if ((await readCart(cart.id)) === null) await replaceForgottenCart(cart);
}

/** Looks after a cart that has not changed for a week, at each load of the configuration. */
export function checkShopifyCartValidity(): void {
  onEvent(CoreEvents.APP_LOAD, () => {
    if (isSet(advancedSetting('disable_app_open_cart_expire_check'))) return;
    checkStoredCart().catch((error) => console.error('[Shopify] checkShopifyCartValidity. Error.', error));
  });
}

/** The shop's name, money format and domain, at each load of the configuration. The first screen is drawn before. */
export function loadShopConfigAtAppLoad(): void {
  let stopListening = () => {};
  onEvent(CoreEvents.APP_LOAD, () => {
    afterInteractions(init);
    stopListening();
    stopListening = onAppState((state) => void (state === 'active' && loadMissingDetails()));
  });
}
