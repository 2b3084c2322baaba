/** A paid order, for CleverTap's charged event and for the search provider. */
import {type CartLine, cartLinesOf} from '#/commerce/cart/legacy-cart';
import {shopifyIdHelper} from '#/commerce/shop/ids';
import {log} from '#/corvana-core/developer-log/log';
import {getOption} from '#/corvana-core/settings/build-config';
import type {Charge} from '#/extensions/clevertap/plugin';
import {request} from '#/platform/http';
import {customBrand, firstDiscountOf, levels, noted, PRODUCT_CATEGORIES} from './rows';

/**
 * What the line does not know goes out as empty text, so each item has the same keys whatever its
 * product lacks. The exception is the product id, which has no such fallback.
 */
function chargedItem({variant, quantity}: CartLine) {
  const product = {...variant?.product};
  return {
    product_id: shopifyIdHelper(product.id, true),
    brand: product.vendor ?? customBrand(product) ?? '',
    product_name: product.title ?? '',
    variant_id: shopifyIdHelper(variant?.id, true) ?? '',
    product_sku: variant?.sku ?? '',
    quantity: quantity ?? '',
    variant_name: variant?.title ?? '',
    price: variant?.price?.amount ?? '',
    ...levels(PRODUCT_CATEGORIES, product),
  };
}

/** The provider's reader expects the list between quotes as it is, although that is no valid JSON. */
function tellSearchProvider(lines: CartLine[], siteKey: string): void {
  // A shop that has no search provider configured sends no request at all.
  const provider = getOption('searchBaseUrl');
  if (!provider) return;
  const products = lines.map(({variant, quantity}) => ({
    pid: shopifyIdHelper(variant?.product?.id, true),
    qty: String(quantity),
    price: variant?.price?.amount ?? '',
  }));
  // Encoded once and used twice, inside the data and as a parameter of its own.
  const key = encodeURIComponent(siteKey);
  // The escapes are written by hand. Decoded, an order reads
  // {"products":"[{"pid":"1001","qty":"1","price":"799"}]","url":"site-key","visit_type":"first_time"}.
  const data = `%7B%22products%22%3A%22${JSON.stringify(products)}%22,%22url%22%3A%22${key}%22,%22visit_type%22%3A%22first_time%22%7D`;
  // The clock together with a random number below 100000 keeps two orders of the same millisecond
  // apart in nearly all cases.
  const uid = `uid-${Date.now()}-${Math.floor(Math.random() * 100_000)}`;
  const query = `data=${data}&UnbxdKey=${key}&action=order&uid=${uid}&t=1662364656435%7C0.29442892143527755`;
  // Not awaited, so the charge does not wait for the provider, and a failed request ends as a log
  // entry.
  request('GET', `${provider}/v2/1p.jpg?${query}`).catch(() => log('The search provider was not told of an order'));
}

/**
 * The cart is taken out here, so the charge that is returned does not carry it. The assignments
 * below change this function's own copy and not the object it was given.
 */
export async function completeCharge({cart, ...charge}: Charge, siteKey: string): Promise<Charge> {
  try {
    const discount = firstDiscountOf(cart);
    // The spread comes first, so the values below replace given ones of the same name.
    charge.recordEventCheckoutData = {
      ...charge.recordEventCheckoutData,
      transaction_id: cart?.orderName,
      coupon: discount?.code ?? '',
      total_discount: (discount?.value as {amount?: string} | undefined)?.amount ?? '',
      payment_method: noted('selectedPaymentMethod'),
    };
    charge.recordEventCheckoutLineItems = cartLinesOf(cart).map(chargedItem);
    tellSearchProvider(cartLinesOf(cart), siteKey);
  } catch (error) {
    // The charge is still returned, with whatever was filled in before the throw.
    console.error('========================>clevertap-record-purchase-event-params error', error);
  }
  return charge;
}
