import {useEffect, useState} from 'react';
import {shopifyIdHelper} from '#/commerce/shop/ids';
import {analytics} from '#/corvana-core/analytics/analytics';
import {useUser} from '#/corvana-core/state/user';
import {engagement} from '#/platform/engagement';
import {eventNames} from '../analytics/event-names';
import {askBackend, type Wrapped} from '../backend/client';

type Categories = Partial<Record<'category' | `category${2 | 3 | 4 | 5}`, string>>;

export interface ReorderProduct extends Categories {
  productId?: number | string;
  variantId?: number | string;
  handle?: string;
  sku?: string;
  title?: string;
  variantTitle?: string;
  price?: number | null;
  /** The MRP. */
  oldPrice?: number | null;
  brand?: string;
  inventory_quantity?: number;
  imgUrl?: string;
  /** A finished text. */
  orderDate?: string;
}

interface Reorders {
  headerText?: string;
  products?: ReorderProduct[];
}

export const SOURCE = 'Reorder';

async function readReorders(customerId: string): Promise<Reorders | undefined> {
  const options = {query: {customerId}, headers: {'Content-Type': 'application/json'}};
  const {data} = await askBackend<Wrapped<Reorders & {HeaderText?: string}>>('GET', '/order/get-reorder-products-v2', options);
  if (typeof data !== 'object') throw new Error('The answer is no JSON');
  const response = data?.response;
  // The backend has spelt the heading's name both ways.
  return response ? {products: response.products, headerText: response.headerText ?? response.HeaderText} : undefined;
}

const listItem = (product: ReorderProduct, place: number) => ({
  currency: 'INR',
  item_sku: product.sku,
  item_id: product.productId,
  item_name: product.title,
  price: Number(product.price),
  item_brand: product.brand,
  coupon: '',
  item_variant: product.variantTitle,
  quantity: product.inventory_quantity,
  index: place + 1,
  item_category: product.category || '',
  item_category2: product.category2 || '',
  item_category3: product.category3 || '',
  item_category4: product.category4 || '',
  item_category5: product.category5 || '',
  discount: 0,
});

function trackList({products, headerText: widget}: Reorders = {}): void {
  if (!products?.length) return;
  analytics.track(eventNames.reorderItemList, {items: products.map(listItem), widget, source: SOURCE});
  engagement.track(eventNames.viewItemList, {widget, source: SOURCE});
}

/** What the signed-in customer has ordered before. Nobody ever sees another customer's list. */
export function useReorder(): {isLoading: boolean; response?: Reorders} {
  const {user, isLoggedin} = useUser();
  const customer = isLoggedin ? user : null;
  const [isLoading, setLoading] = useState(false);
  const [kept, keep] = useState<{of: unknown; response?: Reorders}>();

  useEffect(() => {
    if (!customer) return keep(undefined);
    let isCurrent = true;
    setLoading(true);
    readReorders(String(shopifyIdHelper(customer.id, true)))
      .then((response) => {
        if (!isCurrent) return;
        keep({of: customer.id, response});
        trackList(response);
      })
      .catch((error) => console.error('Error fetching reorder products:', String(error)))
      .finally(() => isCurrent && setLoading(false));
    return () => {
      isCurrent = false;
    };
  }, [customer]);

  if (!customer) return {isLoading: false};
  return {isLoading, response: kept?.of === customer.id ? kept?.response : undefined};
}
