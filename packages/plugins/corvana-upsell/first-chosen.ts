import {linePrices} from '#/commerce/cart-page/line-prices';
import type {ShopifyCartLine} from '#/commerce/types';
import {lineKind} from '#/theme-velmora/cart/lines/line-kind';
import {GIFT_MARK} from '../cart-rules/lines';
import {REWARD_MARK} from '../corvana-buy-x-get-y/rewards';

const MARKS = [GIFT_MARK.key, REWARD_MARK.key];

/** Gifts, rewards and samples tell nothing of what the shopper is looking for. */
function isChosen(line: ShopifyCartLine): boolean {
  const {isOrdinary, readsAsFree, hasPage} = lineKind(line, linePrices(line).isLineItemFree);
  return isOrdinary && !readsAsFree && hasPage && !line.attributes?.some(({key}) => MARKS.includes(key));
}

/** The store puts new lines first, and with them what a promotion has just added. */
export const firstChosenProduct = (lines: ShopifyCartLine[] = []): string | undefined =>
  (lines.find(isChosen) ?? lines[0])?.merchandise.product?.id;
