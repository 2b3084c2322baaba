/** What the card of a cart line shows: its prices and savings, and the discounts behind them. */
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {getExtensionConfig} from '#/corvana-core/plugins/settings';
import {isLooselyTrue, wholeNumber} from '#/corvana-core/settings/readings';
import {amountOf} from '../cart/amounts';
import {amountText, roundHalfUp} from '../money/amounts';
import {currencyHelper, getCurrency, stripHtmlTags} from '../money/price';
import type {Money, ShopifyCartLine} from '../types';
import {calculateLineItemDiscountAmout, calculateLineItemSavings} from './savings';
import {countsEarlierPrices, showsDecimals} from './shown-amounts';

/** Empty where there is no price, as for a product that never cost more. */
export const priceText = (amount: number, currency?: string) => (Number.isNaN(amount) ? '' : currencyHelper(amount, currency));

/**
 * A price whose amount reads as NaN gives an empty text here, while a real zero is still written
 * out as a price.
 */
const unitText = (price: Money | null | undefined) => priceText(amountOf(price), price?.currencyCode);

/**
 * Only the earlier unit price is multiplied by the quantity here; the sale price takes the line's
 * total as it comes. At a price of 80 and an earlier one of 100, `onSale` is true; at 100 and 100
 * it is false, and a comparison with NaN is false too, so a line without a readable earlier price
 * is not on sale.
 */
function prices({estimatedCost, quantity}: ShopifyCartLine) {
  const {amount: price, compareAtAmount: earlier, totalAmount: total} = estimatedCost ?? {};
  const regularPrice = stripHtmlTags(priceText(quantity * amountOf(earlier), earlier?.currencyCode));
  return {
    unitRegularPrice: unitText(earlier),
    unitSalePrice: unitText(price),
    regularPrice,
    regularPriceWithCurrency: regularPrice,
    salePrice: stripHtmlTags(priceText(amountOf(total), price?.currencyCode)),
    onSale: amountOf(price) < amountOf(earlier),
  };
}

/** Shops that round their gifts' prices say up to which amount a line is one. */
function shownTotalDecimals(): number {
  if (showsDecimals()) return 2;
  // `toFixed` takes 0 to 100 digits, so a setting outside that range, such as -1 or 101, counts as
  // 0.
  const decimals = wholeNumber(getExtensionConfig('shopify', 'free_gift_price_to_fixed_value', 0), 0);
  return decimals >= 0 && decimals <= 100 ? decimals : 0;
}

/**
 * Key and value must both match exactly, capitals included.
 */
export const isGiftMark = ({key, value}: {key: string; value: string}) =>
  (key === 'corvana_free_gift' || key === '_corvana_free_gift') && value === 'Free Gift';

function free({attributes}: ShopifyCartLine, total: number) {
  // `total` is what remains after discounts. With the setting at 5, a line of 4.99 is free and one
  // of 5 is not; with the default 0, only the second test lets a line of exactly 0 through.
  const isLineItemFree = total < wholeNumber(getExtensionConfig('shopify', 'max_price_for_free_gift', 0)) || total === 0;
  // A free line with attributes needs a gift mark among them. One that carries only an engraving
  // is free but no gift.
  return {isLineItemFree, isFreeGift: isLineItemFree && (!attributes?.length || attributes.some(isGiftMark))};
}

/** Automatic discounts have titles, the shopper's own ones codes. */
function discounts({discountAllocations}: ShopifyCartLine) {
  const allocations = Array.isArray(discountAllocations) ? discountAllocations : [];
  const namesTitles = isLooselyTrue(applyFilters<unknown>('condition-for-script-title-showing-in-cart', true));
  // Allocations without a title drop out, as the empty array adds nothing to the flattened list.
  const titles = namesTitles ? allocations.flatMap(({title}) => title || []) : [];
  return {
    discountTitle: titles.length > 0 ? titles.join('\n') : null,
    lineItemDiscountCodes: allocations.flatMap(({code}) => (code ? applyFilters('corvana-coupon-title-display', code) : [])),
  };
}

export function linePrices(line: ShopifyCartLine) {
  const {estimatedCost, merchandise, quantity} = line;
  const currency = getCurrency(estimatedCost?.totalAmount?.currencyCode);
  const shown = prices(line);
  const unitPrice = amountOf(estimatedCost?.amount);
  const discount = calculateLineItemDiscountAmout(line);
  // Three at 199.99 less a discount of 50 make 549.97. `free` gets this number and not the shown
  // text, so a line of 0.40 is not free by default, even where no decimals are shown.
  const total = roundHalfUp(unitPrice * quantity - discount, 2);
  const lineItemTotalPrice = amountText(total, shownTotalDecimals());
  // `||` also catches NaN and 0, so a line without an earlier price falls back to its present unit
  // price.
  const lineItemRegularPrice = (amountOf(estimatedCost?.compareAtAmount) || unitPrice) * quantity;
  // `hasSavings` is read back from this text, so a saving that the text gives as zero does not
  // count as one.
  const itemSavingsAmount = amountText(calculateLineItemSavings(line, countsEarlierPrices()), showsDecimals() ? 2 : 0);
  const variantPrice = amountOf(merchandise.price);
  // Off sale, both variant amounts are the same.
  const variantRegularPrice = shown.onSale ? amountOf(merchandise.compareAtPrice) : variantPrice;
  return {
    ...shown,
    lineItemTotalPrice,
    lineItemSubTotalPriceWithCurrency: currencyHelper(lineItemTotalPrice, currency),
    lineItemRegularPrice,
    lineItemRegularPriceWithCurrency: priceText(lineItemRegularPrice, currency),
    variantLineItemRegularPriceWithCurrency: priceText(variantRegularPrice * quantity, currency),
    variantLineItemSalePriceWithCurrency: priceText(variantPrice * quantity, currency),
    itemSavingsAmount,
    itemSavingsWithCurrency: currencyHelper(itemSavingsAmount, currency),
    hasSavings: Number(itemSavingsAmount) > 0,
    hasDiscount: discount > 0,
    ...discounts(line),
    ...free(line, total),
  };
}
