/*
 * Gathers what the blocks of a cart page need into one flat object. The cart comes from the page,
 * is turned into the older cart form for blocks and plugins, and is reckoned by cartAmounts under
 * the shop's rules before its figures become text. The checkout is started through onAction, while
 * a delivery address goes to the store and the cart that comes back is put into the page state.
 */
import {useMemo} from 'react';
import {applyFilters} from '#/corvana-core/hooks/hooks';
import {usePageState, usePageStateApi} from '#/corvana-core/state/page-state';
import type {AnyRecord, OnAction} from '#/corvana-core/types';
import {useLoading} from '#/corvana-ui/buttons/use-loading';
import {cartAmounts} from '../cart/amounts';
import {addCartDeliveryAddress, type DeliveryAddressResult} from '../cart/buyer';
import {convertCartLineItemsToLegacyLineItems, shopifyCartToLegacyCart} from '../cart/legacy-cart';
import {amountText} from '../money/amounts';
import {currencyHelper, useMoneyFormat} from '../money/price';
import type {DeliveryAddress, ShopifyCart} from '../types';
import {usePageCart} from './page-cart';
import {amountRules} from './shown-amounts';

/** The figures as blocks show them. */
function shownFigures(pageCart: Partial<ShopifyCart>) {
  const rules = amountRules();
  const amounts = cartAmounts(pageCart, rules);
  const {savings, reductions, discounts, priceBeforeSavings} = amounts;
  // Takes text as well as numbers because cartDiscountSavings is rounded text when there are
  // discounts and the number 0 when there are none.
  const text = (amount: number | string) => currencyHelper(amount, amounts.currencyCode);
  // In whole numbers even where the others have decimals: it stands beside a coupon's name.
  const cartDiscountSavings = discounts > 0 ? amountText(discounts) : discounts;
  // cartTotalPayable and cartTotalPayableWithCurrency are two amounts, both as text: the first is
  // the store's total, unrounded and without the fee, the second the shown total with the fee
  // where it is due. Without decimals, a total of 640.4 and savings of 59.4 give a cartTotalPrice
  // of 640 + 59 = 699.
  return {
    cartSubTotalAmount: amounts.shownTotal,
    cartTotalSavings: savings,
    cartTotalSavingsWithCurrency: text(savings),
    cartTotalSavingWithoutDiscount: reductions,
    cartTotalSavingWithoutDiscountWithCurrency: text(reductions),
    cartDiscountSavings,
    cartDiscountSavingsWithCurrency: text(cartDiscountSavings),
    cartTotalPrice: priceBeforeSavings,
    cartTotalPricelwithCurrency: text(priceBeforeSavings),
    cartTotalPayable: text(amounts.total),
    cartTotalPayableWithCurrency: text(amounts.payable),
    shippingFee: rules.shippingFee,
    shippingFeeWithCurrency: text(rules.shippingFee),
    isFreeShipping: amounts.isFreeShipping,
  };
}

function useCheckout(onAction: OnAction | undefined) {
  const [checkoutLoading, whileOpening] = useLoading();
  async function openCheckout(params?: AnyRecord): Promise<void> {
    if (!onAction) return console.log('onAction is not defined=>');
    try {
      // The catch stands outside whileOpening, so the loading state sees the failure and ends too.
      // Callers of openCheckout get no rejection.
      await whileOpening(() => onAction({action: 'START_CHECKOUT', params}));
    } catch (error) {
      console.error('The checkout did not start:', error);
    }
  }
  return {checkoutLoading, openCheckout};
}

/** The cart that the page shows: its lines, its figures, and the way to the checkout. */
export function useCart({onAction}: {onAction?: OnAction} = {}) {
  const page = usePageStateApi();
  const isCheckoutButtonLoading = usePageState((state) => state.isCheckoutButtonLoading as boolean | undefined);
  const canCheckout = usePageState((state) => state.canCheckout as boolean | undefined);
  const pageCart = usePageCart();
  // Called for its effect alone: currencyHelper is a plain function, and without this hook prices
  // drawn before the money format arrived would stay as they are until some other render.
  useMoneyFormat();
  const lines = pageCart.lines?.nodes;
  // Kept while lines is the same object, so a change of a loading flag does not hand the blocks a
  // new list.
  const lineItems = useMemo(() => convertCartLineItemsToLegacyLineItems(lines), [lines]);
  const cart = shopifyCartToLegacyCart(pageCart);

  /** Null when the store could not be asked. */
  async function addDeliveryAddress(address: DeliveryAddress): Promise<DeliveryAddressResult | null> {
    try {
      const result = await addCartDeliveryAddress(address);
      // An answer without a cart, such as one that holds just an error, leaves the page's cart
      // alone. The caller gets the result either way and has to look at its errors.
      if (result.cart?.id) page.getState().setPageState({blockData: result.cart});
      return result;
    } catch (error) {
      console.error('The delivery address was not added to the cart:', error);
      return null;
    }
  }

  return {
    lines,
    lineItems,
    cart,
    deliveryGroups: cart.deliveryGroups,
    discountApplications: cart.discountApplications,
    totalQuantity: pageCart.totalQuantity ?? undefined,
    firstProductId: lines?.[0]?.merchandise?.product?.id,
    ...shownFigures(pageCart),
    cartErrorMessages: applyFilters<unknown[]>('cart-limit-validate-messages', [], {currentCart: cart}),
    ...useCheckout(onAction),
    isCheckoutButtonLoading,
    canCheckout,
    // Written to the page state, where canCheckout above is read, so other blocks of the page
    // follow it too.
    setCanCheckout: (value: boolean) => page.getState().setPageStateVar('canCheckout', value),
    shareCart: ({message}: {message?: string}) => onAction?.({action: 'SHARE_CART', params: {message}}),
    addCartDeliveryAddress: addDeliveryAddress,
  };
}
