/*
 * A block hands over its cart changes, and they leave as one MANAGE_CART action. The answer can
 * then open the cart page or be written into the state of the nearest page. The hook returns that
 * function together with a loading flag tied to the action.
 */
import {useNearestPageState} from '#/corvana-core/state/page-state';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {pageInFront} from '#/corvana-screens/navigation/page-in-front';
import {useLoading} from '#/corvana-ui/buttons/use-loading';
import type {CartActionResult, ManageCartInput} from '../types';

type CartChange = Pick<
  ManageCartInput,
  'lineItemsToAdd' | 'lineItemsToUpdate' | 'lineItemsToRemove' | 'applyDiscountCode' | 'removeDiscountCode'
> & {
  /** The action tells the shopper how it went. */
  showMessage?: boolean;
  openCartOnComplete?: boolean;
  /** The page that the block stands on shows the cart. */
  updateCartPageStateRequired?: boolean;
};

/** Any mix of cart changes in one go, for blocks that show meanwhile that something happens. */
export function useCartActions(_props?: unknown) {
  const page = useNearestPageState();
  const [cartActionLoading, whileChanging] = useLoading();

  async function change({openCartOnComplete, updateCartPageStateRequired, showMessage, ...input}: CartChange) {
    const {lineItemsToAdd, lineItemsToUpdate, lineItemsToRemove, applyDiscountCode, removeDiscountCode} = input;
    const params = {
      lineItemsToAdd,
      lineItemsToUpdate,
      ...(showMessage && {showMessage}),
      lineItemsToRemove,
      applyDiscountCode,
      removeDiscountCode,
    };
    return (await whileChanging(() => handleAction({action: 'MANAGE_CART', params}))) as CartActionResult | undefined;
  }

  async function manageCart(input: CartChange): Promise<void> {
    // Made before the request and asked after it: the shopper may have gone to another page by
    // then, and the cart should not open over that one.
    const isInFront = pageInFront();
    const result = await change(input);
    if (input.openCartOnComplete && isInFront()) {
      // Not awaited, so a cart page that fails to open is only logged, and the page state below is
      // still written.
      handleAction({action: 'OPEN_INAPP_PAGE', pageId: 'cartPageCheckout'}).catch((error) =>
        console.error('The cart did not open:', error),
      );
    }
    if (result?.cartResponse && input.updateCartPageStateRequired) page?.getState().setBlockData(result.cartResponse);
  }

  return {manageCart, cartActionLoading};
}
