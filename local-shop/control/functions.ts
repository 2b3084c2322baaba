import {moveShipment} from '../backend/orders/warehouse';
import {decideReturn} from '../backend/returns/progress';
import {forgetCart} from '../storefront/carts';
import {endTokensOf} from '../storefront/tokens';
import type {ShopContext} from '../types';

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

    /** "tug-rope", or with the variant's title: "brisko-chicken/3 kg". */
    setStock(name: string, stock: number) {
      const [handle, ...title] = name.split('/');
      const variants = shop().world.products.find((product) => product.handle === handle)?.variants;
      const variant = title.length ? variants?.find((one) => one.title === title.join('/')) : variants?.[0];
      if (!variant) throw new Error(`Nothing is called ${name}`);
      variant.stock = stock;
    },
  };
}
