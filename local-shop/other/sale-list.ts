/*
 * Looks up a collection, sums up each of its products and answers with those most reduced first.
 * An id that matches no collection gives an empty list, not an error.
 */
import {Hono} from 'hono';
import {wholePercentageOff} from '#/commerce/money/amounts';
import {drawPicture} from '../catalogue/pictures';
import type {Product, ShopContext} from '../types';

function summaryOf({handle, title, pictures, variants}: Product, origin: string) {
  const shown = pictures.find(({file}) => drawPicture(file));
  // A whole price stays a number, while 599.5 goes out as the string "599.50".
  const lowest = Math.min(...variants.map(({price}) => price));
  return {
    handle,
    title,
    image: shown ? `${origin}/cdn/shop/files/${shown.file}` : '',
    priceOnwards: Number.isInteger(lowest) ? lowest : lowest.toFixed(2),
    percentageData: Math.max(...variants.map(({price, compareAtPrice}) => wholePercentageOff(price, compareAtPrice ?? 0))),
  };
}

/** The eight largest discounts of a collection, for campaign strips. */
export function saleListRoutes({world}: ShopContext) {
  return new Hono().get('/getProductByCollectionId', ({req, json}) => {
    const id = Number(req.query('cId')?.split('/').at(-1));
    if (!id) return json({message: 'A collection is needed'}, 400);
    const productIds = world.collections.find((collection) => collection.id === id)?.productIds ?? [];
    const summaries = world.products
      .filter((product) => productIds.includes(product.id))
      .map((product) => summaryOf(product, new URL(req.url).origin));
    return json(summaries.sort((one, other) => other.percentageData - one.percentageData).slice(0, 8));
  });
}
