/** The steps that both models of the product page take. */
import type {Action, AnyRecord, OnAction, PageState} from '#/corvana-core/types';
import {SOMETHING_WENT_WRONG, tell} from '#/corvana-screens/actions/tell';
import {pageInFront} from '#/corvana-screens/navigation/page-in-front';
import type {Attribute, CartActionResult, ShopifyCartLine} from '../../types';
import {ADDED, reasonOf, VIEW_CART} from './messages';

/**
 * A missing, unreadable or zero quantity counts as 1; the text "2" is read as 2.
 */
export const pageQuantity = (page: PageState): number => Number(page.quantity) || 1;

export type GivenAttributes = Attribute[] | Record<string, string> | null | undefined;

/**
 * A list passes unchanged, a record such as {For: "Bruno"} becomes [{key: "For", value: "Bruno"}],
 * and null gives an empty list.
 */
export function formatAttributes(given: GivenAttributes): Attribute[] {
  return Array.isArray(given) ? given : Object.entries(given ?? {}).map(([key, value]) => ({key, value}));
}

interface Adding {
  onAction: OnAction | undefined;
  /**
   * Called inside the try of `addFromPage`, so an error while building is told like a failed add.
   */
  build(): Action;
  /** The cart opens afterwards, however it went, unless the page itself still needs filling in or the shopper has left it. */
  buynow: boolean;
  tellsSuccess: boolean;
  tellsRefusal: boolean;
}

export async function addFromPage({
  onAction,
  build,
  buynow,
  tellsSuccess,
  tellsRefusal,
}: Adding): Promise<CartActionResult | undefined> {
  // Taken before the wait, so that the question asked afterwards is about the page on which the
  // shopper tapped.
  const isInFront = pageInFront();
  try {
    const answer = (await onAction?.(build())) as CartActionResult | undefined;
    const opensCart = buynow && isInFront();
    // The success message offers a button to the cart, so it is left out when the cart opens
    // anyway.
    if (answer?.status === 'success' && tellsSuccess && !opensCart) tell(onAction, ADDED, VIEW_CART);
    if (answer?.status === 'fail' && tellsRefusal && answer.message) tell(onAction, answer.message);
    // A refused answer still opens the cart; a thrown error skips this and returns undefined.
    if (opensCart && !answer?.needsDetails) onAction?.({action: 'OPEN_CART'});
    return answer;
  } catch (error) {
    console.error('The product was not added to the cart:', error);
    tell(onAction, reasonOf(error));
  }
}

export interface LineChange {
  quantity?: number;
  /** Sent in place of the change. */
  corvanaAction?: Action | false;
}

export async function updateFromPage(
  onAction: OnAction | undefined,
  line: ShopifyCartLine | undefined,
  {quantity = 1, corvanaAction}: LineChange,
  about: AnyRecord,
): Promise<void> {
  try {
    // Without an action of its own, a change needs a line to work on. The error is caught below,
    // so the caller's promise still resolves and the shopper gets the general message.
    if (!corvanaAction && !line) throw new Error('The variant is not in the cart');
    // The quantity and the line id come after `about`, so nothing in it can replace them.
    const params = {updateCartPageStateRequired: false, ...about, quantity, lineItemId: line?.id};
    await onAction?.(corvanaAction || {action: 'UPDATE_CART_V2', params});
  } catch (error) {
    console.error('The quantity was not changed:', error);
    tell(onAction, SOMETHING_WENT_WRONG);
  }
}
