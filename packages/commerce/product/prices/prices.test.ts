/*
 * Checks the price a card shows, with and without the first-available setting, and the app-only
 * price read from a product's tag. Both hooks run on fixed numbers, with the money format set once
 * for all cases.
 */
import {renderHook} from '@testing-library/react';
import {expect, test} from 'vitest';
import {shopConfig} from '../../shop/shop-config';
import {setShopSettings} from '../testing';
import {useAppPrice} from './app-price';
import {useShopifyProductV2} from './card-prices';

shopConfig.set({shop: {moneyFormat: '₹{{amount}}'}});
const money = (amount: number) => ({amount: String(amount), currencyCode: 'INR'});
const range = {minVariantPrice: money(999), maxVariantPrice: money(1500)};
/**
 * The cheapest size is sold out, so the lowest price and the first available one differ: 999
 * against 1299.
 */
const variants = [
  {id: 'small', availableForSale: false, price: money(999)},
  {id: 'large', availableForSale: true, price: money(1299), compareAtPrice: money(1500)},
];
/**
 * Both ranges are the same object, so the product's own lowest price is never a reduction: 999 is
 * not above 999.
 */
const product = {id: 'p', priceRange: range, compareAtPriceRange: range, variants: {edges: variants.map((node) => ({node}))}};

// For the large size, 201 off 1500 is 13.4 percent, shown as "13 %".
test.each([
  [
    'first_available_product_price',
    {isOnSale: true, salePercentage: '13 %', finalSalePrice: '₹1299', finalRegularPrice: '₹1500'},
  ],
  ['1', {isOnSale: false, salePercentage: null, finalSalePrice: 999, finalRegularPrice: 999}],
])("a card's prices with the setting %s", (setting, shown) => {
  setShopSettings({first_available_product_price: setting});
  const {result} = renderHook(() => useShopifyProductV2({product}));
  expect(result.current).toMatchObject({...shown, salePrice: 999, regularPriceWithCurrency: ''});
});

// 499 less 20 percent is 399.2, shown as "399"; less half it is 249.5, shown as "250". "soon" is
// no number, so nothing is taken off.
test.each([
  [['new', '_corvana-discount:20'], '399', '20'],
  [['_corvana-discount:50'], '250', '50'],
  [['_corvana-discount:soon'], '499', 0],
])("the app's price with the tags %j", (tags, appExclusivePrice, appExclusivePricePercentage) => {
  const {result} = renderHook(() => useAppPrice({tags, salePrice: 499, regularPrice: 599}));
  expect(result.current).toMatchObject({appExclusivePrice, appExclusivePricePercentage});
});
