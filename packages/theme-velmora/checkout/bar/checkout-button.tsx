/** The foot of the cart's page: sign in, then name an address, then pay. */
import {useEffect, useMemo} from 'react';
import {useAddress} from '#/commerce/addresses/book/use-address';
import {getLegacyCart} from '#/commerce/cart/stored-cart';
import {usePageCart} from '#/commerce/cart-page/page-cart';
import {useCart} from '#/commerce/cart-page/use-cart';
import {showStoredCart} from '#/commerce/coupons/show-cart';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {usePageState, usePageStateApi} from '#/corvana-core/state/page-state';
import type {BlockViewProps} from '#/corvana-core/types';
import {chosenAddress, useChosenAddress} from '../../addresses/records/chosen';
import {dueAddress} from '../../cart/address/destination';
import {getSettings} from '../../settings/settings';
import {totalUpdatedPrice} from '../../stores/stores';
import {useAmountToPay} from '../amount';
import {placeOrder} from '../attempt/place-order';
import {useAttempt} from '../attempt/state';
import {checkPaymentStatus} from '../attempt/verify';
import {orderCartOf} from '../order-cart';
import {ComponentAddNewAddress} from './add-new-address';
import {useAddressOnCart, useSavedAddresses} from './cart-address';
import {CheckoutFooter} from './checkout-footer';
import {nextStep} from './next-step';
import {useCartReadOnReturn} from './read-on-return';
import {useCustomerOnCart, useFeesOf, useIsCartChanging, useLinesWithoutVariantRemoved, useSignUpEvent} from './upkeep';
import {usePaymentMethods} from './use-payment-methods';
import {Note, RetryButton, WideButton} from './wide-button';

/**
 * The second action travels inside the first one's params: a sign-in page that follows it opens
 * the cart again, with its navigation reset.
 */
const LOG_IN = {action: 'OPEN_LOGIN_PAGE', params: {redirectAction: {action: 'OPEN_CART', params: {resetNavigation: true}}}};

/** Why an order has to wait for a press. */
const MISSING = {
  customer: 'The shop did not answer',
  addresses: 'Your addresses could not be loaded',
  address: 'Your cart still has the earlier address',
  methods: 'The ways to pay with your coupon are not known',
};

/**
 * Four questions go to the shop through hooks, nextStep reduces their answers and the signs of a
 * changing cart to one step, and the switch draws that step alone. The hooks have to stay above
 * the switch: React needs the same ones in the same order at each drawing, whichever step comes
 * out.
 */
export function CheckoutButton({attributes, onAction, currentAction, coreDispatch}: BlockViewProps<{viewCartText?: string}>) {
  const page = usePageStateApi();
  const shown = usePageCart();
  const {cart: pageCart, totalQuantity, checkoutLoading, openCheckout} = useCart({onAction});
  const book = useAddress({onAction});
  const chosen = useChosenAddress();
  // A new object comes only with a new page cart or a new choice of address, so the hooks below
  // that take this cart do not meet a changed one at each drawing.
  const cart = useMemo(() => orderCartOf(pageCart, chosen), [pageCart, chosen]);
  const amount = useAmountToPay(cart);

  const show = () => showStoredCart({coreDispatch});
  // The keys are the question names of nextStep, because a retry looks up both its reason and its
  // askAgain by step.question.
  const asked = {
    customer: useCustomerOnCart(pageCart, show),
    addresses: useSavedAddresses(),
    address: useAddressOnCart(cart, Boolean(book.addressList ?? chosen.isUnlisted), show),
    methods: usePaymentMethods(cart, onAction),
  };
  const isGiftLoading = usePageState((state) => Boolean(state.freeGiftLoading));
  const areFeesUnasked = useFeesOf(cart);
  const areFeesLoading = totalUpdatedPrice((state) => state.isVariousFeesLoading);
  const isCartChanging = useIsCartChanging();
  const isBeingOrdered = useAttempt((state) => state.isRunning);

  useSignUpEvent();
  useCartReadOnReturn();
  useLinesWithoutVariantRemoved(pageCart, onAction);
  // biome-ignore lint/correctness/useExhaustiveDependencies: when the bar first shows
  useEffect(() => {
    // Not awaited: the bar is drawn meanwhile.
    if (currentAction?.params?.isPendingOrderCreation) void checkPaymentStatus({opensCart: false});
  }, []);

  /** Also of a choice on another page, of which this one has not heard. */
  const addressNow = () => dueAddress() ?? orderCartOf(getLegacyCart() ?? {}, chosenAddress()).shippingAddress;

  // Both states are written before the action goes out, so they already stand when the sign-in
  // page opens. A failure is only logged, and the button stays for another press.
  function logIn() {
    appStorageApi().setState({onboardingStartPage: 'Cart'});
    page.getState().setPageStateVar('pageId', 'Checkout Page');
    onAction(LOG_IN).catch((error) => console.error('The sign-in did not open:', error));
  }

  // The first unmet condition wins. While a gift loads for a known customer with an address,
  // isChanging gives "order" waiting for "cart"; for a guest the same flag gives "log in" with a
  // spinner.
  const step = nextStep({
    // The number, not the text "0" that the settings usually hold.
    isPaidAtStore: getSettings().showDefaultCheckout === 0,
    isChanging: checkoutLoading || isGiftLoading || areFeesUnasked || areFeesLoading || isCartChanging,
    isBeingOrdered,
    customer: asked.customer.answer,
    addresses: asked.addresses.answer,
    address: asked.address.answer,
    methods: asked.methods.answer,
  });
  switch (step.shows) {
    case 'store checkout': {
      // Only an absent text falls back, to "VIEW CART"; an empty one stays empty.
      const label = (attributes.viewCartText ?? 'View Cart').toUpperCase();
      return (
        <WideButton title={label} isBusy={Boolean(step.waitsFor)} onPress={() => void openCheckout()}>
          <Note text="Debit / Credit Card / UPI / Cash on delivery & others" />
        </WideButton>
      );
    }
    case 'retry':
      // With the address "missing", this shows "Your cart still has the earlier address", and a
      // press calls asked.address.askAgain. A question without askAgain ignores the press.
      return <RetryButton reason={MISSING[step.question]} onPress={() => asked[step.question].askAgain?.()} />;
    case 'log in':
      return <WideButton title="LOG IN" isBusy={Boolean(step.waitsFor)} onPress={logIn} />;
    case 'choose address':
      return <ComponentAddNewAddress hasSaved={Boolean(book.addressList)} />;
    // The footer shows the page's cart, but the order takes the one with the chosen address. The
    // footer keeps this closure from the press on, with its price: if 799 becomes 849 during the
    // countdown, agreed is still 799. addressNow goes along as a function, so that the address can
    // be read later than this drawing.
    case 'order':
      return (
        <CheckoutFooter
          cart={pageCart}
          quantity={totalQuantity}
          amount={amount}
          payment={asked.methods}
          waitsFor={step.waitsFor}
          placeOrder={(method, agreed) =>
            placeOrder({
              cart,
              amount: agreed,
              method,
              shown,
              coreDispatch,
              addressNow,
              addressList: book.addressList,
              defaultAddressId: book.defaultAddressID,
            })
          }
        />
      );
  }
}
