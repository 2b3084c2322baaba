import {useEffect, useState} from 'react';
import {bestOffer} from '../../backend/products';

const NO_OFFER = 400;

/** What the backend says in praise of a variant's price. A failed question leaves the last answer standing. */
export function useBestOffer(variantId: string | undefined): string {
  const [praise, setPraise] = useState('');
  useEffect(() => {
    if (!variantId) return;
    let isCurrent = true;
    bestOffer(variantId).then(
      ({data}) => isCurrent && setPraise((last) => (data?.code === NO_OFFER ? '' : data?.message || last)),
      (error) => console.error('Error in best response API', error),
    );
    return () => {
      isCurrent = false;
    };
  }, [variantId]);
  return praise;
}
