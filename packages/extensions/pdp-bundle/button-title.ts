import {roundHalfUp} from '#/commerce/money/amounts';
import {convertedPrice, currencyHelper} from '#/commerce/money/price';
import {formatNumber} from '#/platform/values';

/** Whole rupees, of what plugins have made of the amount. */
function rupeeFigure(amount: string): string {
  const [whole, ...decimals] = amount.replace(/[^\d.]/g, '').split('.');
  return whole ? `₹ ${formatNumber(roundHalfUp(Number(`${whole}.${decimals.join('')}`)))}` : '';
}

/** The shop's own words go with the exact amount, the usual ones with whole rupees where the price is in rupees. */
export function titleWithTotal(own: string | undefined, usual: string, total: string | number, currency?: string): string {
  const price = convertedPrice(total, currency);
  const isInRupees = (price.currency ?? 'INR') === 'INR';
  return own || !isInRupees
    ? `${own || usual} ${currencyHelper(total, currency)}`
    : `${usual} ${rupeeFigure(String(price.amount ?? ''))}`;
}
