/** A gift that the cart's value unlocks, as the shop's gift service tells it. */
import type {LegacyCart} from '#/commerce/types';
import {postToBackend, type Wrapped} from '../backend/client';
import type {LineToRemove} from '../cart/gifts/gift-actions';

export interface FreeGiftItem extends Partial<Record<'brand' | `category${1 | 2 | 3 | 4 | 5}`, string>> {
  /** The numbers of its product and variant. */
  pId: string;
  vId: string;
  sku?: string;
  title?: string;
  variantTitle?: string;
  handle?: string;
  image?: string;
  /** A number, or a word such as "Free". */
  price?: string;
  compartAtPrice?: number | string;
  percentageDiscount?: number | string;
  /** In stock. */
  qty?: number | string;
  /** "Claim", "Claimed" or "Locked". */
  status?: string;
  headerTitle?: string;
  /** How near a locked gift is, 0 to 100. */
  loaderPercentage?: number;
  /** The ribbon's text. */
  tags?: string;
  priceTooltipText?: string;
  /** `AOV` is the cart value that unlocks it. */
  IPAData?: {AOV?: number | string};
}

/** What the service wants done to the cart that it was sent. */
export interface Instructions {
  isClearCart?: boolean;
  removeTheseFromCart?: LineToRemove[];
}

export type FreeGiftReply = Wrapped<Instructions & {freeGifts?: FreeGiftItem[]}>;

export const getFreeGifts = (cart: LegacyCart, pincode: string | undefined) =>
  postToBackend<FreeGiftReply | null>('/app/IPA/v2', {cart, pincode}, {headers: {'ngrok-skip-browser-warning': 'any'}});

export const quantityOf = ({qty}: FreeGiftItem): number => Number.parseInt(String(qty), 10);

/** No number for "Free". */
export const numberIn = (amount: unknown): number => Number.parseFloat(String(amount));

export const isUnlocked = ({status}: FreeGiftItem): boolean => status === 'Claim' || status === 'Claimed';
