/*
 * Checks the rules for the order of variants and for the stock text against tables of small
 * made-up products.
 */
import {expect, test} from 'vitest';
import {bestOfferVariant, lowestStockVariant, shownVariants, unitsLeftText} from './rules';

/**
 * A stock of null means that the count is unknown. Without compareAt the variant has no earlier
 * price.
 */
type Row = [title: string, stock: number | null, price: number, compareAt?: number];

const money = (amount: number) => ({amount: String(amount), currencyCode: 'INR'});
/**
 * The title doubles as the id, so titles must differ within a product. Only a stock of 0 makes a
 * variant unavailable; null leaves it for sale.
 */
const variants = (rows: Row[]) => ({
  edges: rows.map(([title, stock, price, compareAt]) => ({
    node: {
      id: title,
      title,
      quantityAvailable: stock,
      availableForSale: stock !== 0,
      price: money(price),
      compareAtPrice: compareAt ? money(compareAt) : null,
    },
  })),
});

// biome-ignore format: a table
test.each<[string, Row[], string[]]>([
  ['the largest saving comes first', [['S', 9, 90, 100], ['M', 9, 150, 200], ['L', 9, 280, 300]], ['M', 'S', 'L']],
  ['of equal savings the earlier', [['S', 9, 100], ['M', 9, 150, 200], ['L', 9, 250, 300]], ['M', 'S', 'L']],
  ['a saving that is sold out is neither best nor shown', [['S', 9, 100], ['M', 0, 100, 900], ['L', 9, 250, 300]], ['L', 'S']],
  ['a price above the earlier one is no saving', [['S', 9, 100], ['M', 9, 250, 200]], ['S', 'M']],
  ['a product that is sold out shows its first variant', [['S', 0, 100], ['M', 0, 150, 200]], ['S']],
  ['no variants', [], []],
])('%s', (_name, rows, shown) => {
  // In the first case the savings are 10, 50 and 20: M moves to the front, while S and L keep
  // their order and are not sorted by saving.
  const all = variants(rows);
  expect(shownVariants(all, bestOfferVariant(all)).map(({title}) => title)).toEqual(shown);
});

// A count of 4 is told and 5 is not. Of two equal stocks the earlier gets the text, and 0 or null
// is passed over.
test.each<[(number | null)[], (string | undefined)[]]>([
  [
    [4, 9],
    ['4 units left', undefined],
  ],
  [
    [5, 9],
    [undefined, undefined],
  ],
  [
    [3, 1, 1],
    [undefined, '1 unit left', undefined],
  ],
  [
    [0, null],
    [undefined, undefined],
  ],
])('stocks of %j read %j', (stocks, texts) => {
  // The place serves as title because unitsLeftText tells variants apart by title.
  const all = variants(stocks.map((stock, place) => [`${place}`, stock, 100]));
  expect(all.edges.map(({node}) => unitsLeftText(node, lowestStockVariant(all)))).toEqual(texts);
});
