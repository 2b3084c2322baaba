/** The foot of the cart's page: sign in, then name an address, then pay. */
import {useEffect, useMemo} from 'react';
import {reloadAddressBook, useAddressBook} from '#/commerce/addresses/book/address-book';
import {useAddress} from '#/commerce/addresses/book/use-address';
import {shopifyCartToLegacyCart} from '#/commerce/cart/legacy-cart';
import {usePageCart} from '#/commerce/cart-page/page-cart';
import {useCart} from '#/commerce/cart-page/use-cart';
import {showStoredCart} from '#/commerce/coupons/show-cart';
import type {ShopifyCart} from '#/commerce/types';
import {appStorageApi} from '#/corvana-core/state/app-storage';
import {usePageState, usePageStateApi} from '#/corvana-core/state/page-state';
import {useUser} from '#/corvana-core/state/user';
import type {BlockViewProps} from '#/corvana-core/types';
import {chosenAddress, useChosenAddress} from '../../addresses/records/chosen';
import {useIsAddressOnItsWay} from '../../cart/address/address-upkeep';
import {getSettings} from '../../settings/settings';
import {totalUpdatedPrice} from '../../stores/stores';
import {useAmountToPay} from '../amount';
import {placeOrder} from '../attempt/place-order';
import {checkPaymentStatus} from '../attempt/verify';
import {orderCartOf} from '../order-cart';
import {ComponentAddNewAddress} from './add-new-address';
import {CheckoutFooter} from './checkout-footer';
import {useCartReadOnReturn} from './read-on-return';
import {
  fieldsOf,
  useAccountAddressOnCart,
  useCustomerOnCart,
  useFeesOf,
  useIsCartChanging,
  useIsLeftToCard,
  useLinesWithoutVariantRemoved,
  useSignUpEvent,
} from './upkeep';
import {usePaymentMethods} from './use-payment-methods';
import {Note, RetryButton, WideButton} from './wide-button';

const LOG_IN = {action: 'OPEN_LOGIN_PAGE', params: {redirectAction: {action: 'OPEN_CART', params: {resetNavigation: true}}}};

export function CheckoutButton({attributes, onAction, currentAction, coreDispatch}: BlockViewProps<{viewCartText?: string}>) {
  const page = usePageStateApi();
  const {isLoggedin} = useUser();
  const shown = usePageCart();
  const {cart: pageCart, totalQuantity, checkoutLoading, openCheckout, addCartDeliveryAddress} = useCart({onAction});
  const {addressList, defaultAddressID} = useAddress({onAction});
  const addresses = useAddressBook();
  const lacksNewAddress = useIsLeftToCard() && addresses.isOutdated;
  const isAddressChosen = useIsAddressOnItsWay();
  const chosen = useChosenAddress();
  const cart = useMemo(() => orderCartOf(pageCart, chosen), [pageCart, chosen]);
  const amount = useAmountToPay(cart);
  const payment = usePaymentMethods(cart, onAction);
  const isGiftLoading = usePageState((state) => Boolean(state.freeGiftLoading));
  const areFeesLoading = totalUpdatedPrice((state) => state.isVariousFeesLoading);
  const isCartChanging = useIsCartChanging();
  const isWaiting = checkoutLoading || isGiftLoading || areFeesLoading || isCartChanging;

  useSignUpEvent(isLoggedin);
  const show = () => showStoredCart({coreDispatch});
  const customer = useCustomerOnCart(pageCart, show);
  useFeesOf(cart);
  useCartReadOnReturn();
  useLinesWithoutVariantRemoved(pageCart, onAction);
  const address = useAccountAddressOnCart(cart, {addressList, defaultAddressID}, addCartDeliveryAddress, show);
  // biome-ignore lint/correctness/useExhaustiveDependencies: when the bar first shows
  useEffect(() => {
    if (currentAction?.params?.isPendingOrderCreation) void checkPaymentStatus({opensCart: false});
  }, []);

  const addressNow = () =>
    orderCartOf(shopifyCartToLegacyCart(page.getState().blockData as ShopifyCart | undefined), chosenAddress()).shippingAddress;

  function logIn() {
    appStorageApi().setState({onboardingStartPage: 'Cart'});
    page.getState().setPageStateVar('pageId', 'Checkout Page');
    onAction(LOG_IN).catch((error) => console.error('The sign-in did not open:', error));
  }

  // The number, not the text "0" that the settings usually hold.
  if (getSettings().showDefaultCheckout === 0) {
    const label = (attributes.viewCartText ?? 'View Cart').toUpperCase();
    return (
      <WideButton title={label} isBusy={isWaiting} onPress={() => void openCheckout()}>
        <Note text="Debit / Credit Card / UPI / Cash on delivery & others" />
      </WideButton>
    );
  }
  if (customer.tellAgain) return <RetryButton reason="The shop did not answer" onPress={customer.tellAgain} />;
  if (!isLoggedin || !cart.email) return <WideButton title="LOG IN" isBusy={isWaiting || customer.isOnTheWay} onPress={logIn} />;
  if (addresses.isMissing || (lacksNewAddress && !addresses.isLoading))
    return <RetryButton reason="Your addresses could not be loaded" onPress={reloadAddressBook} />;
  const isAddressAwaited = isAddressChosen || addresses.isAwaited || lacksNewAddress || address.isOnTheWay;
  const hasAddress = addressList && fieldsOf(cart.shippingAddress) > 0;
  if (!hasAddress && !isAddressAwaited) return <ComponentAddNewAddress hasSaved={Boolean(addressList)} />;
  if (address.sendAgain) return <RetryButton reason="Your cart still has the earlier address" onPress={address.sendAgain} />;
  if (payment.isMissing)
    return <RetryButton reason="The ways to pay with your coupon are not known" onPress={payment.askAgain} />;
  return (
    <CheckoutFooter
      cart={pageCart}
      quantity={totalQuantity}
      amount={amount}
      payment={payment}
      isWaiting={isWaiting || isAddressAwaited || payment.isAwaited}
      placeOrder={(method, agreed) =>
        placeOrder({
          cart,
          amount: agreed,
          method,
          shown,
          coreDispatch,
          addressNow,
          addressList,
          defaultAddressId: defaultAddressID,
        })
      }
    />
  );
}
