/** For the tests: the cart's page, and above it one for a new or corrected address, as far as an order's address is concerned. */
import {act, render, screen} from '@testing-library/react';
import {type ComponentType, useEffect, useState} from 'react';
import {onTestFinished} from 'vitest';
import {rereadCart} from '#/commerce/cart/reread';
import {getCart} from '#/commerce/cart/stored-cart';
import {showStoredCart} from '#/commerce/coupons/show-cart';
import {testPage} from '#/commerce/product-lists/testing';
import {corvana} from '#/corvana-core/registry/corvana';
import {useAppStorage} from '#/corvana-core/state/app-storage';
import type {Action, BlockViewProps, CoreDispatchAction} from '#/corvana-core/types';
import {handleAction} from '#/corvana-screens/actions/handle-action';
import {popToTop} from '#/corvana-screens/actions/navigation';
import {tell} from '#/corvana-screens/actions/tell';
import {useBusy} from '#/corvana-ui/buttons/use-busy';
import {TextInput} from '#/platform/input';
import {createStackNavigator, NavigationContainer, navigationRef, push, useIsFocused, useRoute} from '#/platform/navigation';
import {OverlayRoot} from '#/platform/overlays';
import {Text} from '#/platform/views';
import {CartAddressSummaryV2} from '../../addresses/cart-card/map-flow-card';
import {isMapFlow} from '../../addresses/flow';
import AddressForm from '../../addresses/form-flow/address-form.later';
import {useAddressPageStore} from '../../addresses/map-flow/stores';
import {sendSave} from '../../addresses/map-page/save';
import {getApiBodyFromManualData} from '../../addresses/records/bodies';
import {customerNumber, wishToSave} from '../../addresses/records/chosen';
import {AddressDisplay} from '../../cart/address/address-display';
import {CheckoutButton} from '../bar/checkout-button';
import {type Place, placeIn} from './places';

type Props = BlockViewProps & {coreDispatch(change: CoreDispatchAction): void};

/** Its data is what the action that opens it hands over, else the cart. */
function Page({View}: {View: ComponentType<Props>}) {
  const currentAction = useRoute<{params?: {action?: Action}}>()?.params?.action;
  const [{props, wrapper: Wrapper}] = useState(() => {
    const blockData = currentAction ? currentAction.params?.pageData : getCart();
    const {page, wrapper} = testPage({blockData});
    const coreDispatch = (change: CoreDispatchAction) => {
      if (change.type === 'SET_BLOCK_DATA') page.getState().setBlockData(change.blockData);
    };
    const onAction = (action: Action) => handleAction(action, {coreDispatch});
    return {wrapper, props: {attributes: {}, blockData, currentAction, coreDispatch, onAction} as unknown as Props};
  });
  return (
    <Wrapper>
      <View {...props} />
    </Wrapper>
  );
}

function CartBlocks(props: Props) {
  const {coreDispatch} = props;
  const asked = useAppStorage(({refetchCart}) => refetchCart);
  const isFocused = useIsFocused();
  // biome-ignore lint/correctness/useExhaustiveDependencies: read anew whenever somebody asks for it
  useEffect(() => {
    if (isFocused) void rereadCart(5000).then(() => showStoredCart({coreDispatch}));
  }, [asked, isFocused, coreDispatch]);
  return (
    <>
      <div data-testid="card">{isMapFlow() ? <CartAddressSummaryV2 /> : <AddressDisplay {...props} />}</div>
      <CheckoutButton {...props} />
    </>
  );
}

export const STREET = 'Address (Road/Area/Colony)*';
export const SAVE = 'SAVE ADDRESS';

const showToast = (message: string) => void tell(handleAction, message);

/** In place of the map's page, whose save it sends. */
function MapPage() {
  const [street, setStreet] = useState('');
  const [{shopify_address_id: id}] = useState(() => useAddressPageStore.getState().editInGlobalAddressData);
  const [isSaving, oneAtATime] = useBusy();
  const place = {houseNumber: street, pincode: '560001', city: 'Bengaluru', state: 'Karnataka'};
  const typed = {...place, name: 'Asha Rao', phoneNumber: '9876543210', isDefault: !id};
  const body = getApiBodyFromManualData(typed, {latitude: 12.9756, longitude: 77.6066}, '', customerNumber(), id);
  return (
    <>
      <TextInput placeholder={STREET} value={street} onChangeText={setStreet} />
      <Text onPress={() => oneAtATime(() => sendSave({body, id, isTyped: false, wish: wishToSave()}, {}, showToast))}>
        {isSaving ? '' : SAVE}
      </Text>
    </>
  );
}

const Stack = createStackNavigator();
const Cart = () => <Page View={CartBlocks} />;
const Address = () => (isMapFlow() ? <MapPage /> : <Page View={AddressForm} />);

export function openApp(hear: (message: string) => void): void {
  corvana.actions.registerActions({
    SHOW_MESSAGE: ({params}) => hear(params.title),
    GO_TO_HOME: () => popToTop(),
    OPEN_CART: () => push('Cart'),
    OPEN_INAPP_PAGE: (action: Action) => push('Address', {action}),
  });
  const navigator = navigationRef.current;
  onTestFinished(() => {
    navigationRef.current = navigator;
  });
  render(
    <OverlayRoot>
      <NavigationContainer>
        <Stack.Navigator screenOptions={{headerShown: false, animation: 'none'}}>
          <Stack.Screen name="Home">{() => null}</Stack.Screen>
          <Stack.Screen name="Cart" component={Cart} />
          <Stack.Screen name="Address" component={Address} />
        </Stack.Navigator>
      </NavigationContainer>
    </OverlayRoot>,
  );
}

export const pageInFront = () => navigationRef.getCurrentRoute()?.name;
export const openCart = () => act(() => push('Cart'));
export const goBack = () => act(() => navigationRef.goBack());
export const goHome = () => act(() => popToTop());

/** What the address page is to correct. */
export function placeToCorrect(): Place {
  const {action} = (navigationRef.getCurrentRoute()?.params ?? {}) as {action?: Action};
  const {house_or_flat_number} = useAddressPageStore.getState().editInGlobalAddressData;
  return placeIn(isMapFlow() ? house_or_flat_number : JSON.stringify(action?.params));
}

export const placeOnCard = () => placeIn(screen.queryByTestId('card')?.textContent);
