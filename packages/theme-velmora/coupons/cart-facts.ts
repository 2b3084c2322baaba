/*
 * Flattens a cart into parallel lists: the same position in sku, quantity, brands and line_items
 * means the same cart line. The top-level tags are the exception, since a line adds as many
 * entries there as it has tags.
 */
import type {LegacyCart} from '#/commerce/types';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {osName} from '#/platform/device';
import {type CartLine, linesOf, priceOf, tagsOf} from '../cart/figures';
import {numberOf} from '../cart/gifts/gift-actions';

function brandOf({variant}: CartLine): string {
  const product = variant?.product as {vendor?: string; custom_fields?: {custom_brand?: string[]}} | undefined;
  // An empty vendor falls through to the first custom brand, then to an empty text, so the line
  // keeps its place in the list.
  return product?.vendor || product?.custom_fields?.custom_brand?.[0] || '';
}

/** What the offers service is told about a cart and its shopper, with one entry a line in each list. */
export function cartFacts(cart: LegacyCart | null) {
  const lines = linesOf(cart);
  const {localPinCode, user} = appStorageApi().getState();
  // The price covers the whole line: 249.5 twice gives "499.0". A product that is not a number
  // counts as 0 and gives "0.0".
  return {
    sku: lines.map(({variant}) => variant?.sku ?? null),
    page_name: 'cart',
    quantity: lines.map(({quantity}) => quantity ?? 0),
    pincode: localPinCode || undefined,
    platform: 'app',
    deviceType: `Mobile (${osName() === 'android' ? 'Android' : 'iOS'})`,
    email: user?.email ?? null,
    brands: lines.map(brandOf),
    AOV: cart?.totalPrice?.amount,
    line_items: lines.map((line) => ({
      brands: brandOf(line),
      price: (priceOf(line) * line.quantity || 0).toFixed(1),
      productId: numberOf(line.variant?.product?.id),
      tags: tagsOf(line),
    })),
    tags: lines.flatMap(tagsOf),
  };
}
