/** The mark against repeats is a metafield of the cart. A store that allows none must still let the lines be changed. */
import {StorefrontError} from '../storefront/request';
import {type CartChangeData, CartManageDocument, type CartManageVariables, useCartManageMutation} from './documents/manage';
import {sendCartChange} from './requests';

type Answer = CartChangeData | null | undefined;

const UnmarkedDocument = CartManageDocument.replace(/^ *(\$marks:|\$shouldMark:|cartMetafieldsSet\(|last_change:).*\n/gm, '');

const PASSING = new Set<string | undefined>(['THROTTLED', 'INTERNAL_SERVER_ERROR', 'TIMEOUT']);

let isMarkRefused = false;

const sendUnmarked = ({marks, shouldMark, ...variables}: CartManageVariables) =>
  sendCartChange<Answer>(UnmarkedDocument, variables, useCartManageMutation.getKey());

export async function sendMarkedChange(variables: CartManageVariables): Promise<Answer> {
  if (isMarkRefused) return sendUnmarked(variables);
  try {
    return await sendCartChange<Answer>(CartManageDocument, variables, useCartManageMutation.getKey());
  } catch (error) {
    // A store that is only too busy, or has failed, has nothing against the mark.
    if (!variables.shouldMark || !(error instanceof StorefrontError) || error.hasRun || PASSING.has(error.code)) throw error;
    const answer = await sendUnmarked(variables);
    isMarkRefused = true;
    return answer;
  }
}
