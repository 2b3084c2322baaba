/*
 * Looks up a variant in the current world by a short readable name and returns its Shopify global
 * id.
 */
import type {ShopContext} from '../types';

/** "tug-rope", or with the variant's title: "brisko-chicken/3 kg". */
export function variantId(shop: {context(): ShopContext}, name: string): string {
  const [handle, title] = name.split('/');
  const variants = shop.context().world.products.find((product) => product.handle === handle)?.variants ?? [];
  // Without a title the first variant is taken; an unknown handle leaves an empty list and so ends
  // in the error below.
  const variant = title ? variants.find((one) => one.title === title) : variants[0];
  if (!variant) throw new Error(`Nothing is called ${name}`);
  return `gid://shopify/ProductVariant/${variant.id}`;
}
