import {SOMETHING_WENT_WRONG} from '#/corvana-screens/actions/tell';
import {NOT_AVAILABLE} from '../cart/line-quantities';
import {textsForShoppers} from '../customer/user-errors';
import type {CartActionResult, CartUserError} from '../types';
import type {CartChangeResult} from './engine';

/** Of a product that is no longer sold, the store says only that it knows no such id. */
const inWords = (error: Partial<CartUserError>) => (error.field?.includes('merchandiseId') ? {message: NOT_AVAILABLE} : error);

/** Why a change has not come about as the shopper wanted; absent when it has. */
export function refusalOf(result: CartChangeResult): string | undefined {
  const errors = result ? [...(result.messages ?? []), ...result.userErrors.map(inWords)] : [{message: ''}];
  if (errors.length === 0) return undefined;
  return textsForShoppers(errors).join('\n') || SOMETHING_WENT_WRONG;
}

export function answerTo(result: CartChangeResult, success: string): CartActionResult {
  const refusal = refusalOf(result);
  return refusal ? {status: 'fail', message: refusal} : {status: 'success', message: success};
}
