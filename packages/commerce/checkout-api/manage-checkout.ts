/** Several changes of a checkout in one request, and what packages make of the checkout that comes back. */
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {joinParts} from '#/platform/values';
import {answerOf} from '../data-source/answers';
import {getCheckoutFields, getCheckoutFromResponse} from '../data-source/field-trees/checkout';
import type {ShopifySource} from '../data-source/frame';
import type {Attribute, DeliveryAddress, StorefrontResponse} from '../types';

/**
 * The changes a package may ask for through the filter. Address and email are not among them and
 * come from callers of manageCheckout.
 */
interface CheckoutChanges {
  lineItemsToAdd?: unknown[];
  lineItemsToUpdate?: unknown[];
  lineItemsToRemove?: string[];
  cartCustomAttributes?: Attribute[];
  applyDiscountCode?: string | false;
  removeDiscountCode?: boolean;
}

export interface ManageCheckoutInput extends CheckoutChanges {
  /** Without one a new checkout is made of the lines and attributes; the rest needs one that is there. */
  checkoutId?: string | null;
  shippingAddress?: DeliveryAddress | false;
  email?: string | false;
  /** The changes that packages wanted for a checkout are not judged again. */
  isValidatingCart?: boolean;
}

/**
 * The variables that a document can use, with their GraphQL types. The order here is the order in
 * which documentOf declares them.
 */
const VARIABLE_TYPES = {
  checkoutId: 'ID!',
  lineItemsToAdd: '[CheckoutLineItemInput!]!',
  lineItemsToUpdate: '[CheckoutLineItemUpdateInput!]!',
  lineItemsToRemove: '[ID!]!',
  customAttributes: '[AttributeInput!]!',
  shippingAddress: 'MailingAddressInput!',
  email: 'String!',
  discountCode: 'String!',
};

const isFilled = (list: unknown[] | undefined) => Boolean(list?.length);

/** In the order in which the store runs them. */
function stepsOf({checkoutId, ...input}: ManageCheckoutInput): string[] {
  const isNew = checkoutId === undefined || checkoutId === null;
  if (isNew) {
    // The lines are optional for a new checkout, so without any the argument is dropped together
    // with its variable.
    const lines = isFilled(input.lineItemsToAdd) ? 'lineItems: $lineItemsToAdd, ' : '';
    return [`checkoutCreate(input: {${lines}customAttributes: $customAttributes})`];
  }
  // A row is sent when its first member is truthy, so false for the address, email or code means
  // no change. The store runs mutation fields one after another, so a discount code is applied
  // after the lines have changed.
  const steps: [wanted: unknown, field: string, argument?: string][] = [
    [isFilled(input.lineItemsToAdd), 'checkoutLineItemsAdd', 'lineItems: $lineItemsToAdd'],
    [isFilled(input.lineItemsToUpdate), 'checkoutLineItemsUpdate', 'lineItems: $lineItemsToUpdate'],
    [isFilled(input.lineItemsToRemove), 'checkoutLineItemsRemove', 'lineItemIds: $lineItemsToRemove'],
    [input.shippingAddress, 'checkoutShippingAddressUpdateV2', 'shippingAddress: $shippingAddress'],
    [input.email, 'checkoutEmailUpdateV2', 'email: $email'],
    [isFilled(input.cartCustomAttributes), 'checkoutAttributesUpdateV2', 'input: {customAttributes: $customAttributes}'],
    [input.applyDiscountCode, 'checkoutDiscountCodeApplyV2', 'discountCode: $discountCode'],
    [input.removeDiscountCode, 'checkoutDiscountCodeRemove'],
  ];
  return steps
    .filter(([wanted]) => wanted)
    .map(([, field, argument]) => `${field}(${joinParts(['checkoutId: $checkoutId', argument])})`);
}

function documentOf(steps: string[]): string {
  const text = steps
    .map((step) => `${step} { checkout { ...CheckoutFragment } checkoutUserErrors { ...CheckoutErrorsFragment } }`)
    .join('\n');
  // GraphQL rejects a document that declares a variable it does not use, so the names are looked
  // up in the finished text. A discount step alone declares $checkoutId and $discountCode.
  const declared = Object.entries(VARIABLE_TYPES)
    .filter(([name]) => text.includes(`$${name}`))
    .map(([name, type]) => `$${name}: ${type}`)
    .join(', ');
  return `mutation updateCart(${declared}) {
${text}
}
fragment CheckoutFragment on Checkout {
${getCheckoutFields()}
}
fragment CheckoutErrorsFragment on CheckoutUserError { code field message }`;
}

export async function manageCheckout(source: ShopifySource, input: ManageCheckoutInput): Promise<StorefrontResponse> {
  const steps = stepsOf(input);
  // A document without steps would not be valid, so no request is made and the answer is empty.
  if (steps.length === 0) return answerOf({});
  // The attributes default to an empty list because checkoutCreate uses the variable in any case,
  // and its type does not allow null.
  const {cartCustomAttributes: customAttributes = [], applyDiscountCode: discountCode, isValidatingCart, ...rest} = input;
  const {checkoutId, lineItemsToAdd, lineItemsToUpdate, lineItemsToRemove, shippingAddress, email} = rest;
  const response = await source.gqlQuery({
    query: documentOf(steps),
    variables: {
      checkoutId,
      lineItemsToAdd,
      lineItemsToUpdate,
      lineItemsToRemove,
      customAttributes,
      shippingAddress,
      email,
      discountCode,
    },
  });
  // This flag ends the round trip between the two functions. A change is judged once, the changes
  // that follow from it are sent, and their answer is returned as it is.
  return isValidatingCart ? response : validateCart(source, response);
}

/** Packages may edit the checkout in the answer, or ask for changes of it; those go out in one more request. */
export async function validateCart(
  source: ShopifySource,
  response: StorefrontResponse,
  isGetCart = false,
): Promise<StorefrontResponse> {
  const cart = getCheckoutFromResponse(response);
  // Only null counts as gone. A variant that is undefined, as when the query did not ask for it,
  // leaves the line alone.
  const withoutVariant = (cart?.lineItems?.edges ?? []).filter(({node}) => node.variant === null);
  // Packages start from this proposal, but what they return replaces it. Without any package the
  // lines whose variant is gone are removed.
  const proposed: CheckoutChanges = {
    lineItemsToRemove: withoutVariant.map(({node}) => node.id),
    lineItemsToAdd: [],
    lineItemsToUpdate: [],
  };
  const wanted = await applyFilters<CheckoutChanges | Promise<CheckoutChanges>>('cart-response-validate', proposed, {
    cart,
    isGetCart,
  });
  // A package that only edits the checkout may return nothing, which counts as no changes.
  const {lineItemsToAdd, lineItemsToUpdate, lineItemsToRemove, cartCustomAttributes, applyDiscountCode, removeDiscountCode} =
    wanted ?? {};
  const changesLines = [lineItemsToAdd, lineItemsToUpdate, lineItemsToRemove, cartCustomAttributes].some(isFilled);
  // An answer without a checkout, such as one with errors, goes back untouched. So does one for
  // which nothing is wanted, including any edits made to it in place.
  if (!cart?.id || !(changesLines || applyDiscountCode || removeDiscountCode)) return response;

  // The answer to this request takes the place of the first, so edits made in place to the earlier
  // checkout are not carried over.
  const changed = await manageCheckout(source, {
    checkoutId: cart.id,
    lineItemsToAdd,
    lineItemsToUpdate,
    lineItemsToRemove,
    cartCustomAttributes,
    applyDiscountCode,
    removeDiscountCode,
    isValidatingCart: true,
  });
  // A caller that read the checkout expects it under node, whereas a mutation answers under the
  // name of its step. It is moved so that both cases read the same.
  return isGetCart ? answerOf({node: getCheckoutFromResponse(changed)}) : changed;
}
