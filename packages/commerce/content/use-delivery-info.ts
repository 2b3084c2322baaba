import {useCallback, useEffect, useRef, useState} from 'react';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {appStorageApi, useAppStorage} from '#/corvana-core/state/app-storage';

type Product = {id?: string} | null | undefined;

/** Who delivers, and what there is to tell, is up to a plugin or theme. */
async function lookUp(pincode: string, product: Product): Promise<unknown[]> {
  const about = {deliveryData: false, product};
  const check = applyFilters<unknown>('delivery-info-checker-function', null, about);
  if (typeof check !== 'function') return [];
  return applyFilters('delivery-info-checker-response', await check(pincode, about), {pincode, ...about});
}

/** The delivery of a product to a pincode: the given one, else the one last looked up on this device. */
export function useDeliveryInfoByPincode({pincode: given = '', product}: {pincode?: string; product?: Product} = {}) {
  const [deliveryInfos, setDeliveryInfos] = useState<unknown[]>([]);
  const [isLoading, setIsLoading] = useState(false);
  const remembered = useAppStorage((state) => state.delivery_pincode as string | undefined);
  const own = given || remembered;
  const fallback = applyFilters('corvana-delivery-checker-initial-pincode', given);
  const pincode = own || fallback;

  const latest = useRef({product, lookups: 0});
  latest.current.product = product;

  const fetchDeliveryInfo = useCallback(async (wanted: string, saves = true) => {
    const lookup = ++latest.current.lookups;
    const isNewest = () => lookup === latest.current.lookups;
    setIsLoading(true);
    try {
      const found = await lookUp(wanted, latest.current.product);
      if (!isNewest()) return;
      setDeliveryInfos(found);
      const storage = appStorageApi().getState();
      if (saves && storage.delivery_pincode !== wanted) storage.setkeyValue('delivery_pincode', wanted);
    } catch (error) {
      console.error('Error fetching delivery info:', error);
    } finally {
      if (isNewest()) setIsLoading(false);
    }
  }, []);

  // biome-ignore lint/correctness/useExhaustiveDependencies: where a pincode comes from is no reason to look it up again
  useEffect(() => {
    if (pincode && product?.id) fetchDeliveryInfo(pincode, Boolean(own));
  }, [pincode, product?.id, fetchDeliveryInfo]);

  return {deliveryInfos, isLoading, pincode, fetchDeliveryInfo};
}
