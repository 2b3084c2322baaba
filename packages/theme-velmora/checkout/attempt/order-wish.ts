import type {LegacyCart, ShopifyCart} from '#/commerce/types';
import type {CoreDispatch} from '#/corvana-core/types';
import type {PaymentMethod} from '../methods';

/** What the shopper saw when they pressed "Place Order". Nothing that changes later gets into the order. */
export interface OrderWish {
  /** With the address that it goes to. */
  cart: LegacyCart;
  /** The figure on the button. */
  amount: number;
  method: PaymentMethod;
  /** The page's cart, and the way to show another one there. */
  shown: Partial<ShopifyCart>;
  coreDispatch?: CoreDispatch;
  /** Where the page would send the order by now. */
  addressNow?(): LegacyCart['shippingAddress'];
  addressList?: unknown[];
  defaultAddressId?: string;
  /** Who has pressed. */
  customerId?: string;
  /** Gateway orders that are paid, but whose money is back, by the shopper's own word. */
  refunded?: (string | undefined)[];
}
