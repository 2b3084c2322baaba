import {roundHalfUp} from '#/commerce/money/amounts';
import {formatNumber} from '#/platform/values';

/** Whole rupees, read back from the money text: plugins may have converted the amount on its way there. */
function rupeeFigure(moneyText: string): string {
  const [whole, ...decimals] = moneyText
    .replace(/^\D+/, '')
    .replace(/[^\d.]/g, '')
    .split('.');
  return whole ? `₹ ${formatNumber(roundHalfUp(Number(`${whole}.${decimals.join('')}`)))}` : '';
}

/** The shop's own words go with the exact amount, the usual ones with whole rupees. */
export const titleWithTotal = (own: string | undefined, usual: string, moneyText: string): string =>
  own ? `${own} ${moneyText}` : `${usual} ${rupeeFigure(moneyText)}`;
