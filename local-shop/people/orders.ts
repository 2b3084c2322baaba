/*
 * Expands short tables of rows into full orders for three customers. Each row lists parcels and
 * what they hold; seedOrders looks up the goods, works out discount, fees and total, and then
 * leads every parcel through the steps up to its status. Those steps come from wayTo and are
 * carried out by moveParcel, with dates that pastSteps spreads over the time since the order. All
 * times are written as days before now, so the orders keep their age whenever they are seeded.
 */
import {moveParcel, wayTo} from '../backend/orders/warehouse';
import {ON_DELIVERY} from '../backend/payment-methods';
import {deliveryFee, freeDeliveryFrom} from '../content/delivery';
import {toPaise} from '../storefront/values';
import type {Customer, Order, OrderLine, Product, Shipment} from '../types';

const day = 24 * 60 * 60 * 1000;

/**
 * One shipment of a row. The picked fields go into the Shipment unchanged, while the two below are
 * used up in building the order.
 */
interface Parcel extends Pick<Shipment, 'status' | 'delayStatus' | 'dayCount' | 'ndrCode'> {
  /** "tug-rope" or "brisko-chicken/3 kg" → quantity. */
  holds: Record<string, number>;
  /**
   * Counted back from now, like the row's daysAgo, and must be smaller than it, or the steps would
   * run backwards. Returns need it as well, since they begin after a delivery.
   */
  deliveredDaysAgo?: number;
}

/**
 * What a row leaves out is filled in by orderOf: paid, by UPI, without a coupon.
 */
interface Row {
  number: number;
  daysAgo: number;
  paymentMode?: Order['paymentMode'];
  financialStatus?: string;
  /** It took a tenth off. */
  coupon?: string;
  parcels: Parcel[];
}

/** Between them they hold every status that an order can have, in the warehouse's own words. */
const ashas: Row[] = [
  {
    number: 1014,
    daysAgo: 0,
    paymentMode: 'COD',
    financialStatus: 'PENDING',
    parcels: [{status: 'Order placed', holds: {'brisko-chicken': 1, 'tug-rope': 1}}],
  },
  {
    number: 1013,
    daysAgo: 1,
    parcels: [
      {status: 'Order shipped', dayCount: 3, holds: {'brisko-lamb': 2}},
      {status: 'Order placed', dayCount: 5, holds: {'cedar-bed': 1}},
    ],
  },
  {
    number: 1012,
    daysAgo: 3,
    parcels: [{status: 'Reached nearest hub', delayStatus: 'RUNNING DELAYED', dayCount: 4, holds: {'furnly-oatmeal-shampoo': 1}}],
  },
  {number: 1011, daysAgo: 1, parcels: [{status: 'Out for delivery', dayCount: 0, holds: {'miolo-tuna-in-jelly': 6}}]},
  {
    number: 1010,
    daysAgo: 4,
    paymentMode: 'COD',
    financialStatus: 'PENDING',
    parcels: [{status: 'Delivery failed', ndrCode: 5, dayCount: 3, holds: {'kosimo-cloud-bed': 1}}],
  },
  {
    number: 1009,
    daysAgo: 6,
    parcels: [
      {status: 'Delivered', delayStatus: 'EARLY DELIVERY', deliveredDaysAgo: 3, holds: {'trail-harness': 1, 'glow-ball': 2}},
    ],
  },
  {
    number: 1008,
    daysAgo: 45,
    parcels: [
      {status: 'Delivered', deliveredDaysAgo: 41, holds: {'jollo-peanut-crunchies': 2}},
      {status: 'Cancelled', holds: {'plush-duck': 1}},
    ],
  },
  {
    number: 1007,
    daysAgo: 12,
    parcels: [
      {status: 'Return Requested', deliveredDaysAgo: 8, holds: {'furnly-soft-brush': 1}},
      {status: 'Return approved', deliveredDaysAgo: 8, holds: {'kosimo-squeaky-ball': 1}},
    ],
  },
  {number: 1006, daysAgo: 20, parcels: [{status: 'Return rejected', deliveredDaysAgo: 16, holds: {'tandoo-rubber-bone': 1}}]},
  {
    number: 1005,
    daysAgo: 14,
    parcels: [
      {status: 'Out for pickup', deliveredDaysAgo: 10, holds: {'oakpup-puppy-nest': 1}},
      {status: 'Pick up failed', deliveredDaysAgo: 10, holds: {'miolo-ribbon-wand': 1}},
    ],
  },
  {
    number: 1004,
    daysAgo: 25,
    parcels: [
      {status: 'Return item picked up', deliveredDaysAgo: 21, holds: {'jollo-bounce-ball': 1}},
      {status: 'Item picked up and refund initiated', deliveredDaysAgo: 21, holds: {'furnly-rattle-mouse': 2}},
    ],
  },
  {
    number: 1003,
    daysAgo: 28,
    parcels: [
      {status: 'No item picked up and refund initiated', deliveredDaysAgo: 24, holds: {'miolo-felt-mouse': 1}},
      {status: 'Return reprocessed', deliveredDaysAgo: 24, holds: {'nuvvet-neem-shampoo': 1}},
    ],
  },
  {
    number: 1002,
    daysAgo: 60,
    financialStatus: 'REFUNDED',
    parcels: [
      {status: 'Returned to velmora', holds: {'miolo-purr-bed': 1}},
      {status: 'Refunded', deliveredDaysAgo: 56, holds: {'wand-film': 1}},
    ],
  },
  {number: 1001, daysAgo: 90, parcels: [{status: 'Consulted', holds: {'vet-visit': 1}}]},
];

/**
 * The numbers carry on below Asha's last, 1001, and Leela's follow at 997. None may occur twice,
 * because an order's id and key are made from its number.
 */
const ravis: Row[] = [
  {number: 1000, daysAgo: 4, parcels: [{status: 'Delivery failed', ndrCode: 6, dayCount: 3, holds: {'plush-duck': 1}}]},
  {
    number: 999,
    daysAgo: 5,
    parcels: [
      {status: 'Delivered', deliveredDaysAgo: 2, holds: {'tug-rope': 2, 'raw-bites': 1}},
      {status: 'Delivered', deliveredDaysAgo: 2, holds: {'cedar-bed': 1}},
    ],
  },
  {number: 998, daysAgo: 95, parcels: [{status: 'Delivered', deliveredDaysAgo: 92, holds: {'brisko-chicken': 1}}]},
];

/** Only orders remember it. */
const noLongerSold = {variantId: 99901, productId: 999, title: 'Brisko Duck Kibble', price: 649};

/** As uneven as real ones: other sizes than the first, several of each, a gift, paise, and what is no longer sold. */
const leelas: Row[] = [
  {
    number: 997,
    daysAgo: 3,
    coupon: 'APP10_123456',
    parcels: [
      {status: 'Delivered', deliveredDaysAgo: 1, holds: {'brisko-chicken/3 kg': 3, 'brisko-chicken/1 kg': 1, 'gift-mouse': 1}},
      {status: 'Out for delivery', dayCount: 3, holds: {'cat-dog-2': 3}},
      {status: 'Order placed', dayCount: 5, holds: {'cedar-bed/L': 1}},
    ],
  },
  {
    number: 996,
    daysAgo: 6,
    parcels: [{status: 'Delivered', deliveredDaysAgo: 2, holds: {'park-harness/M': 3, 'park-harness/L': 1}}],
  },
  {
    number: 995,
    daysAgo: 60,
    parcels: [
      {status: 'Delivered', deliveredDaysAgo: 57, holds: {'no-longer-sold': 1, 'parrot-mix/3 kg': 2, 'finch-mix/1 kg': 1}},
    ],
  },
];

/** The steps that have led to a status, spread evenly before and after the delivery. */
function pastSteps(status: string, orderedDaysAgo: number, deliveredDaysAgo?: number) {
  // The last step falls exactly on `to`, and the first comes one share after `from`: two statuses
  // between 6 and 3 days ago land on 4.5 and 3. An empty list gives no steps.
  const spread = (statuses: string[], from: number, to: number) =>
    statuses.map((one, index) => ({status: one, daysAgo: from - ((from - to) * (index + 1)) / statuses.length}));
  // When the latest step of an undelivered parcel took place: four days after the order, or for
  // young orders when a twentieth of their age is left. 60 days give 56, and 3 days give 0.15, so
  // no step lies in the future.
  const soonAfter = (daysAgo: number) => Math.max(daysAgo - 4, daysAgo / 20);
  const way = wayTo(status);
  if (deliveredDaysAgo === undefined) return spread(way, orderedDaysAgo, soonAfter(orderedDaysAgo));
  // One past "Delivered", so that the first slice includes it. If the way lacks it, indexOf's -1
  // becomes 0 and all steps fall into the second slice.
  const toTheDoor = way.indexOf('Delivered') + 1;
  // What follows the delivery takes up to seven days and ends at least one day ago: delivered 21
  // days ago, it ends at 14; delivered 8 days ago, at 1.
  return [
    ...spread(way.slice(0, toTheDoor), orderedDaysAgo, deliveredDaysAgo),
    ...spread(way.slice(toTheDoor), deliveredDaysAgo, Math.max(deliveredDaysAgo - 7, 1)),
  ];
}

/**
 * The products must include every handle and size that the rows name, apart from the one no longer
 * sold. The result runs by falling number, from 1014 to 995, not by date.
 */
export function seedOrders(now: Date, products: Product[], customers: Customer[]): Order[] {
  // The extra forty minutes put an order of "0 days ago" a little before now. Orders and parcel
  // steps share them, so their sequence holds.
  const ago = (days: number) => new Date(now.getTime() - days * day - 40 * 60 * 1000);

  // Without a size the first variant is taken: "brisko-chicken" is whichever comes first,
  // "brisko-chicken/3 kg" that very one. A misspelt name stops the seeding at once.
  const goodsOf = (name: string) => {
    // Has to come before the lookup, which throws for anything that is not among the products.
    if (name === 'no-longer-sold') return noLongerSold;
    const [handle, size] = name.split('/');
    const product = products.find((one) => one.handle === handle);
    const variant = product?.variants.find(({title}) => !size || title === size);
    if (!product || !variant) throw new Error(`Nothing is called ${name}`);
    return {variantId: variant.id, productId: product.id, title: product.title, price: variant.price};
  };

  // The price is for one piece, the discount for the whole line: three at 649 make 1947, and a
  // coupon takes 194.7 off.
  const lineOf = (name: string, quantity: number, coupon?: string): OrderLine => {
    const goods = goodsOf(name);
    return {...goods, quantity, discount: coupon ? toPaise((goods.price * quantity) / 10) : 0, attributes: []};
  };

  const orderOf = (customer: Customer, row: Row): Order => {
    const {number, daysAgo, paymentMode = 'UPI', financialStatus = 'PAID', coupon, parcels} = row;
    // deliveredDaysAgo is kept beside the shipment, not in it, because only the loop at the end
    // needs it.
    const packed = parcels.map(({holds, deliveredDaysAgo, ...facts}) => {
      const lines = Object.entries(holds).map(([name, quantity]) => lineOf(name, quantity, coupon));
      const shipment: Shipment = {...facts, lines: lines.map(({variantId, quantity}) => ({variantId, quantity}))};
      return {lines, shipment, deliveredDaysAgo};
    });
    const lines = packed.flatMap((parcel) => parcel.lines);
    const items = lines.reduce((sum, {price, quantity}) => sum + price * quantity, 0);
    // Goes through toPaise again, since adding decimals can bring binary fractions back, as 0.1 +
    // 0.2 does.
    const discount = toPaise(lines.reduce((sum, line) => sum + line.discount, 0));
    // Judged by the items before the discount, so a coupon cannot bring the fee back. A sum of
    // exactly freeDeliveryFrom is already free.
    const delivery = items < freeDeliveryFrom ? deliveryFee : 0;
    const cashFee = paymentMode === 'COD' ? ON_DELIVERY.fee : 0;
    // The cash fee is part of the total, but `fees` is left out altogether when there is none.
    const order: Order = {
      id: 7000 + number,
      number,
      key: `order-key-${number}`,
      customerId: customer.id,
      email: customer.email,
      createdAt: ago(daysAgo),
      lines,
      shipments: packed.map((parcel) => parcel.shipment),
      address: customer.addresses[0],
      discountCode: coupon,
      discount,
      delivery,
      ...(cashFee > 0 && {fees: {COD_FEE: cashFee}}),
      total: toPaise(items - discount + delivery + cashFee),
      paymentMode,
      financialStatus,
    };
    // Comes last because moveParcel takes the finished order. The shipments are the same objects
    // that the order holds, and the steps go in oldest first.
    for (const {shipment, deliveredDaysAgo} of packed) {
      for (const step of pastSteps(shipment.status, daysAgo, deliveredDaysAgo))
        moveParcel(order, shipment, step.status, ago(step.daysAgo));
    }
    return order;
  };

  // The `!` skips the check for a missing customer, so all three names must be among those passed
  // in.
  const of = (name: string, rows: Row[]) => rows.map((row) => orderOf(customers.find(({firstName}) => firstName === name)!, row));
  return [...of('Asha', ashas), ...of('Ravi', ravis), ...of('Leela', leelas)];
}
