import type {Action, OnAction} from '#/corvana-core/types';
import {TRY_AGAIN, tell} from '#/corvana-screens/actions/tell';
import {isLineStored} from '../cart/stored-cart';
import type {CartActionResult} from '../types';

function refusalOf({params}: Action, answer: CartActionResult | undefined): string | undefined {
  if (params?.quantity === 0) return isLineStored(params.lineItemId) ? TRY_AGAIN : undefined;
  return answer?.status === 'fail' ? answer.message : undefined;
}

/** For cards of cart lines: says why a quantity has stayed as it was. The line's hook does not read the answers. */
export function tellingRefusals(onAction: OnAction): OnAction {
  return async (action) => {
    const answer = await onAction(action);
    const title = action?.action === 'UPDATE_CART_V2' && refusalOf(action, answer as CartActionResult | undefined);
    if (title) await tell(onAction, title);
    return answer;
  };
}
