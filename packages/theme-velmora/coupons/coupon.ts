/** A coupon as the shop's offers service sends it, for the cart and for the product page. It has more members than the app reads. */
export interface PersonalizedCoupon {
  ID?: number;
  couponCode: string;
  coupon_code?: string;
  /** "bxgy" puts a product into the cart; all others are plain codes. */
  discountType?: string;
  bxgy?: {product_id: string; variant_id: string; quantity: number} | null;
  /** "active" while it is live. */
  status?: string;
  /** It does not apply to this cart. */
  disabled?: boolean;
  /** Rupees, on this cart. */
  saveAmount?: number;
  saveText?: string;
  /** What it saves, or why it does not apply. */
  saveAppText?: string;
  descriptionHeading?: string;
  descriptionBody?: string;
  summaryDescription?: string;
  couponSubtitle?: string;
  /** A JSON list of texts. */
  termsAndConditions?: string | null;
  icon?: string | null;
  /** "Game" is played on the page of `redirectionLink`. */
  type?: string | null;
  redirectionLink?: string | null;
}

export type CouponLists = Partial<Record<'enabled' | 'disabled' | 'food_coupons', PersonalizedCoupon[]>>;

export interface CouponListResponse {
  coupons?: CouponLists;
}
