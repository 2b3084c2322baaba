/**
 * What the local shop holds. One state serves every service: an order lowers the stock that the store reports, an
 * address saved on one side is there on the other. Ids are plain numbers; each service writes them in its own form.
 */

import type {PetProfile} from '#/theme-velmora/backend/pets';

export interface Metafield {
  namespace: string;
  key: string;
  /** As the store sends it: always text. */
  value: string;
  type?: string;
}

export interface Picture {
  /** File name below `/cdn/shop/files/`. */
  file: string;
  alt?: string;
  width: number;
  height: number;
}

export interface Media {
  kind: 'image' | 'video' | 'external-video' | 'model';
  picture: Picture;
  /** The video's or model's own file, or the address of an outside video. */
  file?: string;
}

export interface Variant {
  id: number;
  sku: string;
  title: string;
  /** In the order of the product's options. */
  options: {name: string; value: string}[];
  /** Rupees. */
  price: number;
  compareAtPrice?: number;
  /** Absent: the store does not count this variant. */
  stock?: number;
  /** Sold although none is left. */
  backOrder?: boolean;
  weight?: number;
  weightUnit?: 'GRAMS' | 'KILOGRAMS';
  picture?: Picture;
  metafields: Metafield[];
}

export interface Product {
  id: number;
  handle: string;
  title: string;
  vendor: string;
  /** Food, Treats, Toys, Beds, Grooming, Pharmacy, Services. */
  type: string;
  tags: string[];
  descriptionHtml: string;
  options: {name: string; values: string[]}[];
  variants: Variant[];
  pictures: Picture[];
  media: Media[];
  metafields: Metafield[];
  createdAt: Date;
  /** Higher sells better. */
  sales: number;
  /** The store refuses more of it in one cart. */
  limitPerCart?: number;
  isGiftCard?: boolean;
  /** Not found by a search. */
  unlisted?: boolean;
}

export interface Collection {
  id: number;
  handle: string;
  title: string;
  description: string;
  picture?: Picture;
  /** In the shop's own order. */
  productIds: number[];
}

/** What the backend knows of an address beyond the store's own fields. */
export interface AddressDetails {
  house?: string;
  building?: string;
  area?: string;
  /** "Home", "Office" or "Others". */
  type?: string;
  /** What the maps call the place of its pin. */
  place?: string;
  email?: string;
  petName?: string;
  createdAt: Date;
  updatedAt?: Date;
}

export interface Address {
  id: number;
  firstName?: string;
  lastName?: string;
  company?: string;
  address1?: string;
  address2?: string;
  city?: string;
  province?: string;
  provinceCode?: string;
  country?: string;
  countryCode?: string;
  zip?: string;
  phone?: string;
  latitude?: number;
  longitude?: number;
  /** Absent while the backend does not know the address. */
  details?: AddressDetails;
}

/** All that the app sends of a pet is kept. */
export type Pet = Required<Omit<PetProfile, 'id' | 'age'>> & {id: number};

export interface Customer {
  /** Known to the shop's backend, not to the store. */
  pets?: Pet[];
  id: number;
  email: string;
  phone?: string;
  firstName?: string;
  lastName?: string;
  password: string;
  disabled?: boolean;
  acceptsMarketing?: boolean;
  tags: string[];
  note?: string;
  metafields?: Metafield[];
  addresses: Address[];
  defaultAddressId?: number;
  /** As told in the address form. */
  petName?: string;
  createdAt: Date;
  updatedAt: Date;
}

export interface AccessToken {
  token: string;
  customerId: number;
  expiresAt: Date;
}

export interface OrderLine {
  variantId: number;
  productId: number;
  title: string;
  quantity: number;
  price: number;
  discount: number;
  attributes: {key: string; value: string}[];
}

export interface Shipment {
  /** Waybill; absent until the parcel is packed. */
  awb?: string;
  status: string;
  delayStatus?: string;
  failedDeliveryStatus?: string;
  lines: {variantId: number; quantity: number; returnedQuantity?: number}[];
  shippedAt?: Date;
  deliveredAt?: Date;
  /** Every status that it has had since the order was placed, oldest first. */
  history?: {status: string; at: Date}[];
  /** Days from the order to the door, as promised; absent: what its pincode takes. */
  dayCount?: number;
  /** Why the courier came back, which decides what the next attempt asks for: 5 a phone number, 6 an address. */
  ndrCode?: number;
  /** The next attempt that the shopper has asked for. */
  rescheduled?: {day: Date; address?: string};
  /** Of the latest return; digits, since the app sends it back as a number. */
  returnRequestId?: string;
  /** The returns that shoppers have sent, oldest first. */
  returns?: ReturnRequest[];
}

export interface ReturnedItem {
  variantId: number;
  quantity: number;
  reason: string;
  issue?: string;
  comment: string;
  imageUrls: string[];
}

export interface ReturnRequest {
  id: string;
  items: ReturnedItem[];
  refundAmount: number;
  /** Where it begins in the parcel's history. */
  firstStep: number;
  /** What was asked for, to know a repeat by. */
  sent: string;
}

export interface Order {
  id: number;
  /** #1014 is number 1014. */
  number: number;
  /** Opens the order without a sign-in. */
  key: string;
  customerId?: number;
  email?: string;
  createdAt: Date;
  lines: OrderLine[];
  shipments: Shipment[];
  address?: Address;
  discountCode?: string;
  discount: number;
  delivery: number;
  /** Beside the delivery: "PLATFORM_FEE", "COD_FEE" and the like → rupees. */
  fees?: Record<string, number>;
  total: number;
  paymentMode: 'COD' | 'UPI' | 'CARD';
  financialStatus: string;
  cancelledAt?: Date;
  note?: string;
  /** The cart it came from: one cart makes one order, however often it is asked. */
  cartToken?: string;
}

export interface Discount {
  /** Automatic discounts have none. */
  code?: string;
  title: string;
  kind: 'percentage' | 'fixed' | 'free-delivery' | 'bxgy';
  /** Per cent or rupees. */
  amount: number;
  minimum?: number;
  /** At most so many rupees off. */
  maximum?: number;
  /** Lines that it takes part of; absent: the whole order. */
  entitled?(product: Product): boolean;
  /** Units of entitled lines that the cart must hold. */
  minimumQuantity?: number;
  newCustomersOnly?: boolean;
  endsAt?: Date;
  productId?: number;
}

export interface ContentPage {
  id: number;
  handle: string;
  title: string;
  body: string;
}

export interface Article extends ContentPage {
  picture?: Picture;
  excerpt: string;
  author: string;
  publishedAt: Date;
  tags: string[];
}

export interface Review {
  id: number;
  productId: number;
  rating: number;
  title: string;
  body: string;
  name: string;
  verified: boolean;
  createdAt: Date;
  /** File names, like a product's pictures. */
  pictures: string[];
}

export interface Metaobject {
  id: number;
  type: string;
  handle: string;
  fields: {key: string; value: string; type: string}[];
}

/** The seeded world; `people/`, `catalogue/` and `content/` build it anew for every start and reset. */
export interface World {
  products: Product[];
  collections: Collection[];
  customers: Customer[];
  tokens: AccessToken[];
  orders: Order[];
  discounts: Discount[];
  pages: ContentPage[];
  /** refund-policy, privacy-policy, terms-of-service, shipping-policy. */
  policies: ContentPage[];
  blogs: {id: number; handle: string; title: string; articles: Article[]}[];
  redirects: {path: string; target: string}[];
  metaobjects: Metaobject[];
  reviews: Review[];
  /** The code service sends codes to customers only. */
  refusesNewNumbers?: boolean;
}

/** What a service gets to work with. */
export interface ShopContext {
  world: World;
  now(): Date;
  /** The next number of a kind: the same in every run. */
  nextId(kind: string): number;
  /** Text that nobody guesses but every run repeats. */
  secret(kind: string): string;
  /** Places an order from a cart, as every road to an order does: lowers the stock and ends the cart. */
  placeOrder(order: Omit<Order, 'id' | 'number' | 'key' | 'createdAt' | 'shipments' | 'financialStatus'>, paid: boolean): Order;
  /** Happens so many seconds from now by the shop's clock, whether or not anybody is there. */
  later(seconds: number, happen: () => void): void;
  /** Whoever asks or looks first lets everything happen that is due. */
  catchUp(): void;
  /** Told on the terminal and on the control page: codes, links that would be mailed. */
  tell(line: string): void;
}
