/** Puts the lines of an earlier order into the cart again, one after the other, and tells truly how that went. */
import type {Attribute, CartActionResult} from '#/commerce/types';
import type {OnAction} from '#/corvana-core/types';
import {SOMETHING_WENT_WRONG, tell} from '#/corvana-screens/actions/tell';
import {pageInFront} from '#/corvana-screens/navigation/page-in-front';

interface OrderedLine {
  quantity: number;
  variant?: {id?: string; sku?: string | null; product?: {id?: string}} | null;
}

interface ReorderOptions {
  /** Marks the new lines of the cart with where they came from. */
  attribute?: Attribute;
  /** Says "Added to cart" when something was added and nothing failed. */
  confirms?: boolean;
}

/** Samples, rewards and free gifts are not for sale. */
const NOT_FOR_SALE = /(SAM|REW|FG)$/;

async function add({quantity, variant}: OrderedLine, attribute: Attribute, onAction: OnAction): Promise<CartActionResult> {
  const params = {
    product: {node: {id: variant?.product?.id}},
    variant: {node: {id: variant?.id}},
    quantity,
    customAttributes: [attribute],
  };
  try {
    const result = (await onAction({action: 'ADD_TO_CART_V2', params})) as CartActionResult | undefined;
    if (result) return result;
  } catch (error) {
    console.error('A line could not be ordered again:', error);
  }
  return {status: 'fail', message: SOMETHING_WENT_WRONG};
}

/** Ends in the cart, unless the shopper has gone on meanwhile. Run it through `useBusy`, so that a double tap adds nothing twice. */
export async function reorder(
  lines: readonly OrderedLine[],
  onAction: OnAction,
  {attribute = {key: 'corvana', value: 'true'}, confirms = false}: ReorderOptions = {},
): Promise<void> {
  const wanted = lines.filter(({variant}) => variant?.id && !NOT_FOR_SALE.test(variant.sku ?? ''));
  const failures = new Set<string>();
  const isInFront = pageInFront();
  for (const line of wanted) {
    const {status, message} = await add(line, attribute, onAction);
    if (status === 'success') continue;
    // Only a shopper who has been sent to sign in gets no message.
    if (!message) return;
    failures.add(message);
  }
  // One message shows at a time.
  if (failures.size > 0) await tell(onAction, [...failures].join('\n'));
  else if ((confirms || !isInFront()) && wanted.length > 0) await tell(onAction, 'Added to cart');
  if (isInFront()) await onAction({action: 'OPEN_CART'});
}
