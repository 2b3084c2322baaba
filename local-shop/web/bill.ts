/*
 * Renders the table of goods, discounts, delivery, fees and total, for a cart before payment and
 * for an order after it. `cartBill` and `orderSummary` each reshape their source into a `Bill`,
 * and `billTable` draws both, so the two pages stay alike.
 */
import {html} from 'hono/html';
import type {ShopCart} from '../storefront/carts';
import {addressLines} from '../storefront/places';
import {findVariant} from '../storefront/shelf';
import type {Order, Product, Variant, World} from '../types';
import {rupees} from './layout';

interface Bill {
  /**
   * `total` is what the whole line costs after its own discount. For an order of 2 at 250 with 50
   * off, that is 250 × 2 − 50 = 450.
   */
  lines: {product?: Product; variant?: Variant; title: string; quantity: number; total: number}[];
  discounts: {title: string; amount: number}[];
  delivery: number;
  fees?: Order['fees'];
  total: number;
}

/**
 * A fee without an entry here is still shown, under its raw name.
 */
const feeTitles: Record<string, string> = {
  PLATFORM_FEE: 'Platform fee',
  SAMPLE_FEE: 'Sample fee',
  PRESCRIPTION_VERIFICATION_FEE: 'Prescription check',
  COD_FEE: 'Payment on delivery',
};

/**
 * The title spans the columns for picture and name, which keeps the amount under the line prices.
 */
const row = (title: string, amount: string) => html`<tr><td colspan="2">${title}</td><td>${amount}</td></tr>`;

/**
 * The total is printed as given and not added up from the rows, so callers must pass one that
 * agrees with them. A delivery of 0 reads "Free", and the variant title "Default Title" is left
 * out.
 */
const billTable = ({lines, discounts, delivery, fees = {}, total}: Bill) =>
  html`<table>
    ${lines.map(({product, variant, title, quantity, total: price}) => {
      const picture = variant?.picture ?? product?.pictures[0];
      const size = variant && variant.title !== 'Default Title' ? `${variant.title}, ` : '';
      return html`<tr>
        <td>${picture && html`<img src="/cdn/shop/files/${picture.file}?width=112" alt="" />`}</td>
        <td>${title}<small>${size}${quantity} ${quantity === 1 ? 'piece' : 'pieces'}</small></td>
        <td>${rupees(price)}</td>
      </tr>`;
    })}
    ${discounts.map(({title, amount}) => row(title, `−${rupees(amount)}`))}
    ${row('Delivery', delivery ? rupees(delivery) : 'Free')}
    ${Object.entries(fees).map(([name, fee]) => row(feeTitles[name] ?? name, rupees(fee)))}
    <tr class="total"><td colspan="2">Total</td><td>${rupees(total)}</td></tr>
  </table>`;

/** What was bought, where it goes and how it is paid. */
export const orderSummary = (order: Order, world: World) =>
  html`<h2>Your order</h2>
    ${billTable({
      ...order,
      lines: order.lines.map((line) => ({
        ...line,
        ...findVariant(world, line.variantId),
        total: line.price * line.quantity - line.discount,
      })),
      discounts: order.discount ? [{title: order.discountCode ?? 'Discount', amount: order.discount}] : [],
    })}
    ${order.address && html`<h2>Delivery to</h2>${addressLines(order.address, true, true).map((line) => html`${line}<br />`)}`}
    <p>${order.paymentMode === 'COD' ? 'You pay when it arrives.' : `Paid by ${order.paymentMode}.`}</p>`;

/**
 * `cart.total` does not include the delivery, so it is added here, just as the checkout does when
 * it places the order.
 */
export const cartBill = (cart: ShopCart) =>
  billTable({
    lines: cart.lines.map((line) => ({...line, title: line.product.title})),
    discounts: cart.discounts.map(({code, discount, amount}) => ({title: code ?? discount.title, amount})),
    delivery: cart.delivery,
    total: cart.total + cart.delivery,
  });
