/** For a message with a button that opens the cart. */
export const VIEW_CART = {buttonTitle: 'View Cart', buttonAction: {action: 'OPEN_CART'}};

export const ADDED = 'Added to cart';
export const SELECT_VARIANT = 'Please select a product variant';
export const NO_SUCH_VARIANT = 'This combination is not available';

export function reasonOf(error: unknown): string | undefined {
  const thrown = error as {message?: string; data?: {message?: string}} | undefined;
  return thrown?.message || thrown?.data?.message;
}
