import {seedCollections, seedProducts} from './catalogue/catalogue';
import {reviewsOf} from './catalogue/reviews';
import {seedDiscounts} from './content/discounts';
import {seedContent} from './content/pages';
import {seedCustomers} from './people/customers';
import {seedOrders} from './people/orders';
import type {World} from './types';

/** The shop as every start and reset finds it. Dates are counted back from `now`, so it never ages. */
export function seedWorld(now: Date): World {
  const products = seedProducts(now);
  const customers = seedCustomers(now);
  return {
    products,
    collections: seedCollections(products),
    customers,
    tokens: [],
    orders: seedOrders(now, products, customers),
    discounts: seedDiscounts(now, products),
    reviews: products.flatMap((product) => reviewsOf(product, now)),
    ...seedContent(now, products),
  };
}
