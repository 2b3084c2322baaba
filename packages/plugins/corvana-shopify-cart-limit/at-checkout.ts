import type {LegacyCart} from '#/commerce/types';
import type {ActionContext} from '#/corvana-core/types';
import {tell} from '#/corvana-screens/actions/tell';
import {
  type CartLimitMessage,
  checkCartItemQuantityLimit,
  checkCollectionQuantityAndValue,
  checkIfCartQuantityExceeds,
  checkIfCartValueExceeded,
} from './checks';
import type {CartLimitSettings} from './settings';

/** The state of the page on which the shopper has tapped, with the cart. */
export interface CheckoutAttempt {
  currentCart?: LegacyCart | null;
  blockData?: unknown;
  canCheckout?: boolean;
}

interface Attempt {
  settings: CartLimitSettings;
  input: CheckoutAttempt;
  dependencies?: Partial<ActionContext>;
  showMessage?: boolean;
}

/** A shop that lets such carts through warns only of the limits of the whole cart. */
function firstPassedLimit({settings, input, dependencies}: Attempt): CartLimitMessage | undefined {
  const whole = {settings, currentCart: input.currentCart ?? (dependencies?.appStorageState?.checkout as LegacyCart | null)};
  const ofPage = {settings, currentCart: input.currentCart ?? (input.blockData as LegacyCart | null)};
  const verdicts = [
    settings.disable_checkout && checkCollectionQuantityAndValue(ofPage),
    settings.enable_limit_cart_total_value !== false && checkIfCartValueExceeded(whole),
    settings.enable_quantity_limit && checkIfCartQuantityExceeds(whole),
    settings.disable_checkout && settings.enable_item_quantity_limit && checkCartItemQuantityLimit(whole),
  ];
  return verdicts.flatMap((verdict) => (verdict ? verdict.errorMessages : []))[0];
}

/** Tells the shopper of the first limit that the cart passes, and refuses the checkout where the shop wants that. */
export function limitCartValueAndQty(attempt: Attempt): CheckoutAttempt {
  const {settings, input, dependencies, showMessage = true} = attempt;
  const passed = firstPassedLimit(attempt);
  if (!passed) return {...input};
  if (showMessage) void tell(dependencies?.handleAction, passed.errorMessage);
  return {...input, ...(settings.disable_checkout && {canCheckout: false})};
}
