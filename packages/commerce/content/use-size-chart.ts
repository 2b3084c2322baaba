import {useEffect, useState} from 'react';
import {applyFilters} from '#/corvana-core/hooks/hooks';

/** Empty until a plugin has answered, null when none has a chart for the product. */
export function useSizeChart({product: given}: {product?: unknown}) {
  const [product] = useState(given);
  const [sizeChartUrl, setSizeChartUrl] = useState<string | null>('');
  useEffect(() => {
    const ask = async () => setSizeChartUrl(await applyFilters<string | null>('custom-size-chart-url', null, {product}));
    ask().catch((error) => console.warn('The size chart could not be looked up:', error));
  }, [product]);
  return {sizeChartUrl};
}
