/** The currency that the shopper has chosen. It holds for a whole run: a change starts the app anew. */
import {getOption} from '#/corvana-core/settings/build-config';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {asList} from '#/corvana-core/templates/values';
import type {Action, ActionContext} from '#/corvana-core/types';
import {SOMETHING_WENT_WRONG, tell} from '#/corvana-screens/actions/tell';
import {restartApp} from '#/platform/app';
import {request} from '#/platform/http';
import {allWritten} from '#/platform/storage';

/**
 * The key in app storage; the chooser reads the selection under it too.
 */
export const SELECTION = 'corvana_currency_switcher';

export interface CurrencyOption {
  currency_code: string;
  currency_name?: string;
  moneyFormat?: string;
}

export interface CurrencySelection extends CurrencyOption {
  default_currency: string;
  /**
   * Absent when initCurrency stored the shop's default, and 1 when the shopper picked the default.
   */
  conversion_rate?: number | string;
}

export interface OfferedCurrencies {
  default_currency_code?: string;
  currency_list?: CurrencyOption[];
}

export const storedSelection = () => appStorageApi().getState()[SELECTION] as CurrencySelection | null | undefined;

const store = (selection: CurrencySelection) => appStorageApi().getState().setkeyValue(SELECTION, selection);

export function initCurrency({default_currency_code: code, currency_list}: OfferedCurrencies): void {
  // A stored selection wins, so a shopper's choice survives each start, even when the shop's
  // default changes.
  if (storedSelection() || !code) return;
  const option = asList<CurrencyOption>(currency_list).find(({currency_code}) => currency_code === code);
  // A default code that the list lacks stores nothing, and setCurrency then has no currency to
  // convert from.
  if (option) store({...option, default_currency: code});
}

export function converted<Price extends {amount?: unknown}>(
  price: Price,
  selection: CurrencySelection | null | undefined,
): Price {
  // A missing or unreadable rate becomes NaN, which fails the test below and leaves the price
  // untouched.
  const rate = Number.parseFloat(String(selection?.conversion_rate));
  if (!selection || selection.default_currency === selection.currency_code || !(rate > 0)) return price;
  // The amount becomes text with two decimals: "250" at a rate of 0.012 gives "3.00".
  const amount = (Number.parseFloat(String(price.amount)) * rate).toFixed(2);
  return {...price, moneyFormat: selection.moneyFormat, amount, currency: selection.currency_code};
}

async function getConversionRate(from: string, to: string): Promise<number> {
  if (from === to) return 1;
  const address = getOption('currencyRatesUrl', '');
  const {data} = await request<{rates?: Record<string, number>}>('GET', address, {query: {currency: from}});
  const rate = Number(data.rates?.[to]);
  if (!(rate > 0)) throw new Error(`There is no rate from ${from} to ${to}`);
  return rate;
}

export async function setCurrency({params}: Action, {handleAction}: ActionContext): Promise<void> {
  try {
    const option = params as unknown as CurrencyOption;
    // Rates run from the shop's default, not from the currency shown now, because the prices to
    // convert are in the default.
    const from = storedSelection()?.default_currency;
    if (!from) throw new Error('The shop names no default currency');
    // The rate is awaited before store is called, so a failed request keeps the earlier selection.
    store({...option, default_currency: from, conversion_rate: await getConversionRate(from, option.currency_code)});
  } catch (error) {
    console.error('The currency could not be changed:', error);
    await tell(handleAction, SOMETHING_WENT_WRONG);
    return;
  }
  // The restart must wait for the writes, or the next run could start with the old selection.
  await allWritten();
  await restartApp();
}
