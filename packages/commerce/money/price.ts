import {applyFilters} from '#/corvana-core/hooks/hooks';
import {appPluginStoreApi} from '#/corvana-core/plugins/store';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {decodeEntities} from '#/platform/html';
import {type ShopConfig, shopConfig} from '../shop/shop-config';
import {amountText, roundHalfUp} from './amounts';
import {aroundAmount, inMoneyFormat} from './money-format';

interface PriceData {
  moneyFormat?: string;
  amount?: number | string;
  currency?: string;
}

const moneyFormatOf = (config: ShopConfig) => config?.shop?.moneyFormat;

export function stripHtmlTags(text: string): string;
export function stripHtmlTags(text: string | null | undefined): string | null | undefined;
export function stripHtmlTags(text: string | null | undefined) {
  return text
    ?.trim()
    .replace(/<[^>]+>/g, '')
    .trim();
}

const isMoneyFormatOff = () => Boolean(appPluginStoreApi().getState().plugins.shopify?.settings?.disable_cuurency_helper);

/** Plugins may convert the price. */
function filtered(data: PriceData): PriceData {
  try {
    const {moneyFormat, amount, currency} = applyFilters<PriceData>('corvana-shopify-price-data', {
      ...data,
      moneyFormat: isMoneyFormatOff() ? undefined : data.moneyFormat,
    });
    return {moneyFormat, amount, currency};
  } catch (error) {
    console.error('A plugin failed to convert a price:', error);
    return data;
  }
}

/** Whole amounts have no decimals, all others two. */
function shown(amount: number | string): number | string {
  const value = Number.parseFloat(String(amount));
  return Number.isInteger(value) ? value : amountText(value, 2);
}

function priceText(moneyFormat: string | undefined, price: number | string, code: string | undefined): string {
  const {moneyFormat: format, amount = '', currency = ''} = filtered({moneyFormat, amount: shown(price), currency: code});
  const {currency: chosen, currencySymbol} = appStorageApi().getState();
  if (chosen || currencySymbol) return `${currencySymbol || chosen} ${amount}`;
  return format ? inMoneyFormat(decodeEntities(format), amount) : `${amount} ${currency}`;
}

/** Until the shop has told how it writes prices. */
function plainPriceText(price: number | string, code: string | undefined): string {
  const {amount = '', currency = ''} = applyFilters<PriceData>('corvana-shopify-price-data', {amount: price, currency: code});
  return `${currency} ${amount}`;
}

function written(amount: number | string, currency: string | undefined): string {
  const shop = shopConfig.get()?.shop;
  try {
    if (shop) return priceText(shop.moneyFormat, amount, currency);
  } catch (error) {
    console.error('A price could not be written in the money format of the shop:', error);
  }
  return plainPriceText(amount, currency);
}

/** A price as the shop writes it. Never throws: every price of every screen comes through here. */
export function currencyHelper(amount: number | string, currency?: string): string {
  try {
    return stripHtmlTags(written(amount, currency));
  } catch (error) {
    console.error('A price could not be written:', error);
    return '';
  }
}

/** What plugins have made of a price, for those who reckon on: its text can hold signs between the digits. */
export const convertedPrice = (amount: number | string, currency?: string) =>
  filtered({moneyFormat: moneyFormatOf(shopConfig.get()), amount: shown(amount), currency});

/** What stands around the shop's amounts, such as "₹ "; until the shop has told, the given code. */
export function getCurrency(code = ''): string {
  const format = moneyFormatOf(shopConfig.get());
  return format ? aroundAmount(format) : `${code} `;
}

/** How far two amounts lie apart, in the shop's money format and without needless decimals. */
export function differenceAmountCalculator(one: unknown, other: unknown, currency = ''): string {
  const difference = String(roundHalfUp(Math.abs(Number(one) - Number(other)), 2));
  const format = moneyFormatOf(shopConfig.get());
  return format ? stripHtmlTags(inMoneyFormat(decodeEntities(format), difference)) : `${currency} ${difference}`;
}

/** For views that show prices: they draw again as soon as the shop has told how it writes them. */
export const useMoneyFormat = (): string | undefined => shopConfig.use(moneyFormatOf);

/** The same for the prices in templates. */
export const moneyFormatState = {getState: () => ({value: moneyFormatOf(shopConfig.get())}), subscribe: shopConfig.subscribe};
