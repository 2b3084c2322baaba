/** The coupons and bank offers that the shop's offers service has for the page's product. */
import {shopifyIdHelper} from '#/commerce/shop/ids';
import type {ProductNode} from '#/commerce/types';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {useAnswer} from '#/corvana-core/state/use-answer';
import {getUser} from '#/corvana-core/state/user';
import {osName} from '#/platform/device';
import {providedField} from '../../analytics/product-categories';
import {postToBackend} from '../../backend/client';
import type {PersonalizedCoupon} from '../../coupons/coupon';
import {usePageProduct} from '../page-state';

export interface PdpOffersRequest {
  /**
   * A single SKU from offersRequest, a list from the earlier block.
   */
  sku: string | string[];
  page_name: 'pdp';
  quantity: ['1'];
  pincode?: string;
  platform: 'app';
  deviceType: string;
  productId?: string;
  brands: string;
  email: string | false;
  id?: string;
  tags?: string[];
}

/** The SKU is the first variant's, whichever is chosen. */
export function offersRequest(product: ProductNode): PdpOffersRequest {
  // Without a customer the email becomes false and the id undefined, which JSON leaves out of the
  // body. The same goes for an unset pincode. A product without variants sends an empty SKU.
  const customer = getUser();
  return {
    sku: product.variants?.edges[0]?.node.sku ?? '',
    page_name: 'pdp',
    quantity: ['1'],
    pincode: (appStorageApi().getState().localPinCode as string | null | undefined) ?? undefined,
    platform: 'app',
    deviceType: `Mobile (${osName()})`,
    productId: shopifyIdHelper(product.id, true),
    brands: product.vendor ?? providedField(product, 'custom_brand') ?? '',
    email: customer?.email || false,
    id: customer?.id,
    tags: product.tags,
  };
}

/**
 * One shared array, so an empty result is the same reference on every render and does not look
 * like a change.
 */
const NONE: PersonalizedCoupon[] = [];

async function readOffers(request: PdpOffersRequest): Promise<PersonalizedCoupon[]> {
  const body = await postToBackend<{coupons?: PersonalizedCoupon[]} | null>('/offers/v2/personalize/app', request);
  // A null body, or coupons that are not a list, count as no offers, so callers can rely on an
  // array.
  return Array.isArray(body?.coupons) ? body.coupons : NONE;
}

/** Asked for once for each product that the page shows. Until they have come, the list is empty. */
export function useProductOffers(isOn: boolean, requestFor = offersRequest) {
  const record = usePageProduct();
  // A record may carry its product under either name; product goes first.
  const product = record?.product ?? record?.node;
  // The key holds just the product's id, so choosing another size asks nothing new. When the
  // setting is off or no product is there yet, the key is falsy and no request is made, which is
  // also why product! holds inside the reader.
  const {answer: coupons = NONE, isAwaited} = useAnswer(
    isOn && product && [product.id],
    () => readOffers(requestFor(product!)),
    "The product's offers could not be read:",
    {renews: true},
  );
  // An empty list alone does not tell waiting from having no offers; isAwaited does.
  return {coupons, isAwaited};
}
