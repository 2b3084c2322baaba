import {moveShipment} from '../backend/orders/warehouse';
import {decideReturn} from '../backend/returns/progress';
import {forgetCart} from '../storefront/carts';
import {endTokensOf} from '../storefront/tokens';
import type {ShopContext} from '../types';

/** "tug-rope", or with the variant's title: "brisko-chicken/3 kg". */
function variantCalled({world}: ShopContext, name: string) {
  const [handle, ...title] = name.split('/');
  const variants = world.products.find((product) => product.handle === handle)?.variants;
  const variant = title.length ? variants?.find((one) => one.title === title.join('/')) : variants?.[0];
  if (!variant) throw new Error(`Nothing is called ${name}`);
  return variant;
}

/** What happens to a shop behind the app's back. */
export function changesTo(shop: () => ShopContext) {
  return {
    /** As if it had expired; its id or its token. */
    forgetCart: (id: string) => forgetCart(shop(), id),

    /** By the waybill that the parcel has or will get: "VELX10141" is the first parcel of order #1014. */
    moveShipment: (awb: string, status: string) => moveShipment(shop(), awb, status),

    /** As the support desk would: "return_approved", "return_rejected" …, or in the warehouse's words. Seeded ids are like "10061". */
    decideReturn: (id: string | number, status: string) => decideReturn(shop(), id, status),

    /** Signs a customer out everywhere. */
    endTokens(email: string) {
      const customer = shop().world.customers.find((one) => one.email === email);
      if (!customer) throw new Error(`No customer is called ${email}`);
      endTokensOf(shop(), customer);
    },

    setStock(name: string, stock: number) {
      variantCalled(shop(), name).stock = stock;
    },

    /** Also in the carts that hold it. */
    setPrice(name: string, rupees: number) {
      if (!(rupees >= 0)) throw new Error('A price is a number of rupees');
      variantCalled(shop(), name).price = rupees;
    },

    /** Carts keep the code, but it takes nothing off any more. */
    endCoupon(code: string) {
      const discount = shop().world.discounts.find((one) => one.code === code);
      if (!discount) throw new Error(`There is no coupon ${code}`);
      discount.endsAt = shop().now();
    },
  };
}
