import {applyFilters} from '#/corvana-core/hooks/hooks';
import {amountText} from '../../money/amounts';
import {currencyHelper} from '../../money/price';

const DISCOUNT_TAG = '_corvana-discount:';

interface Prices {
  tags?: string[];
  salePrice: number;
  regularPrice: number;
  /** "pdp" is the product page, "plp" a list. */
  source?: 'pdp' | 'plp';
}

/** The price that only the app gives: a tag of the product carries the percentage. */
export function useAppPrice({tags, salePrice, regularPrice, source = 'plp'}: Prices) {
  const tagged = tags?.find((tag) => tag.startsWith(DISCOUNT_TAG))?.split(':')[1];
  const percentage = tagged && Number(tagged) > 0 ? tagged : 0;
  const defaults = {enabled: false, plpText: '', pdpText: '', priceType: 'salePrice'};
  const {enabled, plpText, pdpText, priceType} = applyFilters('app-exclusive-pricing-config', defaults);
  const base = priceType === 'salePrice' ? salePrice : regularPrice;
  const appExclusivePrice = amountText((base * (100 - Number(percentage))) / 100);
  return {
    enabled,
    customText: source === 'pdp' ? pdpText : plpText,
    appExclusivePricePercentage: percentage,
    appExclusivePrice,
    appExclusivePriceWithCurrency: currencyHelper(appExclusivePrice),
  };
}
