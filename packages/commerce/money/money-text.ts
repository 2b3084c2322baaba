import type {Money} from '../types';
import {currencyHelper} from './price';

/** The price of a money record; nothing where the store gave no amount. */
export function moneyText(money: Partial<Money> | null | undefined): string | undefined {
  return money?.amount ? currencyHelper(money.amount, money.currencyCode) : undefined;
}
