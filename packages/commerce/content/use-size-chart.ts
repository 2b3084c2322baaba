import {useState} from 'react';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {useAnswer} from '#/corvana-core/state/use-answer';

/** Empty until a plugin has answered, null when none has a chart for the product. */
export function useSizeChart({product: given}: {product?: unknown}) {
  const [product] = useState(given);
  const ask = async () => applyFilters<string | null>('custom-size-chart-url', null, {product});
  const {answer: sizeChartUrl = ''} = useAnswer('once', ask, 'The size chart could not be looked up:');
  return {sizeChartUrl};
}
