import {SOMETHING_WENT_WRONG} from '#/corvana-screens/actions/tell';
import {textsForShoppers} from '../customer/user-errors';
import type {CartActionResult} from '../types';
import type {CartChangeResult} from './engine';

/** Why a change has not come about as the shopper wanted; absent when it has. */
export function refusalOf(result: CartChangeResult): string | undefined {
  const errors = result ? [...(result.messages ?? []), ...result.userErrors] : [{message: ''}];
  if (errors.length === 0) return undefined;
  return textsForShoppers(errors).join('\n') || SOMETHING_WENT_WRONG;
}

export function answerTo(result: CartChangeResult, success: string): CartActionResult {
  const refusal = refusalOf(result);
  return refusal ? {status: 'fail', message: refusal} : {status: 'success', message: success};
}
