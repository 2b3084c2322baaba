import type {Action} from '#/corvana-core/types';

export const message = (title: string | undefined): Action => ({action: 'SHOW_MESSAGE', params: {title}});

/** With a button that opens the cart. */
export const cartMessage = (title: string | undefined): Action => ({
  action: 'SHOW_MESSAGE',
  params: {title, buttonTitle: 'View Cart', buttonAction: {action: 'OPEN_CART'}},
});

export const ADDED = 'Added to cart';
export const SELECT_VARIANT = 'Please select a product variant';
export const WENT_WRONG = 'Something went wrong';

export function errorMessage(error: unknown): Action {
  const thrown = error as {message?: string; data?: {message?: string}} | undefined;
  return message(thrown?.message || thrown?.data?.message);
}
